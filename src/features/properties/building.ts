import type { Id } from '@/values/id'

/** A building of a property. Every property also has a default building with the id 0, which is not listed. */
export interface Building {
  id: Id
  region_name: string
}

export const floorName = (layer: number | string) => (Number(layer) ? `${layer}层` : '默认楼层')

/** The floors that a room's form offers. Adding many rooms at once may create higher ones. */
export const floorOptions = Array.from({ length: 100 }, (_, value) => ({ value, label: floorName(value) }))
