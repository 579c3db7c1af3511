import type { StateTable } from '@/ui/tone'
import type { Code, Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** One stay of a vehicle in a lot. */
export interface EntryExitRecord {
  id: Id
  plate_number?: Maybe<string>
  vehicle_type?: Maybe<Code>
  status?: Maybe<Code>
  enter_time?: Maybe<string>
  enter_aisle_name?: Maybe<string>
  enter_picture?: Maybe<string>
  output_time?: Maybe<string>
  output_aisle_name?: Maybe<string>
  output_picture?: Maybe<string>
  output_type?: Maybe<Code>
  output_msg?: Maybe<string>
  pay_status?: Maybe<Code>
  pay_money?: Figure
  pay_time?: Maybe<string>
  format_parking_time?: Maybe<string>
  remark?: Maybe<string>
}

export interface ParkingPayLogEntry {
  pay_order_no?: Maybe<string>
  order_amount?: Figure
  pay_scene?: Maybe<Code>
  status?: Maybe<Code>
  pay_time?: Maybe<string>
  fail_desc?: Maybe<string>
  remark?: Maybe<string>
}

export const hasLeft = ({ status }: EntryExitRecord) => isSame(status, 2)
export const isPaid = ({ pay_status }: EntryExitRecord) => isSame(pay_status, 1)

export const vehicleTypes = [
  { value: 1, label: '临时车' },
  { value: 2, label: '月租车' },
  { value: 3, label: '储值车' },
  { value: 4, label: '免费车' },
]

export const stayStates: StateTable = {
  1: { text: '在场', tone: 'brand' },
  2: { text: '出场', tone: 'default' },
}

export const exitStates: StateTable = {
  1: { text: '正常出场', tone: 'success' },
  2: { text: '人工出场', tone: 'warning' },
  3: { text: '异常出场', tone: 'danger' },
}

export const feeStates: StateTable = {
  1: { text: '已支付', tone: 'success' },
  2: { text: '未支付', tone: 'warning' },
}

export const paymentStates: StateTable = {
  0: { text: '待支付', tone: 'warning' },
  1: { text: '支付成功', tone: 'success' },
  '-1': { text: '支付失败', tone: 'danger' },
}

export const payScenes = [
  { value: 1, label: '提前缴费' },
  { value: 2, label: '出口缴费' },
]
