import type { Tone } from '@/ui/tone'
import { textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { findOption } from '@/values/option'

/** A QR code with which a visitor can open a gate. */
export interface VisitorQrCode {
  id: Id
  name?: Maybe<string>
  /** 1: for one visit, 2: for many. */
  qrcode_type?: Maybe<Code>
  /** 1 valid, 2 expired, -1 void. */
  status?: Maybe<Code>
  start_time?: Maybe<string>
  end_time?: Maybe<string>
  use_num?: Figure
  use_time?: Maybe<string>
  invalid_msg?: Maybe<string>
}

export type VisitorCodeForm = ReturnType<typeof visitorCodeForm>

export const visitorCodeTypes = [
  { value: 1, label: '临时一次', short: '临时' },
  { value: 2, label: '长期有效', short: '长期' },
]

const states: { value: number; label: string; short: string; tone?: Tone }[] = [
  { value: 1, label: '有效期内', short: '有效', tone: 'success' },
  { value: 2, label: '已失效', short: '已失效', tone: 'danger' },
  { value: -1, label: '已作废', short: '已作废' },
]

export const visitorCodeFilters = {
  status: [{ value: '', label: '全部状态' }, ...states],
  qrcode_type: [{ value: '', label: '全部类型' }, ...visitorCodeTypes],
}

export const visitorCodeState = ({ status }: VisitorQrCode) => findOption(states, status)
export const visitorCodeType = ({ qrcode_type }: VisitorQrCode) => findOption(visitorCodeTypes, qrcode_type)

/** The form data of a stored code, or the defaults for a new one. */
export const visitorCodeForm = (code?: VisitorQrCode) => ({
  name: textOf(code?.name),
  qrcode_type: code?.qrcode_type || 2,
  start_time: textOf(code?.start_time),
  end_time: textOf(code?.end_time),
})
