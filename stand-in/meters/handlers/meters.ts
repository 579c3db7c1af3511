import { ownProperty } from '../../access'
import {
  containsKeyword,
  done,
  findOrRefuse,
  matches,
  pageOf,
  refuse,
  toArray,
  type Call,
  type Fields,
  type Handlers,
} from '../../call'
import { required, trimmed } from '../../checks'
import { addMonths, today } from '../../dates'
import { money } from '../../money'
import { matchesBindStatus } from '../../places'
import { changeBalance } from '../../prepaid/balance'
import { remove } from '../../world'
import { addMeter, isAbnormal, isNumber, meterRow, ownMeter, ownMeters } from '../meters'
import type { Meter } from '../records'

function meterHandlers(kind: Meter['kind']) {
  const listWhere = (isWanted: (meter: Meter) => boolean) => (call: Call) => {
    const { data, world } = call
    const found = ownMeters(call, kind).filter(
      (meter) =>
        isWanted(meter) &&
        matches(data.property_id, meter.property_id) &&
        matches(data.room_id, meter.room_id) &&
        matches(data.collector_id, meter.collector_id) &&
        matches(data.charge_type, meter.charge_type) &&
        matchesBindStatus(call, meter.room_id) &&
        (containsKeyword(meter.device_name, data.keywords) ||
          containsKeyword(meter.device_no, data.keywords)),
    )
    return pageOf(found, data, (meter) => meterRow(world, meter))
  }

  return {
    list: listWhere(() => true),
    abnormal: listWhere(isAbnormal),
    detail: (call: Call) => meterRow(call.world, ownMeter(call, kind)),

    /** Registers all of the meters or none. */
    create(call: Call) {
      const { world, data } = call
      if (!data.property_id) refuse('请选择物业')
      const property = ownProperty(call, data.property_id)
      const rows = toArray<Fields>(data.data)
      const numbers = [...world.meters, ...rows].map((row) => String(row.device_no))
      for (const { device_no, device_name, initial_number, price } of rows) {
        if (!trimmed(device_name) || !trimmed(device_no)) refuse('请完善信息')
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

    /** A collector that is not sent stays the same. */
    update(call: Call) {
      const { device_name, collector_id } = call.data
      const meter = ownMeter(call, kind)
      required(device_name, '请输入设备名称')
      if (collector_id !== undefined) {
        const collectors = call.world.collectors.filter(
          (one) => one.kind === kind && one.property_id === meter.property_id,
        )
        meter.collector_id =
          collector_id === '' ? undefined : findOrRefuse(collectors, collector_id, '集中器').id
      }
      meter.device_name = String(device_name)
      return done('修改成功')
    },

    switchChargeType(call: Call) {
      const { balance } = call.data
      const charge_type = Number(call.data.charge_type)
      const meter = ownMeter(call, kind)
      if (meter.chargeTypeChangedOn && today() < addMonths(meter.chargeTypeChangedOn, 1))
        refuse('一个月内不可重复切换')
      if (charge_type !== (meter.charge_type === 1 ? 2 : 1)) refuse('收费类型有误')
      if (balance && !isNumber(balance)) refuse('请输入正确的预存金额')
      Object.assign(meter, {
        charge_type,
        chargeTypeChangedOn: today(),
        balance: money(Number(meter.balance)),
      })
      if (charge_type === 2 && Number(balance) > 0)
        changeBalance(call.world, meter, Number(balance), '房东预存')
      return done('切换成功')
    },

    delete(call: Call) {
      const { world } = call
      const meter = ownMeter(call, kind)
      if (meter.room_id !== null) refuse('请先解绑房间')
      if (meter.is_public) refuse('请先删除公摊方案')
      if (Number(meter.balance)) refuse('请先结清设备余额')
      remove(world.meters, (one) => one === meter)
      remove(world.residentDevices, ({ meter_id }) => meter_id === meter.id)
      for (const sticker of world.deviceCodes) if (sticker.meter_id === meter.id) delete sticker.meter_id
      return done('删除成功')
    },
  }
}

const electric = meterHandlers('electric')
const water = meterHandlers('water')

export const electricMeters: Handlers<'hardware'> = {
  getElectricMeterList: electric.list,
  dbElectricMeterDetail: electric.detail,
  electricMeterInfo: electric.create,
  dbeditElectricMeter: electric.update,
  switchChargeType: electric.switchChargeType,
  dbdelElectricMeter: electric.delete,

  modifyBeilv(call) {
    const { beilv } = call.data
    const meter = ownMeter(call, 'electric')
    if (!isNumber(beilv) || !Number(beilv)) refuse('请输入正确的倍率')
    meter.beilv = String(Number(beilv))
    return done('修改成功')
  },
}

export const waterMeters: Handlers<'watermeterhe'> = {
  getWaterMeterList: water.list,
  getWaterMeterDetail: water.detail,
  addWaterMeter: water.create,
  editWaterMeter: water.update,
  sbswitchChargeType: water.switchChargeType,
  delWaterMeter: water.delete,
}

export const yicsb: Handlers<'yicsb'> = {
  abnormalEleMeterList: electric.abnormal,
  abnormalWaterMeterList: water.abnormal,
}
