import type { RoomTreeNode } from '@/features/properties/room'
import { rowsOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** How the usage of a public meter is divided among rooms, as the list returns it. */
export interface PublicMeterScheme {
  id: Id
  scheme_name?: Maybe<string>
  scheme_type?: Maybe<Code>
  device_type?: Maybe<Code>
  property_id?: Maybe<Id>
  property?: Maybe<{ name?: Maybe<string> }>
  device_info?: Maybe<{ device_name?: Maybe<string>; device_no?: Maybe<Code> }>
}

export interface SchemeDetail {
  price?: Figure
  /** 1 equal shares, 2 a percentage for each room. */
  proportion_type?: Maybe<Code>
  charging_room?: Maybe<{ room_id: Id; calc_proportion?: Figure }[]>
}

export const schemeTypes = [
  { label: '按面积计算', value: '1' },
  { label: '按比例计算', value: '2' },
]

/** The ticked rooms and their percentages, by room id. An unticked room keeps its percentage. */
export interface RoomShares {
  ticked: Set<string>
  percents: Record<string, Figure>
}

/** Levels from a building down to its rooms, by way of the floors. */
export const BUILDING_DEPTH = 2

/** The rooms below a node that is `depth` levels above them. */
export const roomsBelow = (node: RoomTreeNode, depth: number): RoomTreeNode[] =>
  depth ? rowsOf(node.child).flatMap((child) => roomsBelow(child, depth - 1)) : [node]

/** A building or floor is ticked if any of its rooms is. */
export const isTicked = ({ ticked }: RoomShares, rooms: RoomTreeNode[]) =>
  rooms.some(({ value }) => ticked.has(String(value)))

export function toggle(shares: RoomShares, rooms: RoomTreeNode[]) {
  const change = isTicked(shares, rooms) ? 'delete' : 'add'
  for (const { value } of rooms) shares.ticked[change](String(value))
}

/** The ticked rooms in the order of the tree, in the format of the service. */
export const roomData = (shares: RoomShares, buildings: RoomTreeNode[]) =>
  buildings
    .flatMap((building) => roomsBelow(building, BUILDING_DEPTH))
    .filter((room) => isTicked(shares, [room]))
    .map(({ value }) => ({ room_id: value, calc_proportion: shares.percents[value] ?? '' }))
