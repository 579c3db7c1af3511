// The data of the three steps of an application: initial values, checks, and what is sent.
import { fillForm, joined, recordOf, rowsOf, textOf, type Maybe } from '@/values/answer'
import { isBlank } from '@/values/input'
import {
  blankCard,
  blankEnterprise,
  blankHolder,
  blankPerson,
  isPerson,
  type Card,
  type Holder,
  type PayeeAccount,
} from './payee'

type Validity<P extends string> = Record<`${P}_${'validity_type' | 'begin_date' | 'end_date'}`, string>

/** An unlimited certificate ("1") has no end date; any other type is sent as "0". */
function settleValidity<P extends string>(record: Validity<P>, prefix: P) {
  if (record[`${prefix}_validity_type`] === '1') record[`${prefix}_end_date`] = ''
  else record[`${prefix}_validity_type`] = '0'
}

/** All fields as text, since the service returns some of them as numbers. */
const inText = (answer: Maybe<object>) =>
  Object.fromEntries(Object.entries(answer ?? {}).map(([field, value]) => [field, textOf(value)]))

const neededDates = <P extends string>(record: Validity<P>, prefix: P) => [
  record[`${prefix}_begin_date`],
  ...(record[`${prefix}_validity_type`] === '0' ? [record[`${prefix}_end_date`]] : []),
]

export function holderOf(account: PayeeAccount): Holder {
  const answer = inText(account)
  const holder = {
    ...blankHolder(),
    ...fillForm({ customer_type: '2', remark: '' }, answer),
    ...fillForm(isPerson(account) ? blankPerson() : blankEnterprise(), answer),
  }
  settleValidity(holder, 'cert')
  settleValidity(holder, 'license')
  settleValidity(holder, 'legal_cert')
  return holder
}

export function isHolderComplete(holder: Holder) {
  const needed = isPerson(holder)
    ? [holder.name, holder.cert_no, ...neededDates(holder, 'cert'), holder.mobile_no]
    : [
        holder.reg_name,
        holder.short_name,
        holder.license_code,
        ...neededDates(holder, 'license'),
        holder.reg_prov_id,
        holder.reg_detail,
        holder.legal_name,
        holder.legal_cert_no,
        ...neededDates(holder, 'legal_cert'),
        holder.contact_name,
        holder.contact_mobile,
      ]
  return ![holder.remark, ...needed].some(isBlank)
}

/** The card, with the names that the form shows for its codes. */
export type CardForm = Card & { bank_name: string; place: string }

export const blankCardForm = (): CardForm => ({ ...blankCard(), bank_name: '', place: '' })

/** A new card is assumed to belong to the person or the legal representative. */
export function newCardFor(holder: Holder): CardForm {
  const prefix = isPerson(holder) ? 'cert' : 'legal_cert'
  return {
    ...blankCardForm(),
    ...(isPerson(holder)
      ? { card_type: '1', card_name: holder.name, mp: holder.mobile_no }
      : { card_type: '0', card_name: holder.legal_name }),
    cert_type: holder[`${prefix}_type`],
    cert_no: holder[`${prefix}_no`],
    cert_validity_type: holder[`${prefix}_validity_type`],
    cert_begin_date: holder[`${prefix}_begin_date`],
    cert_end_date: holder[`${prefix}_end_date`],
  }
}

export function cardOf(account: PayeeAccount): CardForm {
  const card = recordOf(account.card)
  const form = {
    ...fillForm(blankCardForm(), inText(card)),
    place: joined('', card?.province_name, card?.city_name),
  }
  // Older applications have stored the placeholder as the branch name.
  if (!form.branch_code && form.branch_name === '请选择开户银行支行') form.branch_name = ''
  settleValidity(form, 'cert')
  return form
}

export const isCardComplete = (card: Card) =>
  ![
    card.card_name,
    card.card_no,
    card.prov_id,
    card.bank_code,
    card.mp,
    card.cert_no,
    ...neededDates(card, 'cert'),
  ].some(isBlank)

export function cardToSend(form: CardForm): Card {
  const card = fillForm(blankCard(), form)
  settleValidity(card, 'cert')
  return card
}

/** The labels of the photos, by the payment service's codes. */
export const documents = {
  F28: '上传身份证正面',
  F29: '上传身份证反面',
  F13: '银行卡正面',
  F14: '银行卡反面',
  F07: '营业执照',
  F09: '合作协议照片',
}
export type Photos = Record<keyof typeof documents, string>

export function photosOf(account?: PayeeAccount) {
  const photoOf = (code: string) => rowsOf(account?.file_list).find(({ file_type }) => file_type === code)
  return Object.fromEntries(
    Object.keys(documents).map((code) => [code, textOf(photoOf(code)?.show_url)]),
  ) as Photos
}
