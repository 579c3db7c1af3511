import { place } from '../../properties/regions'
import { add, type World } from '../../world'
import { applicationOf } from '../application'
import { banks } from '../catalogue'

const region = place('杭州市', '滨江区')
const file_list = { F28: '/api/files/idcard-front.svg', F29: '/api/files/idcard-back.svg' }

const idCard = (prefix: string) => ({
  [`${prefix}_type`]: '00',
  [`${prefix}_no`]: '330100199001010002',
  [`${prefix}_validity_type`]: '0',
  [`${prefix}_begin_date`]: '20200601',
  [`${prefix}_end_date`]: '20400601',
})

/** The first landlord's payee accounts, and how two of the properties collect their rent. */
export function addPayees(world: World) {
  const [landlord] = world.users
  const [lakeside, youth] = world.properties
  if (!landlord || !lakeside || !youth) return

  const { id: user_id, username, mobile } = landlord
  const inReview = { user_id, status: '0', refuse_content: '', huifu_id: '', submittedAt: 0 }
  const card = (card_type: string, card_no: string) => ({
    card_type,
    card_no,
    card_name: username,
    prov_id: region.province,
    area_id: region.city,
    bank_code: banks[0]!.bank_code,
    mp: mobile,
    ...idCard('cert'),
  })
  const enterprise = (reg_name: string, license_code: string) => ({
    customer_type: '2',
    reg_name,
    license_code,
    short_name: reg_name.slice(0, 4),
    license_validity_type: '1',
    license_begin_date: '20180312',
    reg_prov_id: region.province,
    reg_area_id: region.city,
    reg_district_id: region.district,
    reg_detail: '澄湖大道268号',
    legal_name: username,
    contact_name: username,
    contact_mobile: mobile,
    cert_type: '00',
    ...idCard('legal_cert'),
  })

  const payee = add(world, world.payees, {
    ...inReview,
    status: '1',
    huifu_id: '6666000100010001',
    ...applicationOf({
      ...enterprise('杭州澄湖物业服务部', '91330100MA00000002'),
      remark: '租金收款',
      card: card('0', '6200000000000000002'),
      file_list,
    }),
  })
  add(world, world.payees, {
    ...inReview,
    ...applicationOf({
      customer_type: '1',
      name: username,
      mobile_no: mobile,
      ...idCard('cert'),
      remark: '个人收款',
      card: card('1', '6200000000000000001'),
      file_list,
    }),
  })
  add(world, world.payees, {
    ...inReview,
    status: '2',
    refuse_content: '营业执照照片不清晰',
    ...applicationOf({
      ...enterprise('柳岸青年公寓管理部', '91330100MA00000004'),
      remark: '备用账户',
      card: card('0', '6200000000000000004'),
      file_list,
    }),
  })

  const offline = {
    citic_user_id: '',
    wechat_account: 'wangchengan-zufang',
    wechat_pay_code: '/api/files/qr-wechat.svg',
    alipay_account: landlord.mobile,
    alipay_pay_code: '/api/files/qr-alipay.svg',
    bank_username: landlord.username,
    bank_name: '示例银行杭州分行',
    bank_account: '6200000000000000000',
  }
  lakeside.collection = { ...offline, is_online: '1', online_pay_method: 'huifu', huifu_user_id: payee.id }
  youth.collection = { ...offline, is_online: '0', online_pay_method: '', huifu_user_id: '' }
}
