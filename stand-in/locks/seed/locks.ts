import type { SeededRandom } from '../../random'
import { add, type World } from '../../world'

export function addLock(
  world: World,
  random: SeededRandom,
  property_id: number,
  lock_name: string,
  gatewayId: number,
  place: { room_id?: number; region_id?: number },
) {
  return add(world, world.locks, {
    property_id,
    room_id: null,
    region_id: null,
    lock_name,
    electric_quantity: random.between(18, 100),
    device_id: String(world.lastId * 7919),
    gatewayId,
    is_private: 0,
    lockInfo: {
      // The bits for passcodes, remote opening and freezing, in a value that is too long for a number.
      featureValue: '20000000000000000C01',
      lockSound: 1,
      tamperAlert: 1,
      privacyLock: 2,
      resetButton: 1,
      openDirection: 1,
    },
    isFrozen: false,
    clockOffset: -7 * 60_000,
    ...place,
  })
}
