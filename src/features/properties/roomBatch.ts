import type { PickedTemplate } from './roomForm'

/** A floor of the form that adds many rooms at once. */
export interface FloorRow {
  layer: number
  /** The number of existing rooms. */
  roomNum: number
  /** The number of rooms to add. */
  fangNum: number
  isNew: boolean
}

type WithTemplate = Partial<PickedTemplate>
export interface NewRoom extends WithTemplate {
  room_name: string
}
export interface FloorOfNewRooms extends WithTemplate {
  layer: string
  fangNum: number
  room: NewRoom[]
}

export const MAX_ROOMS_AT_ONCE = 500

/** `fangNum` is an empty text while the user clears and retypes it. */
export const countNewRooms = (floors: { fangNum: number | '' }[]) =>
  floors.reduce((sum, { fangNum }) => sum + Number(fangNum), 0)

/** The error message if the numbers of rooms can't be used. */
export function checkFloors(floors: FloorRow[]) {
  const rooms = countNewRooms(floors)
  if (new Set(floors.map(({ layer }) => layer)).size < floors.length) return '存在重复楼层'
  if (!rooms) return '请添加房间'
  if (rooms > MAX_ROOMS_AT_ONCE) return `一次最多添加${MAX_ROOMS_AT_ONCE}间房`
}

/** The floors with new rooms. The names of the rooms continue the numbering of the existing ones. */
export const proposeRooms = (floors: FloorRow[]): FloorOfNewRooms[] =>
  floors
    .filter(({ fangNum }) => fangNum > 0)
    .map(({ layer, roomNum, fangNum }) => ({
      layer: String(layer),
      fangNum,
      room: Array.from({ length: fangNum }, (_, index) => ({
        room_name: String(roomNum + index + 1).padStart(3, '0'),
      })),
    }))
