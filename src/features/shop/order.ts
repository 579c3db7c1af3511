import { stateIn, type StateTable } from '@/ui/tone'
import { rowsOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { Regions } from './address'

export interface OrderLine {
  goods_id?: Maybe<Id>
  goods_name?: Maybe<string>
  goods_price?: Figure
  goods_num?: Figure
  /** `attr` is the combination that was bought. */
  goods_info?: Maybe<{
    picture?: Maybe<string>
    attr?: Maybe<{ picture?: Maybe<string>; suk?: Maybe<Code> }>
  }>
}

export interface ShopOrderRecord {
  id: Id
  order_sn?: Maybe<Code>
  status?: Maybe<Code>
  /** Only sent in the list. */
  status_msg?: Maybe<string>
  total_price?: Figure
  goods_list?: Maybe<OrderLine[]>
}

export interface ShopOrderDetail extends ShopOrderRecord, Regions {
  username?: Maybe<string>
  user_mobile?: Maybe<Code>
  user_address?: Maybe<string>
  add_time?: Maybe<string>
  pay_time?: Maybe<string>
  pay_type?: Maybe<string>
  express_name?: Maybe<string>
  express_code?: Maybe<Code>
  ship_time?: Maybe<string>
  finish_time?: Maybe<string>
}

const states: StateTable = {
  0: { text: '待支付', tone: 'warning' },
  1: { text: '待发货', tone: 'brand' },
  2: { text: '待收货', tone: 'brand' },
  3: { text: '已收货', tone: 'success' },
  4: { text: '已完成', tone: 'default' },
}
export const stateOf = ({ status }: ShopOrderRecord) => stateIn(states, status)

export const payMethods: Record<string, string> = { balance: '余额', wechat: '微信', alipay: '支付宝' }

/** The query of the page that pays an order. */
export const paymentQuery = ({ id, total_price, order_sn, goods_list }: ShopOrderRecord) => ({
  order_id: id,
  total_price,
  masterOrderSn: order_sn,
  goods_ids: rowsOf(goods_list).map(({ goods_id }) => goods_id),
})
