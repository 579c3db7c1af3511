import { reactive } from 'vue'
import { openAddress } from '@/device/links'
import { isPhone } from '@/device/platform'
import { announce, loading, toast, useLater } from '@/framework'
import { $api } from '@/services/api'
import { $config } from '@/services/config'
import { $https, type ApiReply } from '@/services/https'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** What the service answers to a new payment. */
export interface Payment {
  /** 2: paid already. */
  pay_status?: number | string
  msg?: string
  /** The channel that carries the payment: citic or huifu. */
  pay_type?: string
  pay_info?: { pay_log_id?: Id; scheme_url?: string }
}

interface Options {
  /** What is paid, as the messages call it: 账单, 预存, 订单. */
  word: string
  /** Milliseconds until the way on: when an answer says paid at once, and after a check. */
  delays: [atOnce: number, checked: number]
  /** Events that go with the way on. */
  events?: string[]
  then: () => void
}

/** Opens the app that takes the money. Such links have schemes of their own; none may run anything in this app. */
function openPayingApp(url: string) {
  if (!/^\s*(javascript|data|file|blob|content|intent|about):/i.test(url)) openAddress(url)
}

/**
 * Online payment, the same on every page that pays: the service creates it, the money moves outside the app, and the
 * user says when it is done. `PaymentPopup` shows it.
 */
export function usePayment({ word, delays, events = [], then }: Options) {
  const later = useLater()
  let payment_id: Id = ''

  const payment = reactive({
    isOpen: false,
    /** The web page that takes the money, for a QR code; empty while a payment app has taken over. */
    address: '',
    /** From the tap until the user may pay again; a paid one never is. */
    busy: false,

    /** Creates a payment and leads the user to where it is made. */
    async pay(method: string, create: () => Promise<ApiReply<Payment>>, success?: string) {
      if (payment.busy) return
      payment.busy = true
      loading.show()
      let isPaid = false
      try {
        const { code, msg, data } = await create()
        isPaid = code === 200 && isSame(data?.pay_status, 2)
        if (isPaid) {
          toast(success ?? data.msg ?? msg, { icon: 'success' })
          finish(delays[0])
        } else if (code === 200) {
          present(method, data ?? {})
        } else {
          toast(msg)
        }
      } finally {
        loading.hide()
        payment.busy = isPaid
      }
    },

    /** Asks whether the money has arrived. */
    async check() {
      const path = $api.tenantlink.checkPayStatus(payment_id)
      const { code, msg, data } = await $https.get<{ status: number | string }>(path)
      if (code !== 200) return toast(msg)
      if (isSame(data.status, 1)) return toast(`${word}待支付`)
      if (isSame(data.status, 2)) {
        Object.assign(payment, { isOpen: false, busy: true })
        toast(`${word}支付成功,1s后跳转`)
        finish(delays[1])
      } else if (isSame(data.status, 3)) {
        payment.isOpen = false
        toast(`${word}支付失败,请再次支付!`)
      }
    },
  })

  const finish = (delay: number) => later(delay, then, () => announce(events))

  function present(method: string, { pay_type, pay_info: { pay_log_id, scheme_url } = {} }: Payment) {
    if (!pay_log_id) return
    payment_id = pay_log_id
    const address = $config.ROOTPAZF + $api.tenantlink.wapPay(pay_log_id)
    if (method === 'alipay') {
      Object.assign(payment, { address, isOpen: true })
      // A browser would cover the code with a question; it has the page itself.
      if (isPhone)
        openPayingApp(
          `alipays://platformapi/startapp?saId=10000007&clientVersion=3.7.0.0718&qrcode=${address}`,
        )
    } else if (method === 'wechat' && pay_type === 'citic') {
      Object.assign(payment, { address, isOpen: true })
    } else if (method === 'wechat' && pay_type === 'huifu' && scheme_url) {
      payment.address = ''
      openPayingApp(scheme_url)
      later(3000, () => (payment.isOpen = true))
    }
  }
  return payment
}
