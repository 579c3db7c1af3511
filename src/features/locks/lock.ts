import { textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface DoorLockRecord {
  id: Id
  lock_name?: Maybe<string>
  /** Battery level in per cent; may be empty. */
  electric_quantity?: Figure
  /** 1: shared by everybody in the building. */
  is_public?: Maybe<Code>
  /** Where it is, in the resident's lists. */
  full_room_name?: Maybe<string>
  /** Where it is, in the landlord's lists. */
  roomInfo?: Maybe<{ full_room_name?: Maybe<string> }>
  property_id?: Maybe<Id>
  device_id?: Maybe<Id>
  /** In a detail only. */
  lockInfo?: Maybe<LockInfo>
  /** In a resident's detail only. 1: it is the resident's own, who may rename it. */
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

/** Change the lock through its gateway. The app supports no other way. */
export const BY_GATEWAY = 2

/** Assumed until the lock's data has loaded. */
export const usualFeatures = { passcodes: true, remoteOpening: false, freezing: false }

/** Reads the feature bits digit by digit: there may be more of them than a number holds. */
export function featuresOf({ lockInfo }: Pick<DoorLockRecord, 'lockInfo'>) {
  const digits = textOf(lockInfo?.featureValue)
    .match(/[\da-f]/gi)
    ?.reverse()
  if (!digits) return undefined
  const has = (bit: number) => (parseInt(digits[bit >> 2] ?? '0', 16) & (1 << (bit % 4))) > 0
  return { passcodes: has(0), remoteOpening: has(10), freezing: has(11) }
}
