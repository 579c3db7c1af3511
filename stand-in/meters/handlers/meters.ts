import { own } from '../../access'
import { find, has, matches, pageOf, type Call, type Handlers } from '../../call'
import { bound } from '../../places'
import { meterRow } from '../meters'
import type { Meter } from '../records'

function meters(kind: Meter['kind']) {
  const mine = (call: Call) => own(call, call.world.meters).filter((meter) => meter.kind === kind)
  return {
    list(call: Call) {
      const { data, world } = call
      const found = mine(call).filter(
        (meter) =>
          matches(data.property_id, meter.property_id) &&
          matches(data.room_id, meter.room_id) &&
          matches(data.charge_type, meter.charge_type) &&
          bound(call, meter.room_id) &&
          (has(meter.device_name, data.keywords) || has(meter.device_no, data.keywords)),
      )
      const { count, list } = pageOf(found, data)
      return { count, list: list.map((meter) => meterRow(world, meter)) }
    },
    detail: (call: Call) => meterRow(call.world, find(mine(call), call.id, '设备')),
  }
}

const electric = meters('electric')
const water = meters('water')

export const hardware: Handlers<'hardware'> = {
  getElectricMeterList: electric.list,
  dbElectricMeterDetail: electric.detail,
}

export const watermeterhe: Handlers<'watermeterhe'> = {
  getWaterMeterList: water.list,
  getWaterMeterDetail: water.detail,
}
