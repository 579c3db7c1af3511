import { own, ownProperty } from '../../access'
import { done, find, listOf, refuse, type Call, type Fields, type Handlers } from '../../call'
import { addMeter } from '../../meters/meters'
import type { Meter } from '../../meters/records'
import { money } from '../../money'
import { balanceLog, changeBalance } from '../balance'

const isNumber = (value: unknown) => /^\d+(\.\d+)?$/.test(String(value).trim())

/** What a landlord does with meters of one kind and the money on them. */
function metersOf(kind: Meter['kind']) {
  const device_type = kind === 'electric' ? '1' : '2'
  const mine = (call: Call) => own(call, call.world.meters).filter((meter) => meter.kind === kind)
  const meterOf = (call: Call) => find(mine(call), call.id, '设备')

  function move(call: Call, direction: 1 | -1, word: string) {
    const { amount, remark } = call.data
    const meter = meterOf(call)
    if (meter.charge_type !== 2) refuse('该设备不是预付费设备')
    if (!isNumber(amount) || Number(amount) < 0.01) refuse(`请输入正确的${word}金额`)
    if (direction < 0 && Number(amount) > Number(meter.balance)) refuse('退费金额不能大于剩余金额')
    changeBalance(call.world, meter, direction * Number(amount), String(remark || `房东${word}`))
    return done(`${word}成功`)
  }

  return {
    /** Registers all of the meters or none. */
    create(call: Call) {
      const { world, data } = call
      if (!data.property_id) refuse('请选择物业')
      const property = ownProperty(call, data.property_id)
      const rows = listOf<Fields>(data.data)
      const numbers = [...world.meters, ...rows].map((row) => String(row.device_no))
      for (const { device_no, device_name, initial_number, price } of rows) {
        if (!String(device_name ?? '').trim() || !String(device_no ?? '').trim()) refuse('请完善信息')
        if (!isNumber(initial_number)) refuse('请输入正确的初始读数')
        if (price && !isNumber(price)) refuse('请输入正确的单价')
        if (numbers.indexOf(String(device_no)) !== numbers.lastIndexOf(String(device_no)))
          refuse(`编号${device_no}已存在`)
      }
      for (const row of rows) {
        addMeter(world, {
          kind,
          property_id: property.id,
          device_name: String(row.device_name),
          device_no: String(row.device_no),
          is_smart_meter: String(data.is_smart_meter),
          charge_type: Number(row.charge_type) === 2 ? 2 : 1,
          beilv: String(row.beilv ?? 1),
          initial_number: row.initial_number,
          price: row.price,
        })
      }
      return done('添加成功')
    },

    setPrice(call: Call) {
      const { price, charge_scheme_id } = call.data
      const meter = meterOf(call)
      if (charge_scheme_id) {
        const schemes = call.world.chargeSchemes.filter((scheme) => scheme.device_type === device_type)
        meter.charge_scheme_id = find(schemes, charge_scheme_id, '计费方案').id
        meter.price = ''
      } else {
        if (!isNumber(price)) refuse('请设置单价或计费方案')
        meter.charge_scheme_id = ''
        meter.price = money(Number(price))
      }
      return done('设置成功')
    },

    recharge: (call: Call) => move(call, 1, '预存'),
    refund: (call: Call) => move(call, -1, '退费'),
    log: (call: Call) => balanceLog(call, meterOf(call)),

    /** The text of the meter's sticker; a meter without one gets it now. */
    shareUrl(call: Call) {
      const { deviceCodes } = call.world
      const meter = meterOf(call)
      let sticker = deviceCodes.find(({ meter_id }) => meter_id === meter.id)
      if (!sticker) {
        sticker = { code: `DM${meter.id}`, device_type, valid: true, meter_id: meter.id }
        deviceCodes.push(sticker)
      }
      return { url: `https://www.example.com/device?code=${sticker.code}` }
    },
  }
}

const electric = metersOf('electric')
const water = metersOf('water')

export const prepaidElectric: Handlers<'hardware'> = {
  electricMeterInfo: electric.create,
  eleMeterPrice: electric.setPrice,
  eleMeterRecharge: electric.recharge,
  eleMeterRefund: electric.refund,
  yuerziLogList: electric.log,
  eleShareUrl: electric.shareUrl,
}

export const prepaidWater: Handlers<'watermeterhe'> = {
  addWaterMeter: water.create,
  waterMeterPrice: water.setPrice,
  waterMeterRecharge: water.recharge,
  waterMeterRefund: water.refund,
  watanceLogList: water.log,
  watShareUrl: water.shareUrl,
}
