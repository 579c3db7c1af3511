import type { Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface AdvertRecord {
  id: Id
  picture?: Maybe<string>
  /** A page of the app, a web address, or one of another app. */
  openurl?: Maybe<string>
}
