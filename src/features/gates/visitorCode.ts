import type { Tone } from '@/ui/tone'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** A code that opens a gate to a visitor. */
export interface VisitorQrCode {
  id: number
  name: string
  /** 1: for one visit, 2: for many. */
  qrcode_type: Id
  /** 1 valid, 2 expired, -1 void. */
  status: Id
  start_time: string
  end_time: string
  use_num: Id
  use_time: string
  invalid_msg: string
}

export type VisitorCodeForm = Pick<VisitorQrCode, 'name' | 'qrcode_type' | 'start_time' | 'end_time'>

export const visitorCodeTypes = [
  { value: 1, label: '临时一次', short: '临时' },
  { value: 2, label: '长期有效', short: '长期' },
]

const states: { value: number; label: string; text: string; tone?: Tone }[] = [
  { value: 1, label: '有效期内', text: '有效', tone: 'paid' },
  { value: 2, label: '已失效', text: '已失效', tone: 'overdue' },
  { value: -1, label: '已作废', text: '已作废' },
]

export const visitorCodeFilters = {
  status: [{ value: '', label: '全部状态' }, ...states],
  qrcode_type: [{ value: '', label: '全部类型' }, ...visitorCodeTypes],
}

export const visitorCodeState = ({ status }: VisitorQrCode) =>
  states.find(({ value }) => isSame(value, status))
export const visitorCodeType = ({ qrcode_type }: VisitorQrCode) =>
  visitorCodeTypes.find(({ value }) => isSame(value, qrcode_type))

/** What a form starts with: a stored code, or none. */
export const visitorCodeForm = (code?: VisitorQrCode): VisitorCodeForm => ({
  name: code?.name || '',
  qrcode_type: code?.qrcode_type || 2,
  start_time: code?.start_time || '',
  end_time: code?.end_time || '',
})
