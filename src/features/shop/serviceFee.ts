import type { StateTable } from '@/ui/tone'
import type { Code, Figure, Maybe } from '@/values/answer'
import { formatSeconds } from '@/values/date'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** A bill for the data traffic of a landlord's devices. */
export interface ServiceFeeBill {
  id: Id
  amount?: Figure
  remark?: Maybe<string>
  order_sn?: Maybe<string>
  property_name?: Maybe<string>
  status?: Maybe<Code>
}

export type UnpaidFee = Pick<ServiceFeeBill, 'id' | 'amount' | 'remark'>

/** A bill with its items: the properties, for each the kinds of devices, and for each kind the devices. */
export interface ServiceFeeDetail {
  amount?: Figure
  remark?: Maybe<string>
  detail?: Maybe<{ property_name?: Maybe<string>; amount?: Figure; detail?: Maybe<BilledKind[]> }[]>
}

export interface BilledKind {
  device_type_title?: Maybe<string>
  num?: Figure
  /** The price of one device for a year. */
  price?: Figure
  amount?: Figure
  detail?: Maybe<BilledDevice[]>
}

export interface BilledDevice {
  meterInfo?: Maybe<{ device_name?: Maybe<string>; device_no?: Maybe<Code> }>
  remark?: Maybe<string>
  year_price?: Figure
  amount?: Figure
  /** Unix times in seconds; 0 when not set. */
  start_time?: Maybe<Code>
  end_time?: Maybe<Code>
}

export const feeStates: StateTable = {
  0: { text: '待支付', tone: 'warning' },
  1: { text: '已支付', tone: 'success' },
  '-1': { text: '已失效', tone: 'default' },
}

export const isUnpaid = (status: Maybe<Code>) => isSame(status, 0)

const monthOf = (time: Maybe<Code>) => formatSeconds('yyyy年-MM月', time)

export const periodOf = ({ start_time, end_time }: BilledDevice) =>
  `${monthOf(start_time)} - ${monthOf(end_time)}`
