import { matches, type Call } from './call'
import type { World } from './world'

export const floorName = (layer: number) => (layer ? `${layer}层` : '默认楼层')

/** Empty for the default building, which has no name. */
export const buildingName = (world: World, id: number) =>
  world.buildings.find((building) => building.id === id)?.region_name ?? ''

export function fullRoomName(world: World, room: World['rooms'][number]) {
  const floor = room.room_layer ? floorName(room.room_layer) : ''
  return [buildingName(world, room.region_id), floor, room.room_name].filter(Boolean).join('-')
}

/** Returns a check for room ids: whether the room passes the request's filter for building, floor and room. */
export function roomFilter({ world, data }: Call) {
  const { region_id, room_layer, room_id } = data
  const rooms = world.rooms.filter(
    (room) =>
      matches(region_id, room.region_id) && matches(room_layer, room.room_layer) && matches(room_id, room.id),
  )
  const ids = new Set<number | null>(rooms.map(({ id }) => id))
  const isUnfiltered = !region_id && !room_layer && !room_id
  return (id: number | null | undefined) => isUnfiltered || ids.has(id ?? null)
}

/** Whether a device passes the filter `bind_status`: 1 for bound devices, 2 for unbound ones. */
export const matchesBindStatus = ({ data }: Call, boundTo: number | null) =>
  matches(data.bind_status, boundTo === null ? 2 : 1)
