import type { StateTable } from '@/ui/tone'
import { textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** A discount on the fee of one stay. The service calls it a ticket. */
export interface CouponRecord {
  id: Id
  ticket_name?: Maybe<string>
  ticket_type?: Maybe<Code>
  ticket_value?: Figure
  /** What a merchant pays for one coupon. */
  price?: Figure
  qrcode_type?: Maybe<Code>
  /** 1: only between the two times of day. */
  limit_time_status?: Maybe<Code>
  limit_time_start?: Maybe<string>
  limit_time_end?: Maybe<string>
  /** Minutes that a car may stay after using the coupon; 0 is no limit. */
  allow_time?: Figure
  /** The most minutes taken off one stay; 0 is no limit. */
  allow_limit_time?: Figure
  parking_name?: Maybe<string>
  add_time?: Maybe<string>
}

/** One copy of a coupon, handed to a driver as a QR code. */
export interface CouponGrantRecord {
  id: Id
  coupon_no?: Maybe<Code>
  ticket?: Maybe<{ ticket_type?: Maybe<Code> }>
  /** The merchant's account that has issued it. */
  merAdminInfo?: Maybe<{ username?: Maybe<string> }>
  send_type?: Maybe<Code>
  status?: Maybe<Code>
  add_time?: Maybe<string>
  plate_number?: Maybe<string>
  use_time?: Maybe<string>
  invalid_msg?: Maybe<string>
  invalid_time?: Maybe<string>
  codeLinkUrl?: Maybe<string>
}

/** Types without a unit waive the whole fee and have no value. */
const couponTypes: Record<string, { name: string; unit?: string }> = {
  1: { name: '减金额', unit: '元' },
  2: { name: '减时长', unit: '分钟' },
  3: { name: '百分比', unit: '%' },
  4: { name: '全免券' },
  5: { name: '全额免' },
}

export const offeredCouponTypes = [
  { value: '1', label: '减金额' },
  { value: '2', label: '减时长' },
  { value: '3', label: '百分比' },
  { value: '4', label: '全免劵' },
]

type Typed = Maybe<Pick<CouponRecord, 'ticket_type'>>

export const couponType = (coupon: Typed) => couponTypes[textOf(coupon?.ticket_type)]
export const waivesAll = (coupon: Typed) => !!couponType(coupon) && !couponType(coupon)?.unit
export const takesMinutes = (coupon: Typed) => isSame(coupon?.ticket_type, 2)

export function couponValue(coupon: CouponRecord) {
  const unit = couponType(coupon)?.unit
  return unit ? textOf(coupon.ticket_value, '0.00') + unit : waivesAll(coupon) ? '全免' : ''
}

/** The hours in which a coupon may be used. */
export function couponHours({ limit_time_status, limit_time_start, limit_time_end }: CouponRecord) {
  if (isSame(limit_time_status, 0)) return '不限制'
  if (!isSame(limit_time_status, 1)) return ''
  return (textOf(limit_time_start) && `${limit_time_start}-`) + textOf(limit_time_end)
}

export const qrcodeTypes = [
  { value: '1', label: '动态二维码' },
  { value: '2', label: '固定二维码' },
]

export const grantStates: StateTable = {
  0: { text: '待使用', tone: 'brand' },
  1: { text: '已使用', tone: 'default' },
  2: { text: '已失效', tone: 'default' },
}

export const sendTypes = [
  { value: 1, label: '管理员发放' },
  { value: 2, label: '用户自己领取' },
]
