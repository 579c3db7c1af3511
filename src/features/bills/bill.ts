import type { TouBand } from '@/features/charges/touBand'
import { stateIn, type StateTable } from '@/ui/tone'
import { isNothing, joined, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { formatSeconds } from '@/values/date'
import { sumOf } from '@/values/fee'
import { isNegative, toBig } from '@/values/money'
import { isSame, type Option } from '@/values/option'

interface Period {
  start_date?: Maybe<string>
  end_date?: Maybe<string>
}

export interface BillRecord extends Period {
  id: Id
  property_id: Id
  /** 0 to be reviewed, 1 to be paid, 2 paid by the resident, 3 confirmed, 4 void, 5 overdue. */
  status: Code
  amount?: Figure
  pending_pay_amount?: Figure
  cutoff_date?: Maybe<string>
  /** 2: issued. */
  invoice_status?: Maybe<Code>
  receipt_status?: Maybe<Code>
  full_room_name?: Maybe<string>
  bill_type?: Maybe<Code>
  /** 1 online, 2 offline. */
  pay_type?: Maybe<Code>
  overdue_days?: Figure
  contract?: Maybe<{ mainRentLesseeInfo?: Maybe<{ username?: Maybe<string>; mobile?: Maybe<Code> }> }>
}

type MeterFigure = 'start_num' | 'end_num' | 'use_num' | 'price' | 'service_price'

/** What one meter adds to a bill. */
export interface MeterCharge
  extends Period, Partial<Record<MeterFigure | `${MeterFigure}_${TouBand}`, Figure>> {
  id?: Maybe<Id>
  device_no?: Maybe<Code>
  device_name?: Maybe<string>
  /** 2: each band of the day has figures of its own. */
  electricity_mode?: Maybe<Code>
  /** The multiplier of an electric meter. */
  beilv?: Figure
  service_fee_name?: Maybe<string>
  /** Only for water. */
  amount?: Figure
}

export interface BillFee {
  fee_name?: Maybe<string>
  fee_amount?: Figure
}

/** A bill with all its charges. */
export interface BillDetail extends BillRecord {
  room_id?: Maybe<Id>
  room_name?: Maybe<string>
  contract_id?: Maybe<Id>
  is_urge?: Maybe<Code>
  pay_method?: Maybe<Code>
  /** The time of an online payment, in Unix seconds. */
  pay_time?: Figure
  /** Who confirmed an offline payment, and when. */
  handler?: Maybe<string>
  handle_time?: Maybe<string>
  paid_amount?: Figure
  received_amount?: Figure
  deposit_fee?: Figure
  rent_fee?: Figure
  overdue_fine_fee?: Figure
  /** The late fee for each day, in per cent of the total. Empty or 0 if it has been switched off. */
  overdue_fine?: Figure
  electricity_fee?: Figure
  electricity_service_fee?: Figure
  electricMeterList?: Maybe<MeterCharge[]>
  water_fee?: Figure
  waterMeterList?: Maybe<MeterCharge[]>
  hot_water_fee?: Figure
  hot_water_fee_info?: Maybe<{
    hot_water_price?: Figure
    hot_water_fee_usage?: Figure
    hot_water_fee_start?: Figure
    hot_water_fee_end?: Figure
    hot_water_fee_start_date?: Maybe<string>
    hot_water_fee_end_date?: Maybe<string>
  }>
  electricity_shared_fee?: Figure
  water_shared_fee?: Figure
  other_fee?: Figure
  other_fee_info?: Maybe<BillFee[]>
  other_derate_fee?: Figure
  other_derate_info?: Maybe<BillFee[]>
  remark?: Maybe<string>
  invalid_remark?: Maybe<string>
  /** Why the landlord rejected a payment that the resident had declared. */
  pay_return_remark?: Maybe<string>
}

export const periodOf = ({ start_date, end_date }: Period) => joined('/', start_date, end_date)

export const noBillFilter = {
  property_id: '' as Id,
  region_id: '' as Id,
  room_layer: '' as Code,
  room_id: '' as Id,
  type: '',
  year: '',
  month: '',
}
export type BillQuery = typeof noBillFilter

const commonFilters: Option[] = [
  { value: '3', label: '待支付' },
  { value: '4', label: '待确认' },
  { value: '5', label: '已完成' },
  { value: '6', label: '已逾期' },
  { value: '7', label: '已开发票' },
  { value: '8', label: '已开收据' },
  { value: '9', label: '已作废' },
]

/** The landlord's filter by status, sent as `type`. Its codes differ from those of `status`. */
export const statusFilters: Option[] = [
  { value: '', label: '全部状态' },
  { value: '1', label: '待处理' },
  { value: '2', label: '待审核' },
  ...commonFilters,
]

export const residentStatusFilters: Option[] = [
  { value: '', label: '全部状态' },
  { value: '-1', label: '待缴账单' },
  ...commonFilters,
]

const states: StateTable = {
  '0': { text: '待审核', tone: 'warning' },
  '1': { text: '待支付', tone: 'warning' },
  '2': { text: '已支付', tone: 'brand' },
  '3': { text: '已确认', tone: 'success' },
  '4': { text: '已作废', tone: 'default' },
  '5': { text: '已逾期', tone: 'danger' },
}
const residentStates: StateTable = {
  ...states,
  '2': { text: '待确认', tone: 'brand' },
  '3': { text: '支付完成', tone: 'success' },
}

const isOpen = ({ status }: BillRecord) => isSame(status, 1) || isSame(status, 5)

/** The amount still to be paid; computed for an open bill if the service leaves it out. */
export function dueOf(bill: BillDetail) {
  const { amount, pending_pay_amount } = bill
  if (!isNothing(pending_pay_amount)) return pending_pay_amount
  return isOpen(bill) ? toBig(amount).minus(paidSum(bill)).toFixed(2) : '0.00'
}

/** Whether the bill returns money instead of asking for it. */
export const isRefund = (bill: BillRecord) => isNegative(bill.amount) || isNegative(dueOf(bill))

/** The status, except that a refund is never overdue (5), even if the service says so. */
export const statusOf = (bill: BillRecord) => (isSame(bill.status, 5) && isRefund(bill) ? 1 : bill.status)

/** The status of a bill as shown to the landlord. */
export const billState = (bill: BillRecord) => stateIn(states, statusOf(bill))

const kinds: Record<string, string> = {
  1: '租金',
  2: '押金',
  3: '其他账单',
  4: '租金加能源',
  5: '能源',
  6: '退租账单',
}
export const billKind = ({ bill_type }: BillRecord) => kinds[String(bill_type)]

/** The status of a bill as shown to the resident. A partly paid one is "支付中". */
export function residentBillState(bill: BillRecord) {
  if (isSame(bill.status, 1) && toBig(bill.amount).gt(toBig(dueOf(bill))))
    return { text: '支付中', tone: 'warning' as const }
  return stateIn(residentStates, statusOf(bill))
}

/** Whether the resident still has to pay. Never true for a refund. */
export const isPayable = (bill: BillRecord) => isOpen(bill) && toBig(dueOf(bill)).gt(0)

/** The amount to show for a bill's status, with its label. */
export function residentBillAmount(bill: BillRecord) {
  const { status, amount } = bill
  if (isSame(status, 2)) return { name: '待确认', amount }
  if (isSame(status, 3)) return { name: '已支付', amount }
  if (isPayable(bill)) return { name: '待缴', amount: dueOf(bill) }
}

const payTypes: Record<string, string> = { 1: '线上', 2: '线下' }
const payMethods: Record<string, string> = { 1: '(微信)', 2: '(支付宝)', 3: '(银联)', 4: '(现金)' }

/** 线上支付 or 线下支付. */
export function payWay({ pay_type }: BillRecord) {
  const way = payTypes[String(pay_type)]
  return way && `${way}支付`
}

/** How a bill was paid, such as 线上(微信). */
export const payTypeAndMethod = ({ pay_type, pay_method }: BillDetail) =>
  (payTypes[String(pay_type)] ?? '') + (payMethods[String(pay_method)] ?? '')

export const paidSum = ({ paid_amount, received_amount }: BillDetail) => sumOf(paid_amount, received_amount)

export const electricitySum = ({ electricity_fee, electricity_service_fee }: BillDetail) =>
  sumOf(electricity_fee, electricity_service_fee)

/** The amounts at the head of a landlord's bill. "0.00" is shown; only missing amounts are left out. */
export function headAmounts(bill: BillDetail): { name: string; amount: Figure }[] {
  const { status, amount, pending_pay_amount, paid_amount, received_amount } = bill
  if (isSame(status, 3)) return [{ name: '已收', amount }]
  const amounts = [
    ...(isNothing(pending_pay_amount) ? [] : [{ name: '待支付', amount: pending_pay_amount }]),
    ...([paid_amount, received_amount].every(isNothing) ? [] : [{ name: '已支付', amount: paidSum(bill) }]),
  ]
  return amounts.length ? amounts : [{ name: '应收', amount }]
}

/** When a bill was paid online. */
export const payTime = ({ pay_type, pay_time }: BillDetail) =>
  (isSame(pay_type, 1) && formatSeconds('yyyy-MM-dd HH:mm:ss', pay_time)) || undefined
