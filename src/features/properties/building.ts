import type { Id } from '@/values/id'

/** A building of a property; the one with id 0 is there without being listed. */
export interface Building {
  id: Id
  region_name: string
}

export const floorName = (layer: number | string) => (Number(layer) ? `${layer}层` : '默认楼层')

/** The floors that a room's form offers; adding many rooms may make higher ones. */
export const floorOptions = Array.from({ length: 100 }, (_, value) => ({ value, label: floorName(value) }))
