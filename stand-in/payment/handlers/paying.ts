import { findOrRefuse, refuse, type Handlers } from '../../call'

export const paying: Handlers<'tenantlink'> = {
  checkPayStatus({ world, id }) {
    return { status: findOrRefuse(world.payments, id, '支付单').status }
  },

  wxlogin({ data }) {
    if (!data.code) refuse('登录失败')
    return { openid: `openid-${data.code}` }
  },

  submitPay({ world, id, data }) {
    const payment = findOrRefuse(world.payments, id, '支付单')
    if (!data.openid) refuse('请先登录微信')
    const timeStamp = String(Math.floor(Date.now() / 1000))
    const pay_info = {
      timeStamp,
      nonceStr: payment.id,
      package: 'prepay_id=1',
      signType: 'RSA',
      paySign: 'x',
    }
    return { pay_info }
  },
}
