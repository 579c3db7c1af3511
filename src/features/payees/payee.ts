import { textOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** The fields as the service returns them: some as numbers, some missing. The app sends them all as text. */
type Returned<T> = { [Field in keyof T]?: Maybe<Code> }

// Dates are sent as YYYYMMDD. The validity type "0" has an end date, "1" has none.

const blankCertificate = () => ({
  cert_type: '00',
  cert_no: '',
  cert_validity_type: '0',
  cert_begin_date: '',
  cert_end_date: '',
})

export const blankPerson = () => ({ name: '', ...blankCertificate(), mobile_no: '' })

export const blankEnterprise = () => ({
  reg_name: '',
  short_name: '',
  license_code: '',
  license_validity_type: '0',
  license_begin_date: '',
  license_end_date: '',
  reg_prov_id: '',
  reg_area_id: '',
  reg_district_id: '',
  reg_detail: '',
  legal_name: '',
  legal_cert_type: '00',
  legal_cert_no: '',
  legal_cert_validity_type: '0',
  legal_cert_begin_date: '',
  legal_cert_end_date: '',
  contact_name: '',
  contact_mobile: '',
})

/** The owner of an account. `customer_type` "1" is a person, "2" an enterprise. The fields of both are always sent. */
export const blankHolder = () => ({ customer_type: '2', remark: '', ...blankPerson(), ...blankEnterprise() })
export type Holder = ReturnType<typeof blankHolder>

/** The bank account into which the collected money is paid. */
export const blankCard = () => ({
  card_type: '',
  card_name: '',
  card_no: '',
  prov_id: '',
  area_id: '',
  bank_code: '',
  branch_name: '',
  branch_code: '',
  ...blankCertificate(),
  mp: '',
})
export type Card = ReturnType<typeof blankCard>
export type ReturnedCard = Returned<Card & Record<'province_name' | 'city_name' | 'bank_name', string>>

/** A bank or one of its branches, as picked from a list. */
export interface PickedBank {
  name: string
  code: string
}

export interface PayeeDocument {
  file_type: string
  file_name?: Maybe<string>
  show_url?: Maybe<string>
}

export interface PayeeAccount extends Returned<Holder> {
  id: Id
  /** "0" in review, "1" approved, "2" refused. */
  status: Code
  refuse_content?: Maybe<string>
  /** The id at the payment service, set by the first approval. */
  huifu_id?: Maybe<Id>
  reg_province_name?: Maybe<string>
  reg_city_name?: Maybe<string>
  reg_district_name?: Maybe<string>
  card?: Maybe<ReturnedCard>
  file_list?: Maybe<PayeeDocument[]>
}

export const isPerson = ({ customer_type }: Pick<PayeeAccount, 'customer_type'>) => isSame(customer_type, 1)

export const payeeName = (account: PayeeAccount) =>
  textOf(isPerson(account) ? account.name : account.reg_name)

export const validities = [
  { label: '非长期有效', value: '0' },
  { label: '长期有效', value: '1' },
]

export const cardTypes = [
  { label: '对公', value: '0' },
  { label: '对私', value: '1' },
  { label: '对私非法人', value: '2' },
]

export const withHyphens = (date: unknown) => textOf(date).replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3')
