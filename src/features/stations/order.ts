import { stateIn, type StateTable } from '@/ui/tone'
import type { Code, Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { PilesInfo } from './station'

export interface ChargingOrder {
  id: Id
  order_no?: Maybe<string>
  status: Code
  add_time?: Maybe<string>
  pilesInfo?: PilesInfo
  port_no?: Maybe<Code>
  start_time?: Maybe<string>
  end_time?: Maybe<string>
  /** Seconds. */
  actual_time?: Figure
  /** kWh. */
  actual_power?: Figure
  end_remark?: Maybe<string>
  pay_type?: Maybe<string>
  /** Paid in advance. The unused part is refunded as `refund_price`. */
  pay_price?: Figure
  refund_price?: Figure
  actual_amount?: Figure
}

const states: StateTable = {
  0: { text: '未支付', tone: 'warning' },
  1: { text: '付款未充电', tone: 'warning' },
  2: { text: '充电中', tone: 'brand' },
  3: { text: '正常充电结束', tone: 'success' },
  4: { text: '异常结束', tone: 'danger' },
  5: { text: '叠加结束', tone: 'success' },
  '-1': { text: '已取消', tone: 'default' },
}
export const orderState = ({ status }: ChargingOrder) => stateIn(states, status)
