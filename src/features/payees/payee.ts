import { isSame } from '@/values/option'

export interface PayeeAccount {
  id: number
  /** "1" a person, "2" an enterprise. */
  customer_type: string
  name: string
  reg_name: string
  remark: string
  /** "0" in review, "1" approved, "2" refused. */
  status: string
}

export const payeeName = ({ customer_type, name, reg_name }: PayeeAccount) =>
  isSame(customer_type, 1) ? name : reg_name
