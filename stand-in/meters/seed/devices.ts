import { defaultPrices } from '../../charges/prices'
import { addDays, now, today } from '../../dates'
import { addLock } from '../../locks/seed/locks'
import { money } from '../../money'
import { buildingName, fullRoomName } from '../../places'
import type { Property } from '../../properties/records'
import type { Plan } from '../../properties/seed/plans'
import { seededRandom, type SeededRandom } from '../../random'
import { add, type World } from '../../world'
import type { Meter } from '../records'

const prefix = { electric: '12', water: '22' }

function addMeter(
  world: World,
  random: SeededRandom,
  meter: Pick<Meter, 'kind' | 'property_id' | 'device_name'> & Partial<Meter>,
) {
  const isOnline = !random.chance(0.04)
  const reading = money(random.between(20, meter.kind === 'electric' ? 900 : 60))
  return add(world, world.meters, {
    room_id: null,
    device_no: prefix[meter.kind] + String(world.lastId * 7919).padStart(10, '0'),
    status: isOnline ? 1 : 2,
    device_status: isOnline ? 1 : 0,
    is_smart_meter: '1',
    is_public: 0,
    charge_type: 1,
    beilv: '1',
    initial_number: reading,
    read_num: reading,
    read_time: isOnline ? now() : `${addDays(today(), -random.between(2, 20))} 08:00:00`,
    balance: '',
    price: '',
    ...meter,
  })
}

/** Meters and a lock for every room, gates and a gateway for every building, and some spare devices. */
export function addDevices(world: World, property: Property, plan: Plan) {
  const random = seededRandom(property.id)
  const property_id = property.id

  const buildings = [
    ...new Set(world.rooms.filter((room) => room.property_id === property_id).map((room) => room.region_id)),
  ]
  for (const region_id of buildings) {
    const name = buildingName(world, region_id)
    const gateway = add(world, world.gateways, {
      property_id,
      gatewayName: `${name}门厅网关`,
      gatewayMac: `A4:C1:38:${String(world.lastId)
        .padStart(6, '0')
        .replace(/(..)(..)(..)/, '$1:$2:$3')}`,
      isOnline: '1',
    })
    for (const [index, direction] of ['入口', '出口'].entries()) {
      add(world, world.gates, {
        property_id,
        region_id,
        name: `${name}大门${direction}`,
        register_no: `MJ${world.lastId * 7919}`,
        online: random.chance(0.1) ? '0' : '1',
        through_type: index ? '1' : '2',
      })
    }
    addMeter(world, random, {
      kind: 'electric',
      property_id,
      device_name: `${name}公共照明电表`,
      is_public: 1,
    })
    addLock(world, random, property_id, `${name}单元门`, gateway.id, { region_id })

    for (const room of world.rooms) {
      if (room.property_id !== property_id || room.region_id !== region_id) continue
      const place = fullRoomName(world, room)
      for (const kind of ['electric', 'water'] as const) {
        const charge = plan.isPrepaid && {
          charge_type: 2,
          balance: money(random.between(5, 300)),
          price: money(defaultPrices[kind]),
        }
        const device_name = `${place}${kind === 'electric' ? '电表' : '水表'}`
        addMeter(world, random, { kind, property_id, room_id: room.id, device_name, ...charge })
      }
      addLock(world, random, property_id, `${place}门锁`, gateway.id, { room_id: room.id })
    }
  }

  const onlyBuilding = buildings.length > 1 ? '' : buildingName(world, buildings[0] ?? 0)
  for (const number of [1, 2, 3]) {
    addMeter(world, random, {
      kind: 'electric',
      property_id,
      device_name: `${onlyBuilding}备用电表${number}`,
    })
    addMeter(world, random, { kind: 'water', property_id, device_name: `${onlyBuilding}备用水表${number}` })
  }
  addLock(world, random, property_id, `${onlyBuilding}备用门锁`, 0, {})
}
