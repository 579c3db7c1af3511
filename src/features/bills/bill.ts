import type { TouBand } from '@/features/charges/touBand'
import type { Tone } from '@/ui/tone'
import type { Id } from '@/values/id'
import { toBig } from '@/values/money'
import { isSame, type Option } from '@/values/option'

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

type Figure = string | number
type Banded = 'start_num' | 'end_num' | 'use_num' | 'price' | 'service_price'

/** What one meter adds to a bill. */
export interface MeterCharge extends Partial<Record<Banded | `${Banded}_${TouBand}`, Figure>> {
  device_no?: string
  device_name?: string
  /** 2: each band of the day has figures of its own. */
  electricity_mode?: Id
  beilv?: Figure
  service_fee_name?: string
  start_date: string
  end_date: string
}

export interface BillFee {
  fee_name: string
  fee_amount: Figure
}

/** A bill with all that it is made of. */
export interface BillDetail extends BillRecord {
  room_id: number
  room_name: string
  /** 1 online, 2 offline. */
  pay_type?: Id
  pay_method?: Id
  deposit_fee?: Figure
  rent_fee?: Figure
  overdue_fine_fee?: Figure
  overdue_days?: Figure
  /** Per cent of the total for each day; none: no more is added. */
  overdue_fine?: Figure
  electricity_fee?: Figure
  electricity_service_fee?: Figure
  electricMeterList?: MeterCharge[]
  water_fee?: Figure
  waterMeterList?: MeterCharge[]
  hot_water_fee?: Figure
  hot_water_fee_info?: {
    hot_water_price: Figure
    hot_water_fee_usage: Figure
    hot_water_fee_start: Figure
    hot_water_fee_end: Figure
    hot_water_fee_start_date: string
    hot_water_fee_end_date: string
  }
  electricity_shared_fee?: Figure
  water_shared_fee?: Figure
  other_fee?: Figure
  other_fee_info?: BillFee[]
  other_derate_fee?: Figure
  other_derate_info?: BillFee[]
  remark?: string
  invalid_remark?: string
  /** Why the landlord sent a payment back. */
  pay_return_remark?: string
}

/** What a resident's bills can be narrowed to; these codes are not those of the status. */
export const residentBillTypes: Option[] = [
  { value: '', label: '全部状态' },
  { value: '-1', label: '待缴账单' },
  { value: '3', label: '待支付' },
  { value: '4', label: '待确认' },
  { value: '5', label: '已完成' },
  { value: '6', label: '已逾期' },
  { value: '7', label: '已开发票' },
  { value: '8', label: '已开收据' },
  { value: '9', label: '已作废' },
]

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

/** Waits for the resident's money. */
export const isPayable = ({ status }: BillRecord) => isSame(status, 1) || isSame(status, 5)

/** The amount that matters in a bill's present state, and what it is. */
export function residentBillAmount(bill: BillRecord) {
  const { status, amount, pending_pay_amount } = bill
  if (isSame(status, 2)) return { name: '待确认', amount }
  if (isSame(status, 3)) return { name: '已支付', amount }
  if (isPayable(bill) && toBig(pending_pay_amount).gt(0)) return { name: '待缴', amount: pending_pay_amount }
}

const payTypes: Record<string, string> = { 1: '线上', 2: '线下' }
const payMethods: Record<string, string> = { 1: '(微信)', 2: '(支付宝)', 3: '(银联)', 4: '(现金)' }

/** How a bill was paid, such as 线上(微信). */
export const paidBy = ({ pay_type = '', pay_method = '' }: BillDetail) =>
  (payTypes[pay_type] ?? '') + (payMethods[pay_method] ?? '')
