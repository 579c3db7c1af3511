import { countOf, joined, rowsOf, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

export interface CurrentContract {
  id: Id
  /** See `contractState`. */
  status?: Code
  start_date?: Maybe<string>
  end_date?: Maybe<string>
  room_rent?: Figure
  room_deposit?: Figure
  mainRentLesseeInfo?: Maybe<{ username?: Maybe<string> }>
}

/** The fields of a room that all endpoints return, including the search. */
export interface RoomSummary {
  id: Id
  property_id: Id
  full_room_name: string
  /** 1 vacant, 2 leased. */
  status?: Maybe<Code>
  room_rent?: Figure
  contract_info?: Maybe<CurrentContract>
}

export interface RoomRecord extends RoomSummary {
  property?: Maybe<{ name?: string }>
  region_id?: Maybe<Id>
  region_name?: Maybe<string>
  room_layer?: Maybe<Code>
  room_name?: Maybe<string>
  vacancy_days?: Figure
  picture?: Maybe<string[]>
}

/** A building, floor or room in the tree of a property's rooms. */
export interface RoomTreeNode {
  value: Id
  name?: Maybe<string>
  /** Rooms only: 1 vacant, 2 leased. */
  status?: Maybe<Code>
  child?: Maybe<RoomTreeNode[]>
}

/** The nodes of one level of the tree. If the default building or floor comes without a `value`, it gets 0. */
export const normalizeNodes = (nodes: Maybe<RoomTreeNode[]>) =>
  rowsOf(nodes).map((node) => ({ ...node, value: node.value || 0 }))

/** The part of a list's query that names a building, floor or room. An empty field means any. */
export interface RoomQuery {
  region_id: Id
  room_layer: Code
  room_id: Id
}
export const anyRoom: RoomQuery = { region_id: '', room_layer: '', room_id: '' }

export const roomStates = [
  { label: '全部状态', value: '' },
  { label: '待出租', value: 1 },
  { label: '租赁中', value: 2 },
]

export const isVacant = (room: { status?: Maybe<Code> }) => isSame(room.status, 1)
export const isLeased = (room: { status?: Maybe<Code> }) => isSame(room.status, 2)

/** Building, floor and room as a list shows them; the default building and floor have no name. */
export const roomTitle = ({ region_name, room_layer, room_name }: RoomRecord) =>
  joined('-', region_name, countOf(room_layer) !== 0 && `${room_layer}层`, room_name)

/** First and last day of a room's contract. */
export const contractTerm = (contract: Maybe<CurrentContract>) =>
  [contract?.start_date, contract?.end_date].map((day) => textOf(day, '00-00-00')).join('/')

/** Whether a meter, lock or gate is bound to a room, as the options of a filter. */
export const bindStates = [
  { label: '全部状态', value: '' },
  { label: '已绑定', value: 1 },
  { label: '未绑定', value: 2 },
]
