import { isSame } from './option'
import { toBig } from './money'
import type { Tone } from './tone'

export interface BillRecord {
  id: number
  property_id: number
  /** See `residentBillState`. */
  status: string | number
  amount: string
  pending_pay_amount: string
  cutoff_date: string
  start_date: string
  end_date: string
  /** 2: issued. */
  invoice_status: string | number
  receipt_status: string | number
  full_room_name: string
  contract?: { mainRentLesseeInfo?: { username: string } }
}

const residentStates: Record<string, { text: string; tone: Tone }> = {
  '0': { text: '待审核', tone: 'due' },
  '1': { text: '待支付', tone: 'due' },
  '2': { text: '待确认', tone: 'brand' },
  '3': { text: '支付完成', tone: 'paid' },
  '4': { text: '已作废', tone: 'offline' },
  '5': { text: '已逾期', tone: 'overdue' },
}

/** What a bill's status says to the resident. A bill that is partly paid is being paid. */
export function residentBillState({ status, amount, pending_pay_amount }: BillRecord) {
  if (isSame(status, 1) && toBig(amount).gt(toBig(pending_pay_amount)))
    return { text: '支付中', tone: 'brand' as const }
  return residentStates[String(status)]
}
