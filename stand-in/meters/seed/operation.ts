import { findOrRefuse } from '../../call'
import { defaultPrices } from '../../charges/prices'
import { addDays, addMonths, today } from '../../dates'
import { openContractsByRoom } from '../../leases/contracts'
import { money } from '../../money'
import { add, type World } from '../../world'
import { isInUse, usageBetween } from '../meters'
import type { Meter } from '../records'

/** All meters of one kind in a property share a collector. */
function connectToCollector(world: World, meter: Meter) {
  const { kind, property_id } = meter
  const collector =
    world.collectors.find((one) => one.kind === kind && one.property_id === property_id) ??
    add(world, world.collectors, {
      kind,
      property_id,
      device_name:
        findOrRefuse(world.properties, property_id).name + (kind === 'electric' ? '配电间' : '水泵房'),
      device_no: `JZ${world.lastId * 7919}`,
      status: 1,
      add_time: `${addMonths(today(), -14)} 10:30:00`,
    })
  meter.collector_id = collector.id
}

/** The meter has counted for a year, and all rooms of its property share the costs. */
function addPublicScheme(world: World, meter: Meter) {
  meter.read_num = money(Number(meter.read_num) + usageBetween(meter, addDays(today(), -366), today()))
  add(world, world.publicSchemes, {
    meter_id: meter.id,
    property_id: meter.property_id,
    scheme_name: `${meter.device_name.replace('电表', '')}公摊`,
    scheme_type: '1',
    proportion_type: 1,
    price: money(defaultPrices[meter.kind]),
    charging_room: world.rooms
      .filter(({ property_id }) => property_id === meter.property_id)
      .map(({ id }) => ({ room_id: id, calc_proportion: '' })),
  })
}

/** Logs last night's automatic reading, which has failed if the meter is offline. */
function logReading(world: World, { id, status }: Meter, add_time: string) {
  const outcome = status === 1 ? { status: '1', fail_desc: '' } : { status: '2', fail_desc: '设备离线' }
  world.meterOperations.push({
    meter_id: id,
    operate_type: 'call_reading',
    note: '系统定时抄表',
    add_time,
    ...outcome,
  })
}

/** Collectors, schemes and past readings for the meters. The third spare meter of each kind is read by hand. */
export function putIntoOperation(world: World) {
  const leased = openContractsByRoom(world)
  const lastNight = `${addDays(today(), -1)} 23:55:00`
  for (const meter of world.meters) {
    meter.hasCalculatedUsage = isInUse(meter, leased)
    if (meter.hasCalculatedUsage) logReading(world, meter, lastNight)
    if (meter.is_public) addPublicScheme(world, meter)
    if (meter.is_public || meter.room_id) connectToCollector(world, meter)
    else if (meter.device_name.endsWith('3')) meter.is_smart_meter = '0'
  }
  add(world, world.collectors, {
    kind: 'electric',
    property_id: world.properties[0]!.id,
    device_name: '备用集中器',
    device_no: 'JZ0000001',
    status: 2,
    add_time: `${addMonths(today(), -2)} 15:05:00`,
  })
}
