import type { Room, World } from './world'

export const floorName = (layer: number) => (layer ? `${layer}层` : '默认楼层')

/** The default building has no name of its own. */
export const buildingName = (world: World, id: number) =>
  world.buildings.find((building) => building.id === id)?.region_name ?? ''

export function fullRoomName(world: World, room: Room) {
  const floor = room.room_layer ? floorName(room.room_layer) : ''
  return [buildingName(world, room.region_id), floor, room.room_name].filter(Boolean).join('-')
}
