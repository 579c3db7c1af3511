import type { Figure, Maybe } from '@/values/answer'
import type { Option } from '@/values/option'

/** A payment from a resident, or a refund. */
export interface Transaction {
  /** Empty if the payment belongs to no room. */
  room_name?: Maybe<string>
  financial_type_text?: Maybe<string>
  amount?: Figure
  remark?: Maybe<string>
  add_time?: Maybe<string>
}

export const transactionTypes: Option[] = [
  { value: '', label: '财务类型' },
  { value: 'bill_pay', label: '线上支付' },
  { value: 'bill_confirm_receive', label: '线下收款' },
  { value: 'device_recharge', label: '设备费用充值' },
  { value: 'device_refund', label: '设备退费' },
]

/** The totals of one day or month. */
export interface FinanceSums {
  day?: Maybe<string>
  month?: Maybe<string>
  total_amount?: Figure
  bill_pay_amount?: Figure
  bill_confirm_receive_amount?: Figure
  device_recharge_amount?: Figure
  device_refund_amount?: Figure
}
