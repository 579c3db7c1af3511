import { joined, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** An office of the service that users can visit. */
export interface BranchRecord {
  id: Id
  name?: Maybe<string>
  logo?: Maybe<string>
  address?: Maybe<string>
  longitude?: Maybe<string>
  latitude?: Maybe<string>
  /** The opening days. */
  business_cycle?: Maybe<string>
  business_hours_start?: Maybe<string>
  business_hours_end?: Maybe<string>
  /** Metres from the position that was sent, if any. */
  distance?: Figure
  username?: Maybe<string>
  mobile?: Maybe<string>
  describe?: Maybe<string>
  picture?: Maybe<string[]>
}

export const openingHours = (branch: BranchRecord) =>
  joined(' ', branch.business_cycle, joined('-', branch.business_hours_start, branch.business_hours_end))
