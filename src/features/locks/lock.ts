import type { Id } from '@/values/id'

export interface DoorLockRecord {
  id: number
  lock_name: string
  /** Battery level in per cent; may be empty. */
  electric_quantity: string | number
  /** 1: shared by everybody in the building. */
  is_public: Id
  /** Where it is, in the resident's lists. */
  full_room_name?: string
  /** Where it is, in the landlord's lists. */
  roomInfo?: { full_room_name: string }
}
