import { isNothing, isOn, type Maybe } from '@/values/answer'

/** The fields for the ways to pay. If one of them is filled, the settings have been saved before. */
const ways = {
  /** "huifu" or "citic"; empty when offline. */
  online_pay_method: 'huifu',
  wechat_account: '',
  wechat_pay_code: '',
  alipay_account: '',
  alipay_pay_code: '',
  bank_username: '',
  bank_name: '',
  bank_account: '',
}
const unset = {
  /** "1": tenants pay to the payee account. "0": they pay by themselves to the details given here. */
  is_online: '0',
  huifu_user_id: '',
  citic_user_id: '',
  ...ways,
}
export type CollectionSettings = typeof unset
type Stored = Maybe<Partial<Record<keyof CollectionSettings, unknown>>>

const fields = Object.keys(unset) as (keyof CollectionSettings)[]
const isFilled = (stored: Stored, field: keyof CollectionSettings) => !isNothing(stored?.[field])

export const hasCollection = (stored: Stored) =>
  fields.some((field) => field in ways && isFilled(stored, field))

/** The stored settings; missing ones keep the form's value. */
export function collectionForm(stored: Stored, current: CollectionSettings = unset) {
  const form = { ...current }
  for (const field of fields) if (isFilled(stored, field)) form[field] = String(stored![field])
  return form
}

/** The channel is sent for online payment only. */
export const collectionToSend = (form: CollectionSettings) => ({
  ...form,
  online_pay_method: isOn(form.is_online) ? form.online_pay_method : '',
})
