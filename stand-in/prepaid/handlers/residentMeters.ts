import { findOrRefuse, matches, pageOf, refuse, without, type Call, type Handlers } from '../../call'
import { deviceTypes, meterRow, pastDays, usageBetween } from '../../meters/meters'
import { money } from '../../money'
import { startPayment } from '../../payment/payments'
import { balanceLog, changeBalance } from '../balance'
import type { ResidentDevice } from '../records'

const devices = ({ world, user }: Call) => world.residentDevices.filter(({ user_id }) => user_id === user.id)
const meterOf = ({ world }: Call, { meter_id }: ResidentDevice) =>
  findOrRefuse(world.meters, meter_id, '设备')
const ownMeter = (call: Call) => meterOf(call, findOrRefuse(devices(call), call.id, '设备'))

function deviceRow(call: Call, device: ResidentDevice) {
  const meter = meterOf(call, device)
  const { device_name, device_no, read_num, balance, price, chargeSchemeInfo } = meterRow(call.world, meter)
  const device_info = { device_name, device_no, read_num, balance, price, chargeSchemeInfo }
  return { id: device.id, device_type: deviceTypes[meter.kind], device_info }
}

/** The prepaid meters that a resident has added. */
export const residentMeters: Handlers<'userEquipnt'> = {
  sbdeviceList(call) {
    const rows = devices(call).map((device) => deviceRow(call, device))
    return pageOf(
      rows
        .filter(({ device_type }) => matches(call.data.device_type, device_type))
        .map((row) => without(row, 'device_type')),
      call.data,
    )
  },

  sbdeviceDetail: (call) => deviceRow(call, findOrRefuse(devices(call), call.id, '设备')),

  yfdeviceDayLog(call) {
    const meter = ownMeter(call)
    const days = pastDays(call.data.time).map((day) => ({
      add_time: day,
      use_num: money(usageBetween(meter, day, day)),
    }))
    return pageOf(days, call.data)
  },

  balanceLogList: (call) => balanceLog(call, ownMeter(call)),

  /** The bank's fee is added only for electricity. */
  getRechargeConfig(call) {
    const service_fee_flag = ownMeter(call).kind === 'electric' ? '1' : '0'
    return { chargeConfig: { service_fee_flag, service_fee: '0.6' } }
  },

  deviceRecharge(call) {
    const meter = ownMeter(call)
    const amount = Number(call.data.amount)
    if (!(amount >= 0.01)) refuse('请输入正确的预存金额')
    const fee = meter.kind === 'electric' ? amount * 0.006 : 0
    return startPayment(call.world, `${meter.device_name} 预存`, amount + fee, () =>
      changeBalance(call.world, meter, amount, '住户预存'),
    )
  },
}
