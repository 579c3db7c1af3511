import { add, type World } from '../world'

/** What the first landlord has besides the properties: payee accounts, staff, service fees, stickers on the meters. */
export function addLandlord(world: World) {
  const [landlord, staff] = world.users
  const [lakeside, youth, courtyard, bookshop] = world.properties
  if (!landlord || !staff || !lakeside || !youth || !courtyard || !bookshop) return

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

  add(world, world.grants, {
    owner_id: landlord.id,
    user_id: staff.id,
    rules: [lakeside, youth].map(({ id }) => ({ property_id: id, rule_id: [] })),
  })

  for (const { owner_id, name } of [lakeside, bookshop]) {
    add(world, world.serviceBills, {
      user_id: owner_id,
      order_sn: `FW${world.lastId}`,
      property_name: name,
      remark: '智能设备流量费',
      amount: '360.00',
      status: owner_id === landlord.id ? '1' : '0',
    })
  }

  const prepaid = world.meters.filter(({ property_id, room_id }) => property_id === courtyard.id && room_id)
  const electric = prepaid.find(({ kind }) => kind === 'electric')
  const water = prepaid.find(({ kind }) => kind === 'water')
  if (electric) electric.device_no = '120000001001'
  world.deviceCodes.push(
    { code: 'DM1001', device_type: '1', valid: true, meter_id: electric?.id },
    { code: 'DM1002', device_type: '2', valid: true, meter_id: water?.id },
    { code: 'DM2001', device_type: '1', valid: true },
    { code: 'DM2002', device_type: '2', valid: true },
    { code: 'DM0000', device_type: '1', valid: false },
  )
}
