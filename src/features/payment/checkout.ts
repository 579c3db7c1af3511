import { isPhone } from '@/device/platform'
import { $api } from '@/services/api'
import { $config } from '@/services/config'
import { resolveLink } from '@/services/links'
import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** What the service answers to a new payment. */
export interface Payment {
  /** 2: paid already, or an offline payment was accepted. */
  pay_status?: Maybe<Code>
  msg?: Maybe<string>
  /** The channel that carries the payment: citic or huifu. */
  pay_type?: Maybe<string>
  pay_info?: Maybe<{ pay_log_id?: Maybe<Id>; scheme_url?: Maybe<string> }>
}

/** Where a payment is made: on a web page, shown as a QR code, or in the app that a link opens, or both. */
export interface Checkout {
  id: Id
  pageUrl?: string
  appLink?: string
}

const ALIPAY = 'alipays://platformapi/startapp?saId=10000007&clientVersion=3.7.0.0718&qrcode='

/** Undefined if the app can't open the payment, for instance an offline one. */
export function checkoutOf(method: string, payment: Maybe<Payment>): Checkout | undefined {
  const id = payment?.pay_info?.pay_log_id
  if (!id) return
  const pageUrl = $config.ROOTPAZF + $api.tenantlink.wapPay(id)
  // No link in a browser: the question whether to open the app would cover the QR code.
  if (method === 'alipay') return { id, pageUrl, appLink: isPhone ? ALIPAY + pageUrl : undefined }
  if (method !== 'wechat') return
  if (payment.pay_type === 'citic') return { id, pageUrl }
  const appLink = resolveLink(payment.pay_info?.scheme_url, 'apps')?.url?.href
  if (payment.pay_type === 'huifu' && appLink) return { id, appLink }
}
