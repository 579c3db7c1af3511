/** The parameters of one payment, signed by the service. */
export interface WechatPayment {
  timeStamp: string
  nonceStr: string
  package: string
  signType: string
  paySign: string
}

interface Runtime {
  login(options: { success: (result: { code?: string }) => void; fail: () => void }): void
  requestPayment(options: WechatPayment & { success: () => void; fail: () => void }): void
}

/** Only pages inside WeChat have this object. */
const runtime = () => (window as { wx?: unknown }).wx as Runtime

export const hasWechatPay = () => typeof runtime()?.requestPayment === 'function'

/** A code by which the service learns who the user is in WeChat. */
export const wechatLogin = () =>
  new Promise<string | undefined>((resolve) =>
    runtime().login({ success: ({ code }) => resolve(code), fail: () => resolve(undefined) }),
  )

/** Whether the user has paid. */
export const payWithWechat = (payment: WechatPayment) =>
  new Promise<boolean>((resolve) =>
    runtime().requestPayment({ ...payment, success: () => resolve(true), fail: () => resolve(false) }),
  )
