import { textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface DoorLockRecord {
  id: Id
  lock_name?: Maybe<string>
  /** Battery level in per cent; may be empty. */
  electric_quantity?: Figure
  /** 1: shared by everybody in the building. */
  is_public?: Maybe<Code>
  /** The room, in the resident's lists. */
  full_room_name?: Maybe<string>
  /** The room, in the landlord's lists. */
  roomInfo?: Maybe<{ full_room_name?: Maybe<string> }>
  property_id?: Maybe<Id>
  device_id?: Maybe<Id>
  /** Only in the detail. */
  lockInfo?: Maybe<LockInfo>
  /** Only in the resident's detail. 1: the lock belongs to the resident, who may rename it. */
  is_private?: Maybe<Code>
}

/** What the lock itself reports. Settings are 1 on and 2 off, the direction 1 left and 2 right. */
export interface LockInfo {
  featureValue?: Maybe<Code>
  lockSound?: Maybe<Code>
  tamperAlert?: Maybe<Code>
  privacyLock?: Maybe<Code>
  resetButton?: Maybe<Code>
  openDirection?: Maybe<Code>
}

/** The query of all pages that a lock's detail opens. */
export interface LockQuery {
  doorLockId: string
  /** The decrypted lock data, once it is known. */
  lockFormData?: string
}

/** Tells the service to change the lock through its gateway, the only way that this app supports. */
export const BY_GATEWAY = 2

/** Assumed until the lock's data has loaded. */
export const defaultFeatures = { passcodes: true, remoteOpening: false, freezing: false }

/** Reads the feature bits digit by digit, since there may be more than fit into a number. */
export function featuresOf({ lockInfo }: Pick<DoorLockRecord, 'lockInfo'>) {
  const digits = textOf(lockInfo?.featureValue)
    .match(/[\da-f]/gi)
    ?.reverse()
  if (!digits) return undefined
  const has = (bit: number) => (parseInt(digits[bit >> 2] ?? '0', 16) & (1 << (bit % 4))) > 0
  return { passcodes: has(0), remoteOpening: has(10), freezing: has(11) }
}
