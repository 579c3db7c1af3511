import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface EntranceGuardRecord {
  id: Id
  name?: Maybe<string>
  /** "1": online. */
  online?: Maybe<Code>
  /** "1": exit; anything else is an entrance. */
  through_type?: Maybe<Code>
  /** 1: stands at a building. */
  bind_status?: Maybe<Code>
  propertyRegion?: Maybe<{ region_name?: Maybe<string> }>
  property?: Maybe<{ name?: Maybe<string> }>
}
