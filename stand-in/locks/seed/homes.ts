import type { World } from '../../world'

/** The locks of the rooms that this account rents. */
export function homeLocks(world: World, mobile: string) {
  const rooms = world.contracts
    .filter(({ status, lessee_info }) => status === '2' && lessee_info.some((one) => one.mobile === mobile))
    .map(({ room_id }) => room_id)
  return world.locks.filter(({ room_id }) => room_id !== null && rooms.includes(room_id))
}
