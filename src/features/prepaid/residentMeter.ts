import type { MeterRecord } from '@/features/meters/meter'
import type { Id } from '@/values/id'

/** A prepaid meter that a resident has added. */
export interface ResidentMeter {
  id: number
  /** 1 electric, 2 water. */
  device_type: Id
  device_info: MeterRecord
}
