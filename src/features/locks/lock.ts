import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface DoorLockRecord {
  id: Id
  lock_name?: Maybe<string>
  /** Battery level in per cent; may be empty. */
  electric_quantity?: Maybe<Code>
  /** 1: shared by everybody in the building. */
  is_public?: Maybe<Code>
  /** Where it is, in the resident's lists. */
  full_room_name?: Maybe<string>
  /** Where it is, in the landlord's lists. */
  roomInfo?: Maybe<{ full_room_name?: Maybe<string> }>
}
