import { matches, type Call } from './call'

/** Whether a room passes the filter of building, floor and room that many lists share. */
export function inRoomFilter({ world, data }: Call) {
  const { region_id, room_layer, room_id } = data
  const rooms = world.rooms.filter(
    (room) =>
      matches(region_id, room.region_id) && matches(room_layer, room.room_layer) && matches(room_id, room.id),
  )
  const ids = new Set<number | null>(rooms.map(({ id }) => id))
  const unused = !region_id && !room_layer && !room_id
  return (id: number | null | undefined) => unused || ids.has(id ?? null)
}
