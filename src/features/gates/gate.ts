import type { Id } from '@/values/id'

export interface EntranceGuardRecord {
  id: number
  name: string
  /** "1": online. */
  online: Id
  /** "1": exit; anything else is an entrance. */
  through_type: Id
  /** 1: stands at a building. */
  bind_status: Id
  propertyRegion?: { region_name: string } | null
  property?: { name: string } | null
}
