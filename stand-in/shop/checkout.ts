import { refuse } from '../call'
import { startPayment } from '../payment/payments'
import type { World } from '../world'

export function checkMethod(method: unknown) {
  if (method !== 'wechat' && method !== 'alipay') refuse('请选择支付方式')
  return method
}

/**
 * Starts a payment to the service itself. The amount decides how: below 30 yuan it is paid at once from the balance,
 * from 1000 yuan on through huifu, and otherwise through citic.
 */
export function checkout(
  world: World,
  title: string,
  amount: number,
  onPaid: (isFromBalance: boolean) => void,
) {
  if (amount >= 30)
    return startPayment(world, title, amount, () => onPaid(false), amount < 1000 ? 'citic' : 'huifu')
  onPaid(true)
  return { pay_status: 2, msg: '支付成功' }
}
