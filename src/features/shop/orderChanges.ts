import { $api } from '@/services/api'
import { $https } from '@/services/https'
import type { Id } from '@/values/id'

// Options of `submit` for the changes that a buyer makes to an order. The list and the detail page add what differs, such
// as `success` and `onFinished`.

/** The same request as for deleting: the service tells the two apart by the order's state. */
export const cancelOrderOptions = (id: Id) => ({
  ask: { text: '确定取消订单吗?', title: '温馨提示!', tone: 'danger' as const },
  async send() {
    const reply = await $https.delete($api.shop.delOrder(id))
    return reply.code === 200 ? reply : { ...reply, msg: '取消失败!' }
  },
})

export const receiveOrderOptions = (id: Id) => ({
  ask: { text: '确认已收货?' },
  send: () => $https.post($api.shop.confirmOrder(id)),
})

export const deleteOrderOptions = (id: Id) => ({
  ask: { text: '要删除订单吗?', title: '温馨提示!', tone: 'danger' as const },
  send: () => $https.delete($api.shop.delOrder(id)),
  success: '删除成功!',
})
