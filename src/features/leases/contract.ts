import { touBands, type TouBand } from '@/features/charges/touBand'
import type { PayCycle } from '@/features/properties/payCycle'
import type { Tone } from '@/ui/tone'
import { isNothing, recordOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { figure } from '@/values/money'
import { findOption, isSame, type Option } from '@/values/option'

type Price = 'price' | 'service_price'
type Banded<Field extends string> = Field | `${Field}_${TouBand}`

interface ChargeConfig extends Partial<Record<Banded<Price>, Maybe<Code>>> {
  /** 1 one price, 2 one for each band of the day. Water has one price. */
  electricity_mode?: Maybe<Code>
  /** 1: a service fee comes on top. */
  is_service?: Maybe<Code>
  service_name?: Maybe<string>
}

/** How electricity or water is charged under a name. */
export interface ContractScheme {
  scheme_name?: Maybe<string>
  charge_config?: Maybe<ChargeConfig>
  remark?: Maybe<string>
}

type FlatPrice = 'electricity_price' | 'electricity_service_fee'

export interface ContractRecord extends PayCycle, Partial<Record<Banded<FlatPrice>, Maybe<Code>>> {
  id: Id
  full_room_name?: Maybe<string>
  /** See `contractState`. */
  status?: Maybe<Code>
  contract_type?: Maybe<Code>
  contract_number?: Maybe<string>
  sign_type?: Maybe<Code>
  sign_time?: Maybe<string>
  start_date?: Maybe<string>
  end_date?: Maybe<string>
  room_rent?: Maybe<string>
  room_deposit?: Maybe<string>
  /** Rent rises every so many years by so many per cent. */
  increase_year?: Maybe<string>
  increase_rate?: Maybe<string>
  bill_generate_day?: Maybe<Code>
  /** Days left to pay a new bill. */
  bill_payment_day?: Maybe<Code>
  /** Per cent of the bill for each day it is late. */
  overdue_fine?: Maybe<string>
  electricity_charge_scheme_id?: Maybe<Code>
  water_charge_scheme_id?: Maybe<Code>
  hot_water_charge_scheme_id?: Maybe<Code>
  electricity_charge_scheme_info?: Maybe<ContractScheme>
  water_charge_scheme_info?: Maybe<ContractScheme>
  hot_water_charge_scheme_info?: Maybe<ContractScheme>
  /** Prices where there is no scheme. */
  electricity_mode?: Maybe<Code>
  electricity_service_fee_name?: Maybe<string>
  water_price?: Maybe<string>
  hot_water_price?: Maybe<string>
  other_fee?: Maybe<{ fee_name?: Maybe<string>; fee_amount?: Maybe<Code> }[]>
  ammeter_auto_cutoff?: Maybe<Code>
  lock_auto_cutoff?: Maybe<Code>
  out_fee_flag?: Maybe<Code>
  remark?: Maybe<string>
  pdf_url?: Maybe<string>
}

const states: Record<string, { text: string; tone: Tone }> = {
  '1': { text: '待审核', tone: 'due' },
  '2': { text: '进行中', tone: 'brand' },
  '3': { text: '已结束', tone: 'offline' },
  '4': { text: '待签署', tone: 'overdue' },
  '5': { text: '已作废', tone: 'offline' },
  '-1': { text: '将到期', tone: 'overdue' },
}

/** What a contract's status says, and its tone. */
export const contractState = (status: Maybe<Code>) => states[String(status)]

export const isInForce = ({ status }: ContractRecord) => isSame(status, 2)

/** The document can be read once the contract has begun. */
export const hasDocument = ({ status, pdf_url }: ContractRecord) =>
  !isNothing(pdf_url) && (isSame(status, 2) || isSame(status, 3))

export const contractTypes: Option[] = [
  { value: 1, label: '个人合同' },
  { value: 2, label: '企业合同' },
]
export const signTypes: Option[] = [
  { value: 1, label: '电子合同' },
  { value: 2, label: '纸质合同' },
]
/** How a room's meter and lock are switched when rent is due. */
export const cutoffs: Option[] = [
  { value: 1, label: '自动通断' },
  { value: 2, label: '手动通断' },
]
/** Who bears the fee of a payment. */
export const feeBearers: Option[] = [
  { value: 1, label: '物业承担' },
  { value: 2, label: '住户承担' },
]

/** Who signed and how, such as 个人电子合同. */
export const signedAs = ({ contract_type, sign_type }: ContractRecord) =>
  (isSame(contract_type, 2) ? '企业' : '个人') + (findOption(signTypes, sign_type)?.label ?? '')

/** Rent, deposit and pay cycle, such as 1380.00元/月 押2付3 押2760.00元. */
export function rentTerms({ room_rent, pay_method_f, pay_method_y, room_deposit }: ContractRecord) {
  const months = Number(pay_method_y)
  const deposit =
    months > 0 ? `押${months}` : months < 0 ? '自定义押金' : !isNothing(pay_method_y) && '无押金'
  return [
    room_rent && `${room_rent}元/月`,
    [deposit, Number(pay_method_f) > 0 && `付${pay_method_f}`].filter(Boolean).join(''),
    Number(room_deposit) > 0 && `押${room_deposit}元`,
  ]
    .filter(Boolean)
    .join(' ')
}

/** When bills are made and until when they are paid. */
export const paymentTerms = ({ bill_generate_day, bill_payment_day }: ContractRecord) =>
  [
    bill_generate_day && `每月${bill_generate_day}号生成账单`,
    bill_payment_day && `${bill_payment_day}个自然日内支付`,
  ]
    .filter(Boolean)
    .join('，')

/** The scheme by which something is charged. Without one, the contract's own price holds. */
export function schemeOf(contract: ContractRecord, kind: 'electricity' | 'water' | 'hot_water') {
  return contract[`${kind}_charge_scheme_id`] ? recordOf(contract[`${kind}_charge_scheme_info`]) : undefined
}

/** The one price of a scheme, or those of the bands of the day, each with its name. */
export function schemePrices(config: ChargeConfig, field: Price) {
  if (!isSame(config.electricity_mode, 2)) return [{ name: '单价', price: figure(config[field], '0.00') }]
  return touBands.map(({ letter, name }) => ({
    name: `单价(${name})`,
    price: figure(config[`${field}_${letter}`], '0.00'),
  }))
}

/** What electricity costs where there is no scheme. */
export function flatPrice(contract: ContractRecord, field: FlatPrice) {
  if (!isSame(contract.electricity_mode, 2))
    return isNothing(contract[field]) ? '' : `${contract[field]}元/度`
  return `尖峰平谷(${touBands.map(({ letter }) => contract[`${field}_${letter}`]).join('/')})元/度`
}
