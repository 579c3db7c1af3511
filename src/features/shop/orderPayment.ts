import { reactive } from 'vue'
import { useHasPassword } from '@/features/account/hasPassword'
import { usePayment } from '@/features/payment/payment'
import { replacePage } from '@/framework'
import { firstMissing } from '@/values/input'

/** The reply to a new order has no id, so its first payment is identified by the article. */
export const goodsDebt = (goodsId: unknown) => `goods ${goodsId}`

/** How the buyer pays for a shop order; `<OrderPaymentFields>` shows it. */
export function useOrderPayment({ debts }: { debts: string[] }) {
  const form = reactive({ pay_type: '', pay_password: '' })
  const isPasswordRequired = useHasPassword('is_set_pay_password')
  const payment = usePayment({
    subject: '订单',
    delays: [1000, 1000],
    events: ['orderChanged'],
    debts,
    // The earlier payment may belong to another order of the same article, so show all orders.
    onPaid: (wasEarlier) => replacePage('pages/shopbox/order/orderlist', wasEarlier ? {} : { type: 1 }),
  })
  const check = () =>
    firstMissing(
      [form.pay_type, '请选择支付方式'],
      [!isPasswordRequired.value || form.pay_password, '请输入支付密码'],
    )
  return { form, isPasswordRequired, payment, check }
}
