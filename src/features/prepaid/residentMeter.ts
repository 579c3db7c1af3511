import type { MeterRecord } from '@/features/meters/meter'
import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** A prepaid meter that a resident has added. */
export interface ResidentMeter {
  id: Id
  /** 1 electric, 2 water. Only the detail contains it. */
  device_type?: Maybe<Code>
  device_info?: Maybe<Partial<MeterRecord>>
}
