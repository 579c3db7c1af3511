import type { Banded, ChargeConfig, ChargeScheme, PriceField, SchemeKind } from '@/features/charges/scheme'
import { touBands } from '@/features/charges/touBand'
import type { PayCycle } from '@/features/properties/payCycle'
import { stateIn, type StateTable } from '@/ui/tone'
import { isNothing, recordOf, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { figure } from '@/values/money'
import { isSame, labelOf, type Option } from '@/values/option'
import type { Utility } from './terms'

/** A scheme as stored in a contract. */
export type ContractScheme = Omit<ChargeScheme, 'id'>

type ContractPrice = 'electricity_price' | 'electricity_service_fee'

export interface ContractRecord extends PayCycle, Partial<Record<Banded<ContractPrice>, Figure>> {
  id: Id
  property_id?: Maybe<Id>
  full_room_name?: Maybe<string>
  /** See `contractState`. */
  status?: Maybe<Code>
  contract_type?: Maybe<Code>
  contract_number?: Maybe<string>
  company_name?: Maybe<string>
  company_phone?: Maybe<string>
  company_idnumber?: Maybe<string>
  company_idpicture?: Maybe<string>
  mainRentLesseeInfo?: Maybe<{ username?: Maybe<string> }>
  sign_type?: Maybe<Code>
  sign_time?: Maybe<string>
  start_date?: Maybe<string>
  end_date?: Maybe<string>
  room_rent?: Figure
  room_deposit?: Figure
  /** When the rent increases: 1 on `next_increase_date`, 2 every `increase_year` years. */
  rent_inc_method?: Maybe<Code>
  next_increase_date?: Maybe<string>
  increase_year?: Figure
  /** In per cent. */
  increase_rate?: Figure
  bill_generate_day?: Maybe<Code>
  /** Days left to pay a new bill. */
  bill_payment_day?: Maybe<Code>
  /** The late fee for each day, in per cent of the bill. */
  overdue_fine?: Figure
  electricity_charge_scheme_id?: Maybe<Id>
  water_charge_scheme_id?: Maybe<Id>
  hot_water_charge_scheme_id?: Maybe<Id>
  electricity_charge_scheme_info?: Maybe<ContractScheme>
  water_charge_scheme_info?: Maybe<ContractScheme>
  hot_water_charge_scheme_info?: Maybe<ContractScheme>
  // These prices apply without a scheme, as do those of `ContractPrice`.
  electricity_mode?: Maybe<Code>
  electricity_service_fee_name?: Maybe<string>
  water_price?: Figure
  hot_water_price?: Figure

  other_fee?: Maybe<{ fee_name?: Maybe<string>; fee_amount?: Figure }[]>
  ammeter_auto_cutoff?: Maybe<Code>
  lock_auto_cutoff?: Maybe<Code>
  out_fee_flag?: Maybe<Code>
  remark?: Maybe<string>
  /** The reason why the contract has ended or its signing has failed. */
  end_remark?: Maybe<string>
  /** The photos of a paper contract. */
  picture?: Maybe<string[]>
  pdf_url?: Maybe<string>
}

export interface PickedRoom {
  room_id: Id
  room_name: string
}

export interface PickedBillTemplate {
  template_id: Id
  template_name: string
}

const states: StateTable = {
  '1': { text: '待审核', tone: 'warning' },
  '2': { text: '进行中', tone: 'brand' },
  '3': { text: '已结束', tone: 'default' },
  '4': { text: '待签署', tone: 'danger' },
  '5': { text: '已作废', tone: 'default' },
  '-1': { text: '将到期', tone: 'danger' },
}

/** The text and tone of a contract's status. */
export const contractState = (status: Maybe<Code>) => stateIn(states, status)

/** The entries of a list's status filter. */
export const stateChoices = (...codes: number[]): Option[] => [
  { value: '', label: '全部状态' },
  ...codes.map((value) => ({ value, label: states[value]!.text })),
]

/** Whether the contract is in force, including one that is about to end. */
export const isInForce = ({ status }: { status?: Maybe<Code> }) => isSame(status, 2) || isSame(status, -1)

/** The document can be read once the contract has begun. */
export const hasDocument = ({ status, pdf_url }: ContractRecord) =>
  !isNothing(pdf_url) && (isInForce({ status }) || isSame(status, 3))

export const contractTypes: Option[] = [
  { value: 1, label: '个人合同' },
  { value: 2, label: '企业合同' },
]
export const signTypes: Option[] = [
  { value: 1, label: '电子合同' },
  { value: 2, label: '纸质合同' },
]
// For the lease form, which sends a changed `sign_type` as text.
export const signTypesAsText = signTypes.map(({ value, label }) => ({ value: String(value), label }))
export const increaseMethods: Option[] = [
  { value: '2', label: '自动涨租' },
  { value: '1', label: '手动涨租' },
]
/** Whether a room's meter or lock is switched automatically or by hand. */
export const cutoffs: Option[] = [
  { value: '1', label: '自动通断' },
  { value: '2', label: '手动通断' },
]
/** Who bears the handling fee. */
export const feeBearers: Option[] = [
  { value: '2', label: '住户承担' },
  { value: '1', label: '物业承担' },
]

/** Who signed and how, such as 个人电子合同. */
export const signedAs = ({ contract_type, sign_type }: ContractRecord) =>
  (isSame(contract_type, 2) ? '企业' : '个人') + labelOf(signTypes, sign_type)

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

/** The deposit in yuan: "0" if there is none, empty if it is unknown. */
export const depositOf = ({ room_deposit, pay_method_y }: ContractRecord) =>
  textOf(room_deposit, Number(pay_method_y) ? '' : '0')

/** How the rent rises, if it does. */
export function increaseTerms(contract: ContractRecord) {
  const { rent_inc_method, next_increase_date, increase_year, increase_rate } = contract
  if (!(Number(increase_rate) > 0)) return
  if (isSame(rent_inc_method, 1) && next_increase_date)
    return `${next_increase_date}开始，上涨${increase_rate}%`
  if (isSame(rent_inc_method, 2) && Number(increase_year) > 0)
    return `每${increase_year}年上涨${increase_rate}%`
}

const reasonLabels: Record<string, string> = { 1: '失败原因', 3: '结束原因' }
/** The label of `end_remark`, which depends on the status. */
export const reasonLabel = ({ status }: ContractRecord) => reasonLabels[String(status)] ?? '备注'

/** When bills are created and when they are due. */
export const paymentTerms = ({ bill_generate_day, bill_payment_day }: ContractRecord) =>
  [
    bill_generate_day && `每月${bill_generate_day}号生成账单`,
    bill_payment_day && `${bill_payment_day}个自然日内支付`,
  ]
    .filter(Boolean)
    .join('，')

/** The contract's scheme for electricity or water. Without one, the prices of the contract itself apply. */
export function schemeOf(contract: ContractRecord, utility: Utility['name']) {
  return contract[`${utility}_charge_scheme_id`]
    ? recordOf(contract[`${utility}_charge_scheme_info`])
    : undefined
}

/** Water has one price and no service fee, whatever else is stored with it. */
export function schemeConfig({ charge_config }: ContractScheme, kind: SchemeKind): ChargeConfig | undefined {
  const config = recordOf(charge_config)
  return config && kind === 'water' ? { price: config.price } : config
}

/** The single price of a scheme, or one for each band of the day, with their labels. */
export function schemePrices(config: ChargeConfig, field: PriceField) {
  if (!isSame(config.electricity_mode, 2)) return [{ name: '单价', price: figure(config[field], '0.00') }]
  return touBands.map(({ letter, name }) => ({
    name: `单价(${name})`,
    price: figure(config[`${field}_${letter}`], '0.00'),
  }))
}

/** The price of electricity, or its service fee, in a contract without a scheme. */
export function contractPrice(contract: ContractRecord, field: ContractPrice) {
  if (!isSame(contract.electricity_mode, 2))
    return isNothing(contract[field]) ? '' : `${contract[field]}元/度`
  return `尖峰平谷(${touBands.map(({ letter }) => contract[`${field}_${letter}`]).join('/')})元/度`
}
