import { matches, type Call } from './call'
import type { World } from './world'

export const floorName = (layer: number) => (layer ? `${layer}层` : '默认楼层')

/** The default building has no name of its own. */
export const buildingName = (world: World, id: number) =>
  world.buildings.find((building) => building.id === id)?.region_name ?? ''

export function fullRoomName(world: World, room: World['rooms'][number]) {
  const floor = room.room_layer ? floorName(room.room_layer) : ''
  return [buildingName(world, room.region_id), floor, room.room_name].filter(Boolean).join('-')
}

/** Whether a room passes the filter of building, floor and room that many lists share. */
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

/** 1 lists what is bound, 2 what is not. */
export const matchesBindStatus = ({ data }: Call, boundTo: number | null) =>
  matches(data.bind_status, boundTo === null ? 2 : 1)
