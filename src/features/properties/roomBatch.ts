import type { PickedTemplate } from './roomTerms'

/** A floor while many rooms are being added. */
export interface FloorPlan {
  layer: number
  /** Rooms it has, and rooms it gets. */
  roomNum: number
  fangNum: number
  isNew: boolean
}

type WithTemplate = Partial<Pick<PickedTemplate, 'template_id' | 'template_name'>>
export interface NewRoom extends WithTemplate {
  room_name: string
}
export interface FloorOfNewRooms extends WithTemplate {
  layer: string
  fangNum: number
  room: NewRoom[]
}

export const MOST_ROOMS_AT_ONCE = 500

/** A count is empty text while it is being typed anew. */
export const countNewRooms = (floors: { fangNum: number | '' }[]) =>
  floors.reduce((sum, { fangNum }) => sum + Number(fangNum), 0)

/** The error message for an invalid plan. */
export function problemOf(floors: FloorPlan[]) {
  const rooms = countNewRooms(floors)
  if (new Set(floors.map(({ layer }) => layer)).size < floors.length) return '存在重复楼层'
  if (!rooms) return '请添加房间'
  if (rooms > MOST_ROOMS_AT_ONCE) return `一次最多添加${MOST_ROOMS_AT_ONCE}间房`
}

/** The floors that get rooms, with names that number on from the rooms they have. */
export const proposeRooms = (floors: FloorPlan[]): FloorOfNewRooms[] =>
  floors
    .filter(({ fangNum }) => fangNum > 0)
    .map(({ layer, roomNum, fangNum }) => ({
      layer: String(layer),
      fangNum,
      room: Array.from({ length: fangNum }, (_, index) => ({
        room_name: String(roomNum + index + 1).padStart(3, '0'),
      })),
    }))
