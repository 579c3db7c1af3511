/** Lists that are the same for everybody. */
const choices = (labels: string[]) => labels.map((label, index) => ({ label, value: index + 1 }))

export const propertyTypes = choices(['公寓', '住宅小区', '民宿小院', '写字楼', '商铺', '厂房'])

export const directions = choices(['南', '北', '东', '西', '东南', '西南', '东北', '西北', '南北通透'])

export const facilities = [
  ['床', 'bed'],
  ['衣柜', 'wardrobe'],
  ['书桌', 'desk'],
  ['沙发', 'sofa'],
  ['空调', 'aircon'],
  ['洗衣机', 'washer'],
  ['冰箱', 'fridge'],
  ['热水器', 'heater'],
  ['电视', 'tv'],
  ['宽带', 'wifi'],
  ['燃气灶', 'stove'],
  ['独立卫浴', 'shower'],
].map(([name = '', icon], index) => ({ id: index + 1, name, picture: `/api/files/facility-${icon}.svg` }))

export const feedbackTypes = ['功能建议', '系统问题', '账单与支付', '智能设备', '其他'].map(
  (name, index) => ({
    name,
    value: String(index + 1),
  }),
)

export const repairItems = choices(['水电维修', '管道疏通', '门窗门锁', '家电维修', '网络宽带', '其他'])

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
