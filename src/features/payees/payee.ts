import { textOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

export interface PayeeAccount {
  id: Id
  /** "1" a person, "2" an enterprise. */
  customer_type: Code
  name?: Maybe<string>
  reg_name?: Maybe<string>
  remark?: Maybe<string>
  /** "0" in review, "1" approved, "2" refused. */
  status: Code
}

export const payeeName = ({ customer_type, name, reg_name }: PayeeAccount) =>
  textOf(isSame(customer_type, 1) ? name : reg_name)
