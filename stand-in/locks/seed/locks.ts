import type { Dice } from '../../dice'
import { add, type World } from '../../world'

export function addLock(
  world: World,
  random: Dice,
  property_id: number,
  lock_name: string,
  gatewayId: number,
  at: { room_id?: number; region_id?: number },
) {
  add(world, world.locks, {
    property_id,
    room_id: null,
    region_id: null,
    lock_name,
    electric_quantity: random.between(18, 100),
    device_id: String(world.lastId * 7919),
    gatewayId,
    ...at,
  })
}
