import type { Id } from '@/values/id'

export interface RunningContract {
  id: number
  /** See `contractState`. */
  status: string | number
  start_date: string
  end_date: string
  room_rent: string
  room_deposit: string
  mainRentLesseeInfo?: { username: string }
}

export interface RoomRecord {
  id: number
  property_id: Id
  property?: { name: string }
  region_id: number
  region_name: string
  room_layer: number
  room_name: string
  full_room_name: string
  /** 1 vacant, 2 leased. */
  status: number
  vacancy_days?: number
  room_rent: string
  picture: string[]
  contract_info?: RunningContract
}

/** A building, floor or room in the tree of a property's rooms. */
export interface RoomTreeNode {
  value: number
  name: string
  /** Rooms only: 1 vacant, 2 leased. */
  status?: number
  child?: RoomTreeNode[]
}

/** The part of a list's query that names a building, floor or room; empty means any. */
export interface RoomQuery {
  region_id: Id
  room_layer: Id
  room_id: Id
}
export const anyRoom: RoomQuery = { region_id: '', room_layer: '', room_id: '' }

export const roomStates = [
  { label: '全部状态', value: '' },
  { label: '待出租', value: 1 },
  { label: '租赁中', value: 2 },
]

export const isVacant = (room: { status?: Id }) => Number(room.status) === 1

/** Building, floor and room as a list shows them; the default building and floor have no name. */
export function roomTitle({ region_name, room_layer, room_name }: RoomRecord) {
  return [region_name && `${region_name}-`, Number(room_layer) && `${room_layer}层-`, room_name]
    .filter(Boolean)
    .join('')
}
