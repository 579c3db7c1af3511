// How a property collects the payments of its tenants.
import { isNothing, isOn, type Maybe } from '@/values/answer'

/** The fields for the payment methods. If one of them is filled, the settings have been saved before. */
const methodFields = {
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
const blankSettings = {
  /** "1": tenants pay to the payee account. "0": they pay by themselves to the details given here. */
  is_online: '0',
  huifu_user_id: '',
  citic_user_id: '',
  ...methodFields,
}
export type CollectionSettings = typeof blankSettings
type Stored = Maybe<Partial<Record<keyof CollectionSettings, unknown>>>

const fields = Object.keys(blankSettings) as (keyof CollectionSettings)[]
const isFilled = (stored: Stored, field: keyof CollectionSettings) => !isNothing(stored?.[field])

export const hasSavedSettings = (stored: Stored) =>
  fields.some((field) => field in methodFields && isFilled(stored, field))

/** The stored settings; missing ones keep the form's value. */
export function collectionForm(stored: Stored, current: CollectionSettings = blankSettings) {
  const form = { ...current }
  for (const field of fields) if (isFilled(stored, field)) form[field] = String(stored![field])
  return form
}

/** The channel is sent for online payment only. */
export const collectionToSend = (form: CollectionSettings) => ({
  ...form,
  online_pay_method: isOn(form.is_online) ? form.online_pay_method : '',
})
