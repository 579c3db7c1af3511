import type { Id } from '../services/api'
import type { MeterRecord } from './meter'

/** A prepaid meter that a resident has added. */
export interface ResidentMeter {
  id: number
  /** 1 electric, 2 water. */
  device_type: Id
  device_info: MeterRecord
}
