import type { Option } from '@/values/option'

/** Money that came in from a resident, or went back. */
export interface FinanceFlow {
  id: number
  /** Empty when it belongs to no room. */
  room_name: string
  financial_type_text: string
  amount: string
  remark: string
  add_time: string
}

export const flowTypes: Option[] = [
  { value: '', label: '财务类型' },
  { value: 'bill_pay', label: '线上支付' },
  { value: 'bill_confirm_receive', label: '线下收款' },
  { value: 'device_recharge', label: '设备费用充值' },
  { value: 'device_refund', label: '设备退费' },
]

/** The flows of one day or month added up. */
export interface FinanceSums {
  day?: string
  month?: string
  total_amount?: string
  bill_pay_amount?: string
  bill_confirm_receive_amount?: string
  device_recharge_amount?: string
  device_refund_amount?: string
}
