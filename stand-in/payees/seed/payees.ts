import { add, type World } from '../../world'

/** The first landlord's payee accounts, and how two of the properties collect their rent. */
export function addPayees(world: World) {
  const [landlord] = world.users
  const [lakeside, youth] = world.properties
  if (!landlord || !lakeside || !youth) return

  const company = { customer_type: '2', name: '', refuse_content: '', huifu_id: '' }
  const payee = add(world, world.payees, {
    ...company,
    user_id: landlord.id,
    reg_name: '杭州澄湖物业服务部',
    remark: '租金收款',
    status: '1',
    huifu_id: '6666000100010001',
  })
  add(world, world.payees, {
    ...company,
    user_id: landlord.id,
    customer_type: '1',
    name: landlord.username,
    reg_name: '',
    remark: '个人收款',
    status: '0',
  })
  add(world, world.payees, {
    ...company,
    user_id: landlord.id,
    reg_name: '柳岸青年公寓管理部',
    remark: '备用账户',
    status: '2',
    refuse_content: '营业执照照片不清晰',
  })

  const offline = {
    citic_user_id: '',
    wechat_account: 'wangjianguo-zufang',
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
