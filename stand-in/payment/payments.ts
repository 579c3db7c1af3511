import { randomUUID } from 'node:crypto'
import { money } from '../money'
import type { World } from '../world'
import type { Payment } from './records'

/** The path of the payment page, which opens outside the app. */
export const PAYMENT_PATH = '/pay/wapPay/'

/** Starts an online payment. With huifu the app opens a payment app, which is replaced by the payment page here. */
export function startPayment(
  { payments }: World,
  title: string,
  amount: number,
  onPaid: () => void,
  pay_type = 'citic',
) {
  const id = randomUUID()
  payments.push({ id, title, amount: money(amount), status: 1, onPaid })
  const scheme_url = pay_type === 'huifu' ? PAYMENT_PATH + id : undefined
  return { pay_status: 1, pay_type, pay_info: { pay_log_id: id, scheme_url } }
}

export function finishPayment(payment: Payment, isPaid: boolean) {
  if (payment.status !== 1) return
  payment.status = isPaid ? 2 : 3
  if (isPaid) payment.onPaid()
}

const escape = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`)

const payForm = `<form method="post">
  <button formaction="?paid=1" class="pay">支付</button>
  <button formaction="?paid=0">支付失败</button>
</form>`
const outcomes = { 1: payForm, 2: '<p>支付成功，请返回APP确认</p>', 3: '<p>支付失败，请返回APP重新支付</p>' }

export const paymentPage = (payment: Payment | undefined) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>收银台</title>
<style>
  body { margin: 0; padding: 15vh 24px; background: #f5f6fa; font: 16px/1.6 system-ui, sans-serif; text-align: center }
  h1 { margin: 8px 0 40px; font-size: 36px }
  button { display: block; width: 100%; max-width: 320px; height: 48px; margin: 12px auto; border: 0; border-radius: 10px; background: #fff; font: inherit }
  .pay { background: #17a06b; color: #fff }
</style>
${payment ? `<p>${escape(payment.title)}</p><h1>￥${payment.amount}</h1>${outcomes[payment.status]}` : '支付单不存在或已失效'}`
