export const feedbackTypes = ['功能建议', '系统问题', '账单与支付', '智能设备', '其他'].map(
  (name, index) => ({
    name,
    value: String(index + 1),
  }),
)

export const site = {
  sitename: 'Domolia',
  logo: '/api/files/logo.svg',
  app_version: '3.2.01',
  domain: 'https://www.example.com/',
  copyright: 'Copyright © Domolia 版权所有',
  wechat_qrcode: '/api/files/qr-official.svg',
  wechat: 'domolia-service',
  service_tel: '400-000-0000',
  email: 'service@example.com',
}
