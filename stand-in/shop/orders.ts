import { findOrRefuse, refuse } from '../call'
import { now } from '../dates'
import { add, type World } from '../world'
import type { Address, Goods, Order } from './records'

export const totalOf = (order: Order) => order.goods_num * Number(order.goods_price)

/** Reduces the stock, or increases it if `count` is negative. */
export function takeStock(goods: Goods, suk: string, count: number) {
  const combination = goods.goods_attr?.value[suk]
  const item = goods.goods_attr || suk ? combination : goods
  if (!item || item.stock < count) refuse('库存不足')
  goods.stock -= count
  if (combination) combination.stock -= count
}

export function placeOrder(
  world: World,
  receiver: Address,
  goods_id: unknown,
  suk: string,
  goods_num: number,
) {
  const goods = findOrRefuse(world.goods, goods_id, '商品')
  takeStock(goods, suk, goods_num)
  const add_time = now()
  return add(world, world.shopOrders, {
    user_id: receiver.user_id,
    order_sn: `SC${add_time.slice(0, 10).replaceAll('-', '')}${world.lastId}`,
    status: 0,
    goods_id: goods.id,
    suk,
    goods_num,
    goods_price: goods.goods_attr?.value[suk]?.price ?? goods.goods_price,
    receiver: { ...receiver },
    payment_ids: [],
    history: { add_time },
  })
}

export function markPaid(order: Order, pay_type: string, pay_time = now()) {
  order.status = 1
  Object.assign(order.history, { pay_type, pay_time })
}

export function ship(order: Order, ship_time = now()) {
  order.status = 2
  Object.assign(order.history, { express_name: '邮政快递', express_code: `98801${order.id}2046`, ship_time })
}

export function complete(order: Order, finish_time = now()) {
  order.status = 4
  order.history.finish_time = finish_time
}

/** Simulates the shop's next day: paid orders are shipped, and received ones are completed. */
export function advanceOrders({ shopOrders }: World) {
  for (const order of shopOrders) {
    if (order.status === 1) ship(order)
    else if (order.status === 3) complete(order)
  }
}
