import { ownRecords, tenancies } from '../../access'
import { containsKeyword, findOrRefuse, matches, pageOf, refuse, type Call, type Handlers } from '../../call'
import { pollCommand } from '../../commands'
import { monthOf, today } from '../../dates'
import type { Contract } from '../../leases/records'
import { deviceTypes, isNumber } from '../../meters/meters'
import { switchMeter } from '../../meters/operations'
import type { Meter } from '../../meters/records'
import { dayLogs, totalOf } from '../../meters/usage'
import { money } from '../../money'
import { startPayment } from '../../payment/payments'
import { fullRoomName, roomFilter } from '../../places'
import type { World } from '../../world'
import { balanceLog, changeBalance, moveMoney } from '../balance'

/** A meter with its room's current lease, or else the last one. `id` is the meter's id. */
interface RoomDevice {
  id: number
  meter: Meter
  lease: Contract
}

function roomDevices(world: World, meters: Meter[]): RoomDevice[] {
  const withStatus = (status: string) => world.contracts.filter((contract) => contract.status === status)
  const ended = withStatus('3').sort((one, other) => one.end_date.localeCompare(other.end_date))
  const leases = new Map([...ended, ...withStatus('2')].map((lease) => [lease.room_id, lease]))
  const rooms = new Set(world.rooms.map(({ id }) => id))
  return meters.flatMap((meter) => {
    const lease = leases.get(meter.room_id ?? meter.former_room_id ?? 0)
    return lease && rooms.has(lease.room_id) ? { id: meter.id, meter, lease } : []
  })
}

const isActive = ({ meter, lease }: RoomDevice) => lease.status === '2' && meter.room_id !== null

const deviceRow = (world: World, { id, meter, lease }: RoomDevice) => ({
  id,
  room_id: lease.room_id,
  full_room_name: fullRoomName(world, findOrRefuse(world.rooms, lease.room_id)),
  device_name: meter.device_name,
  device_no: meter.device_no,
  balance: meter.balance,
  contract_status: lease.status === '2' ? '1' : '2',
  device_status: meter.room_id === null ? '3' : String(meter.device_status),
})

const landlordDevices = (call: Call) =>
  roomDevices(call.world, ownRecords(call, call.world.meters)).filter(
    ({ meter }) => meter.charge_type === 2 || Number(meter.balance),
  )

export const roomBalances: Handlers<'hardware'> = {
  prepaidDeviceList(call) {
    const { world, data } = call
    const inRooms = roomFilter(call)
    const found = landlordDevices(call).filter(
      ({ meter, lease }) =>
        matches(data.device_type, deviceTypes[meter.kind]) &&
        matches(data.property_id, lease.property_id) &&
        inRooms(lease.room_id) &&
        (containsKeyword(meter.device_name, data.keywords) ||
          containsKeyword(meter.device_no, data.keywords)),
    )
    return pageOf(found, data, (device) => deviceRow(world, device))
  },

  deviceBalancePrestore(call) {
    const device = findOrRefuse(landlordDevices(call), call.id, '设备')
    const { amount, pay_password = '' } = call.data
    if (pay_password !== call.user.pay_password) refuse('支付密码错误')
    if (!isActive(device) && Number(amount) > -Number(device.meter.balance))
      refuse('合同已结束或设备已更换，只能补缴欠费')
    return moveMoney(call, device.meter, '预存')
  },

  deviceBalanceRefund: (call) =>
    moveMoney(call, findOrRefuse(landlordDevices(call), call.id, '设备').meter, '退费'),

  deviceBalanceLogList(call) {
    const { meter } = findOrRefuse(landlordDevices(call), call.data.room_device_id, '设备')
    const { device_name, device_no } = meter
    const { count, list } = balanceLog(call, meter)
    return { count, list: list.map((change) => ({ ...change, device_name, device_no })) }
  },
}

function residentDevices(call: Call) {
  const leases = tenancies(call)
  return roomDevices(call.world, call.world.meters).filter(({ lease }) => leases.includes(lease))
}

function activeDevice(call: Call) {
  const device = findOrRefuse(residentDevices(call), call.id, '设备')
  return isActive(device) ? device : refuse('合同已结束或设备已更换')
}

export const homeDevices: Handlers<'tenantlink'> = {
  tenDeviceList(call) {
    const { world, data } = call
    const found = residentDevices(call).filter(
      ({ meter, lease }) =>
        matches(data.device_type, deviceTypes[meter.kind]) && matches(data.room_id, lease.room_id),
    )
    const thisMonth = dayLogs(world, monthOf(today()))
    const rows = found.map((device) => {
      const { property_id, charge_type, is_smart_meter, read_num } = device.meter
      const [usage = 0] = totalOf(thisMonth(device.meter))
      const readings = { start_read: money(Number(read_num) - usage), end_read: read_num }
      return { ...deviceRow(world, device), property_id, charge_type, is_smart_meter, ...readings }
    })
    return pageOf(rows, data)
  },

  deviceDayLog(call) {
    const days = dayLogs(call.world, call.data.time || monthOf(today()))(activeDevice(call).meter)
    return pageOf(
      days.map(({ day, usages: [usage = 0] }) => ({ add_time: day, use_num: money(usage) })),
      call.data,
    )
  },

  tenDeviceBalanceLogList: (call) =>
    balanceLog(call, findOrRefuse(residentDevices(call), call.data.room_device_id, '设备').meter),

  deviceControl(call) {
    const { operate_type } = call.data
    const { meter } = activeDevice(call)
    if (operate_type !== 'on' && operate_type !== 'off') refuse('操作类型有误')
    if (operate_type === 'on' && Number(meter.balance) < 0) refuse('设备已欠费，请先预存')
    return switchMeter(call, meter, operate_type)
  },

  zkqueryOperateResult: (call) =>
    ['1', '2'].includes(call.data.device_type) ? pollCommand(call) : refuse('设备类型有误'),

  tendeviceBalancePrestore(call) {
    const { world, data } = call
    const { meter, lease } = activeDevice(call)
    const { collection } = findOrRefuse(world.properties, lease.property_id)
    const amount = Number(data.amount)
    if (meter.charge_type !== 2) refuse('该设备不是预付费设备')
    if (collection?.is_online !== '1') refuse('该物业暂不支持线上支付')
    if (!['wechat', 'alipay'].includes(data.pay_type)) refuse('请选择支付方式')
    if (!isNumber(data.amount) || amount < 0.01) refuse('请输入正确的预存金额')
    const onPaid = () => changeBalance(world, meter, amount, '住户预存')
    return startPayment(world, `${meter.device_name} 预存`, amount, onPaid, collection.online_pay_method)
  },
}
