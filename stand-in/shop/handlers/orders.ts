import { done, findOrRefuse, matches, pageOf, refuse, type Call, type Handlers } from '../../call'
import { isQuantity } from '../../checks'
import { money } from '../../money'
import { finishPayment } from '../../payment/payments'
import { remove, type World } from '../../world'
import { ownAddress, regionsOf } from '../addresses'
import { checkMethod, checkout } from '../checkout'
import { markPaid, placeOrder, takeStock, totalOf } from '../orders'
import type { Order } from '../records'

const states = ['待支付', '待发货', '待收货', '已收货', '已完成']

const ownOrders = ({ world, user }: Call) => world.shopOrders.filter(({ user_id }) => user_id === user.id)
const ownOrder = (call: Call) => findOrRefuse(ownOrders(call), call.id, '订单')

function orderRow(world: World, order: Order) {
  const { id, order_sn, status, goods_id, goods_num, goods_price, suk } = order
  const { goods_name, picture, goods_attr } = findOrRefuse(world.goods, goods_id)
  const goods_info = { picture, attr: suk ? { suk, picture: goods_attr?.value[suk]?.picture } : null }
  const goods_list = [{ goods_id, goods_name, goods_price, goods_num, goods_info }]
  return { id, order_sn, status, total_price: money(totalOf(order)), goods_list }
}

function checkPayer({ user, data }: Call) {
  checkMethod(data.pay_type)
  if (user.pay_password && data.pay_password !== user.pay_password) refuse('支付密码错误')
}

/** Ends the payments that were started for an order, so that they can't be completed any more. */
function closePayments({ payments }: World, order: Order) {
  for (const id of order.payment_ids.splice(0)) finishPayment(findOrRefuse(payments, id), false)
}

function pay({ world, data }: Call, order: Order) {
  const payment = checkout(world, `商城订单 ${order.order_sn}`, totalOf(order), (isFromBalance) => {
    markPaid(order, isFromBalance ? 'balance' : data.pay_type)
    closePayments(world, order)
  })
  if ('pay_info' in payment) order.payment_ids.push(payment.pay_info.pay_log_id)
  return payment
}

export const orders: Handlers<'shop'> = {
  purchaseCommitOrder(call) {
    const { address_id, goods_id, goods_num, attr_suk = '' } = call.data
    checkPayer(call)
    if (!isQuantity(goods_num)) refuse('购买数量不正确')
    return pay(
      call,
      placeOrder(call.world, ownAddress(call, address_id), goods_id, attr_suk, Number(goods_num)),
    )
  },

  orderPay(call) {
    const order = ownOrder(call)
    if (order.status !== 0) refuse('订单已支付')
    checkPayer(call)
    return pay(call, order)
  },

  OrderList(call) {
    const found = ownOrders(call).filter(({ status }) => matches(call.data.status, status))
    return pageOf(
      found.reverse().map((order) => ({ ...orderRow(call.world, order), status_msg: states[order.status] })),
      call.data,
    )
  },

  OrderDetail(call) {
    const order = ownOrder(call)
    const { username, mobile: user_mobile, address: user_address } = order.receiver
    const receiver = { username, user_mobile, user_address, ...regionsOf(order.receiver) }
    return { ...orderRow(call.world, order), ...receiver, ...order.history }
  },

  confirmOrder(call) {
    const order = ownOrder(call)
    if (order.status !== 2) refuse('该订单不是待收货状态')
    order.status = 3
    return done('确认成功')
  },

  delOrder(call) {
    const { world } = call
    const order = ownOrder(call)
    if (order.status !== 0 && order.status !== 3) refuse('该订单不可删除')
    if (order.status === 0) takeStock(findOrRefuse(world.goods, order.goods_id), order.suk, -order.goods_num)
    closePayments(world, order)
    remove(world.shopOrders, (one) => one === order)
    return done('操作成功')
  },
}
