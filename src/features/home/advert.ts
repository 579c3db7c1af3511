import type { Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface AdvertRecord {
  id: Id
  picture?: Maybe<string>
  /** A route, a web address or the address of another app. */
  openurl?: Maybe<string>
}
