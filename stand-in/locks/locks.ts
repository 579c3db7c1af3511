import { fullRoomName } from '../places'
import type { World } from '../world'
import type { DoorLock } from './records'

export function lockRow(world: World, lock: DoorLock) {
  const room = world.rooms.find(({ id }) => id === lock.room_id)
  const full_room_name = room ? fullRoomName(world, room) : ''
  return {
    ...lock,
    is_public: lock.region_id === null ? 0 : 1,
    full_room_name,
    roomInfo: room && { id: room.id, full_room_name },
  }
}
