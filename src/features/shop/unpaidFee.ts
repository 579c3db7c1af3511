import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** What a landlord owes the service. */
export interface UnpaidFee {
  id: Id
  amount?: Maybe<Code>
  remark?: Maybe<string>
}
