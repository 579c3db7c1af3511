import { buildingName, fullRoomName } from './names'
import type { DoorLock, Gate, World } from './world'

const propertyOf = (world: World, id: number) => {
  const property = world.properties.find((one) => one.id === id)
  return property && { id, name: property.name }
}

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

export const gateRow = (world: World, gate: Gate) => ({
  ...gate,
  bind_status: gate.region_id === null ? 2 : 1,
  propertyRegion: gate.region_id ? { region_name: buildingName(world, gate.region_id) } : undefined,
  property: propertyOf(world, gate.property_id),
})
