// How to open each screen with the initial data of the stand-in, and a text that it then shows. screens.test.ts checks
// them all, and oldest.test.ts does so in Chromium 83.
import { first, firstRow, landlord, newcomer, nobody, resident, type Query, type Screen } from './visit'

const ofProperty: Query = ({ property }) => ({ property_id: property.id })
const ofRoom: Query = ({ room }) => ({ property_id: room.property_id, room_id: room.id })

// ---- account ----

const account: Screen[] = [
  { route: 'pages/login/login', as: nobody, shows: '未注册或忘记密码' },
  { route: 'pages/login/accountlogin', as: nobody, shows: '请输入登录密码' },
  { route: 'pages/login/cellphonelogin', as: nobody, shows: '请输入手机验证码' },
  { route: 'pages/login/bindingmobile', as: resident, shows: '请输入手机验证码' },
  { route: 'pages/tenantbox/tenantnav', as: landlord, shows: '请选择您的身份' },
  { route: 'pages/index/myinfo', as: landlord, shows: '财务报表' },
  { route: 'pages/index/myinfo', as: resident, shows: '我的合同' },
  { route: 'pages/user/accountbd', as: landlord, shows: '13800000001' },
  { route: 'pages/user/closeaccount', as: landlord, shows: '为保障您的账号安全' },
  { route: 'pages/user/mobpsdbox/onandoffpassword', as: landlord, shows: '请确认通断密码' },
  { route: 'pages/user/mobpsdbox/paymentcode', as: landlord, shows: '请确认支付密码' },
  { route: 'pages/user/mobpsdbox/xgmobile', as: landlord, shows: '请输入手机号码' },
  { route: 'pages/user/mobpsdbox/xgpassword', as: landlord, shows: '请确认登录密码' },
  { route: 'pages/user/realname', as: newcomer, shows: '身份证' },
  { route: 'pages/user/set', as: landlord, shows: '退出当前账号' },
]

// ---- home ----

const home: Screen[] = [
  { route: 'pages/index/index', as: landlord, shows: '智能抄表升级' },
  { route: 'pages/index/index', as: resident, shows: 'A座-8层-806' },
  { route: 'pages/index/morenav', as: landlord, shows: '电表集中器' },
  { route: 'pages/index/placeholderindex', as: landlord, shows: '暂无数据' },
  {
    route: 'pages/glo_search_he/index',
    as: landlord,
    taps: [{ field: '关键字搜索', text: '李晓雯' }, { element: '.search-bar .link' }],
    shows: '住户信息：李晓雯',
  },
  {
    route: 'pages/index/ggao',
    as: landlord,
    query: ({ origin }) => ({ url: `${origin}/api/files/advert-0.svg` }),
    shows: '住得安心，管得省心',
  },
  { route: 'pages/tenantbox/myhousing', as: resident, shows: 'A座-8层-806' },
]

// ---- messages ----

const messages: Screen[] = [
  { route: 'pages/messagebox/message', as: landlord, shows: '合同消息' },
  {
    route: 'pages/messagebox/messagelist',
    as: landlord,
    query: ({ message }) => ({ message_type: message.message_type }),
    shows: '版本更新提醒',
  },
  {
    route: 'pages/messagebox/messagedata',
    as: landlord,
    query: ({ message }) => ({ message_id: message.id }),
    shows: '新版本优化了',
  },
]

// ---- support ----

const support: Screen[] = [
  { route: 'pages/servicebox/index', as: landlord, shows: '忘记登录密码怎么办' },
  { route: 'pages/user/aboutus', as: landlord, shows: 'www.example.com' },
  { route: 'pages/user/branch_he/branchlist', as: landlord, shows: '杭州上城服务中心' },
  { route: 'pages/user/contactkf', as: landlord, shows: 'service@example.com' },
  { route: 'pages/user/faqbox/commonwt', as: landlord, shows: '忘记登录密码怎么办' },
  {
    route: 'pages/user/faqbox/faqdata',
    as: landlord,
    query: ({ world }) => ({ id: first(world.articles, { kind: 'faq' }).id }),
    shows: '请使用手机验证码登录',
  },
  {
    route: 'pages/user/faqbox/faqlist',
    as: landlord,
    query: ({ world }) => ({ category_id: first(world.articles, { kind: 'faq' }).category_id }),
    shows: '实名认证需要多久',
  },
  { route: 'pages/user/faqbox/faqss', as: landlord, shows: '搜索历史' },
  { route: 'pages/user/feedbackbox/feedback', as: landlord, shows: '功能建议' },
  { route: 'pages/user/feedbackbox/feedbacklist', as: landlord, shows: '待处理' },
  {
    route: 'pages/user/guidebox/guidedata',
    as: landlord,
    query: ({ world }) => ({ id: first(world.articles, { kind: 'guide' }).id }),
    shows: '再按楼层批量添加房间',
  },
  { route: 'pages/user/guidebox/guidelist', as: landlord, shows: '如何为住户办理入住' },
  { route: 'pages/user/notice/agreementxy', as: landlord, query: () => ({ type: 1 }), shows: /.{20}/ },
  {
    route: 'pages/user/notice/newsdata',
    as: landlord,
    query: ({ world }) => ({ id: first(world.articles, { kind: 'news' }).id }),
    shows: '多地租赁市场进入旺季',
  },
  { route: 'pages/user/notice/newslist', as: landlord, shows: '长租公寓入住率稳步回升' },
  {
    route: 'pages/user/notice/noticedata',
    as: landlord,
    query: ({ world }) => ({ id: first(world.articles, { kind: 'notice' }).id }),
    shows: '自本月起',
  },
  { route: 'pages/user/notice/noticelist', as: landlord, shows: '节假日客服时间调整' },
]

// ---- properties ----

const properties: Screen[] = [
  { route: 'pages/index/real', as: landlord, shows: '柳岸青年公寓' },
  { route: 'pages/realbox/addproperty', as: landlord, shows: '请输入物业名称' },
  { route: 'pages/realbox/collection_set', as: landlord, query: ofProperty, shows: '杭州澄湖物业服务部' },
  { route: 'pages/realbox/editproperties', as: landlord, query: ofProperty, shows: '澄湖大道268号' },
  { route: 'pages/realbox/month_sr', as: landlord, query: ofProperty, shows: '电表预付费' },
  { route: 'pages/realbox/resldata', as: landlord, query: ofProperty, shows: '澄湖大道268号' },
  { route: 'pages/realbox/vacancyf', as: landlord, query: ofProperty, shows: 'A座-1层-101' },
  {
    route: 'pages/realbox/enermag_list',
    as: landlord,
    query: ({ property }) => ({ propertyId: property.id }),
    shows: '抄表成功',
  },
  { route: 'pages/realbox/editing_room', as: landlord, query: ofRoom, shows: '独立卫浴' },
  { route: 'pages/realbox/realdeta', as: landlord, query: ofRoom, shows: '进行中' },
  { route: 'pages/roombox/addmultiplerooms', as: landlord, query: ofProperty, shows: '批量操作添加' },
  { route: 'pages/roombox/addoneroom', as: landlord, query: ofProperty, shows: '房间号' },
  { route: 'pages/roombox/addroomtempl', as: landlord, query: ofProperty, shows: '房间租金' },
  { route: 'pages/roombox/buildinglist', as: landlord, query: ofProperty, shows: 'B座' },
  { route: 'pages/roombox/templatelist', as: landlord, query: ofProperty, shows: '阳台单间' },
  {
    route: 'pages/roombox/editroomtemplate',
    as: landlord,
    query: ({ world, property: { id: property_id } }) => ({
      property_id,
      template_id: first(world.templates, { property_id }).id,
    }),
    shows: '独立卫浴',
  },
  { route: 'pages/roombox/roomfacility', as: landlord, shows: '洗衣机' },
  { route: 'pages/roombox/selectproperty', as: landlord, shows: '梧桐里小院' },
  {
    route: 'pages/roombox/setmultipleroom',
    as: landlord,
    query: ofProperty,
    from: 'pages/roombox/addmultiplerooms',
    taps: ['添加新楼层', '确认', { element: '.van-stepper__plus' }, '下一步'],
    shows: '添加1间房',
  },
]

// ---- leases ----

const ofContract: Query = ({ contract }) => ({ property_id: contract.property_id, contract_id: contract.id })

const leases: Screen[] = [
  { route: 'pages/contractbox/propertycontract', as: landlord, shows: '录入合同' },
  {
    route: 'pages/contractbox/htlist',
    as: landlord,
    query: ({ property }) => ({ property_id: property.id, hetongflg: 1 }),
    shows: '租期',
  },
  { route: 'pages/contractbox/contractlist', as: landlord, query: ofRoom, shows: '租期' },
  { route: 'pages/contractbox/contractdeta', as: landlord, query: ofContract, shows: '合同编号' },
  {
    route: 'pages/contractbox/hirecontract',
    as: landlord,
    from: 'pages/contractbox/contractdeta',
    query: ofContract,
    taps: ['合同退租'],
    shows: '退租合同提示',
  },
  {
    route: 'pages/contractbox/entercontract',
    as: landlord,
    query: ({ property }) => ({ property_id: property.id, real_name: property.name, luruFlg: 2 }),
    shows: '请选择房间',
  },
  { route: 'pages/contractbox/editthecontract', as: landlord, query: ofContract, shows: '元/月、押金' },
  { route: 'pages/contractbox/choosetheroom', as: landlord, query: ofProperty, shows: 'A座-1层-101' },
  { route: 'pages/contractbox/rental', as: landlord, shows: '付一无押金' },
  { route: 'pages/contractbox/corporateinfo', as: landlord, shows: '请输入公司名称' },
  {
    route: 'pages/contractbox/tenantinformation',
    as: landlord,
    taps: ['添加同住住户'],
    shows: '上传证件背面',
  },
  {
    route: 'pages/contractbox/overduefine',
    as: landlord,
    taps: [{ element: '.van-switch' }],
    shows: '请输入',
  },
  {
    route: 'pages/contractbox/increasingrent',
    as: landlord,
    taps: [{ element: '.van-switch' }],
    shows: '请输入',
  },
  { route: 'pages/contractbox/remarkbz', as: landlord, shows: '请输入备注' },
  {
    route: 'pages/contractbox/tenamang_he/add_tenam',
    as: landlord,
    query: ({ contract }) => ({ contractId: contract.id, lesseeId: first(contract.lessee_info).id }),
    shows: '是否是房主',
  },
  { route: 'pages/contractbox/contracttemplate', as: landlord, query: ofProperty, shows: '单间月付' },
  {
    route: 'pages/contractbox/addcontracttemplate',
    as: landlord,
    query: ofProperty,
    taps: ['添加自定义费用'],
    shows: '请输入模板名称',
  },
  {
    route: 'pages/contractbox/editcontracttemplate',
    as: landlord,
    query: ({ world, property }) => ({
      property_id: property.id,
      template_id: first(world.billTemplates, { property_id: property.id }).id,
    }),
    shows: '商铺分时电价',
  },
  { route: 'pages/contractbox/editenergy', as: landlord, query: ofProperty, shows: '0.78元/度' },
  {
    route: 'pages/contractbox/electricityprice',
    as: landlord,
    taps: ['添加自定义费用'],
    shows: '自定义服务费',
  },
  { route: 'pages/billscheme_he/electrme_he/index', as: landlord, query: ofProperty, shows: '线损服务费' },
  { route: 'pages/billscheme_he/waterme_he/index', as: landlord, query: ofProperty, shows: '集中热水' },
  {
    route: 'pages/billscheme_he/electrme_he/add_electrme',
    as: landlord,
    taps: ['尖峰平谷', '开启'],
    shows: '请输入服务费单价(谷)',
  },
  { route: 'pages/billscheme_he/waterme_he/add_waterme', as: landlord, shows: '请输入水费单价' },
  { route: 'pages/tenantbox/contractbox/contractlist', as: resident, shows: '合同编号' },
  {
    route: 'pages/tenantbox/contractbox/contractdeta',
    as: resident,
    query: ({ contract }) => ({ contract_id: contract.id }),
    shows: 'A座-8层-806',
  },
  {
    route: 'pages/tenantbox/contractbox/add_tzzhu',
    as: resident,
    query: ({ contract }) => ({ contractId: contract.id }),
    shows: '请输入证件号码',
  },
]

// ---- bills ----

const ofBill: Query = ({ bill }) => ({ property_id: bill.property_id, bill_id: bill.id })
const ofMeteredLease: Query = ({ meteredBill }) => ({
  property_id: meteredBill.property_id,
  contract_id: meteredBill.contract_id,
})
const ofFirstCharge: Query = ({ meteredBill }) => ({ bill_id: meteredBill.id, indexnum: 0 })

const bills: Screen[] = [
  { route: 'pages/billbox/addbill', as: landlord, query: ofMeteredLease, shows: '用水公摊费' },
  { route: 'pages/billbox/billdeta', as: landlord, query: ofFirstCharge, shows: '账单状态' },
  {
    route: 'pages/billbox/billdeta_share',
    as: landlord,
    query: ({ meteredBill }) => ({ bill_id: meteredBill.id, pay_type: 1 }),
    shows: '扫码支付',
  },
  { route: 'pages/billbox/billlist', as: landlord, query: ofProperty, shows: '最晚支付日' },
  { route: 'pages/billbox/billproperty', as: landlord, shows: /待处理账单：\d/ },
  {
    route: 'pages/billbox/collectionconfirm',
    as: landlord,
    from: 'pages/billbox/billdeta',
    query: ofBill,
    taps: ['确认收款'],
    shows: '待支付金额',
  },
  { route: 'pages/billbox/editbill', as: landlord, query: ofFirstCharge, shows: '电费[' },
  { route: 'pages/billbox/ofsettlement', as: landlord, query: ofMeteredLease, shows: '电费[' },
  { route: 'pages/billbox/pendbilllist', as: landlord, shows: '最晚支付日' },
  { route: 'pages/billbox/remarkbz', as: landlord, query: ofBill, shows: '请输入作废原因' },
  { route: 'pages/billbox/finance_daily', as: landlord, shows: '合计' },
  { route: 'pages/billbox/finance_monthly', as: landlord, shows: '合计' },
  { route: 'pages/billbox/finance_nav', as: landlord, shows: '财务日统计' },
  { route: 'pages/billbox/financelist', as: landlord, shows: '收款类型' },
  { route: 'pages/billbox/financialstatlist', as: landlord, shows: '收款类型' },
  { route: 'pages/tenantbox/billbox/billlist', as: resident, shows: '账单周期' },
  {
    route: 'pages/tenantbox/billbox/billdeta',
    as: resident,
    query: ({ bill }) => ({ bill_id: bill.id }),
    shows: '王承安',
  },
]

// ---- charges ----

const charges: Screen[] = [
  { route: 'pages/billbox/electriccharge', as: landlord, shows: '电费总额' },
  { route: 'pages/billbox/electriccharge_1', as: landlord, query: ofFirstCharge, shows: '电费总额' },
  {
    route: 'pages/billbox/electriccharge_2',
    as: landlord,
    from: 'pages/billbox/ofsettlement',
    query: ofMeteredLease,
    taps: [{ element: '.van-field + .charge' }],
    shows: '抄表',
  },
  { route: 'pages/billbox/hotwater', as: landlord, shows: '热水费金额' },
  { route: 'pages/billbox/hotwater_1', as: landlord, query: ofBill, shows: '热水费金额' },
  { route: 'pages/billbox/waterrate', as: landlord, shows: '水费金额' },
  { route: 'pages/billbox/waterrate_1', as: landlord, query: ofFirstCharge, shows: '水费金额' },
  {
    route: 'pages/billbox/waterrate_2',
    as: landlord,
    from: 'pages/billbox/ofsettlement',
    query: ofMeteredLease,
    taps: [{ element: '.charge + .charge' }],
    shows: '抄表',
  },
]

// ---- payment ----

const payment: Screen[] = [
  {
    route: 'pages/tenantbox/billbox/paymentzd',
    as: resident,
    query: ({ bill }) => ({ bill_id: bill.id, amount: '1280.00' }),
    shows: '支付宝',
  },
  {
    route: 'pages/tenantbox/billbox/appwechat',
    as: resident,
    query: () => ({ amount: '1280.00', payLogId: 1 }),
    prepare: () =>
      void Object.assign(window, {
        wx: { login: ({ fail }: { fail: () => void }) => fail(), requestPayment() {} },
      }),
    shows: /1280\.00[^]*确认支付/,
  },
]

// ---- repairs ----

const repairs: Screen[] = [
  { route: 'pages/user/repairsbox/repairslist', as: landlord, shows: '维修说明' },
  {
    route: 'pages/user/repairsbox/repairslog',
    as: landlord,
    query: ({ repair }) => ({ repair_id: repair.id }),
    shows: '提交报修',
  },
  { route: 'pages/tenantbox/repairsbox/repairslist', as: resident, shows: '厨房下水道堵塞' },
  {
    route: 'pages/tenantbox/repairsbox/repairslog',
    as: resident,
    query: ({ repair }) => ({ repair_id: repair.id }),
    shows: '提交报修',
  },
  { route: 'pages/tenantbox/repairsbox/repairsshq', as: resident, shows: '希望维修时间' },
]

// ---- meters ----

const ofMeter =
  (kind: 'electric' | 'water'): Query =>
  ({ world, room }) => {
    const { id, device_no, device_name, property_id } = first(world.meters, { kind, room_id: room.id })
    const named = { device_no, device_name, [`${kind}Name`]: device_name }
    return { [`${kind}_meter_id`]: id, property_id, is_smart_meter: 1, use_num: 7.5, beilv: 1, ...named }
  }
const ofCollector =
  (kind: 'electric' | 'water'): Query =>
  ({ world }) => {
    const { id, device_name, device_no } = first(world.collectors, { kind })
    return { collector_id: id, device_name, device_no }
  }
const toManageCollectors: Query = () => ({ tjisbflg: 2, gengduoflg: 1 })

const meterScreens: Omit<Screen, 'as'>[] = [
  { route: 'pages/smartyjbox/electricmeter', shows: '设备房间' },
  { route: 'pages/smartyjbox/watermeterhe/watermeter', shows: '设备房间' },
  { route: 'pages/smartyjbox/electricitylog', query: ofMeter('electric'), shows: '智能电表' },
  { route: 'pages/smartyjbox/watermeterhe/waterlog', query: ofMeter('water'), shows: '智能水表' },
  { route: 'pages/smartyjbox/electricity_log_list', query: ofMeter('electric'), shows: '日期' },
  { route: 'pages/smartyjbox/watermeterhe/water_log_list', query: ofMeter('water'), shows: '日期' },
  { route: 'pages/smartyjbox/brakelog', query: ofMeter('electric'), shows: '查询表读数成功' },
  { route: 'pages/smartyjbox/watermeterhe/brakelog', query: ofMeter('water'), shows: '查询表读数成功' },
  { route: 'pages/smartyjbox/addelectric', shows: '电表倍率' },
  { route: 'pages/smartyjbox/watermeterhe/addwater', query: ofProperty, shows: '请输入水表编号' },
  { route: 'pages/smartyjbox/metercollectorhe/editmeters', query: ofMeter('electric'), shows: '集中器' },
  { route: 'pages/smartyjbox/watermeterhe/editwater', query: ofMeter('water'), shows: '集中器' },
  { route: 'pages/smartyjbox/metercollectorhe/beilv', query: ofMeter('electric'), shows: '电表倍率' },
  { route: 'pages/smartyjbox/manpmeter', query: () => ({ bflg: 1 }), shows: '请输入电表读数(谷)' },
  { route: 'pages/smartyjbox/metercollectorhe/metercollector', query: toManageCollectors, shows: '【在线】' },
  { route: 'pages/smartyjbox/watermeterhe/waterlist', query: ofProperty, shows: '【在线】' },
  { route: 'pages/smartyjbox/metercollectorhe/addcollector', shows: '多加一个集中器' },
  { route: 'pages/smartyjbox/watermeterhe/addcollector', query: ofProperty, shows: '多加一个集中器' },
  {
    route: 'pages/smartyjbox/metercollectorhe/editcollector',
    query: ofCollector('electric'),
    shows: '集中器编号',
  },
  { route: 'pages/smartyjbox/watermeterhe/editcollector', query: ofCollector('water'), shows: '集中器名称' },
  { route: 'pages/waijru_he/db_list', shows: '离线中' },
  { route: 'pages/waijru_he/sb_list', shows: '离线中' },
  { route: 'pages/waijru_he/jzq_list', shows: '添加时间' },
  { route: 'pages/smartyjbox/addsmart', query: ofRoom, shows: '电表编号' },
  { route: 'pages/smartyjbox/shebeilist', query: ofRoom, shows: '水表编号' },
  { route: 'pages/smartyjbox/roomwateraddmeter', query: ofProperty, shows: '热水表读数' },
  { route: 'pages/smartyjbox/devicestatistics', shows: /异常表总数：\d/ },
  { route: 'pages/smartyjbox/daily_statistical', query: ofProperty, shows: '本月用水量' },
  { route: 'pages/smartyjbox/monthly_statistics', query: ofProperty, shows: '本年用水量' },
  {
    route: 'pages/smartyjbox/metercollectorhe/public_meter',
    query: () => ({ dianorshui: 2 }),
    shows: '设置公摊水表',
  },
  { route: 'pages/smartyjbox/publicbox/index', shows: '按面积计算' },
  {
    route: 'pages/smartyjbox/publicbox/set_public',
    from: 'pages/smartyjbox/publicbox/index',
    taps: ['公摊设置'],
    shows: '电费单价',
  },
  { route: 'pages/smartyjbox/publicbox/public_data', shows: '暂无数据' },
]
const meters = meterScreens.map((screen): Screen => ({ ...screen, as: landlord }))

// ---- prepaid ----

const ofPrepaid =
  (kind: 'electric' | 'water'): Query =>
  ({ world }) => {
    const { id, device_name } = first(
      world.meters,
      (meter) => meter.kind === kind && world.balanceChanges.some(({ meter_id }) => meter_id === meter.id),
    )
    return { meterId: id, eleMeterId: id, device_name, meter_name: device_name }
  }
const ofResidentDevice: Query = ({ world, user }) => ({
  device_id: first(world.residentDevices, { user_id: user.id }).id,
})

const prepaying = { mobile: '13800000004', side: 'tenant' } as const
const balances = 'pages/user/prepaymentbox/prepaymentlist'
const homeDevices = 'pages/tenantbox/smartyjbox/shebeilist'

const prepaid: Screen[] = [
  { route: balances, as: landlord, shows: '余额' },
  {
    route: 'pages/user/prepaymentbox/prepaymentlog',
    as: landlord,
    from: balances,
    taps: ['余额'],
    shows: '每日用量扣费',
  },
  {
    route: 'pages/user/prepaymentbox/prestoreyuc',
    as: landlord,
    from: balances,
    taps: ['预存'],
    shows: '请输入支付密码',
  },
  {
    route: 'pages/user/prepaymentbox/prestoretuif',
    as: landlord,
    from: balances,
    taps: ['退费'],
    shows: '请输入退费金额',
  },
  { route: homeDevices, as: prepaying, shows: '【预付】' },
  {
    route: 'pages/tenantbox/smartyjbox/electricitylog',
    as: prepaying,
    from: homeDevices,
    taps: ['已通电'],
    shows: '用电走势',
  },
  {
    route: 'pages/tenantbox/smartyjbox/prepaymentlog',
    as: prepaying,
    from: homeDevices,
    taps: ['明细'],
    shows: '每日用量扣费',
  },
  {
    route: 'pages/tenantbox/smartyjbox/prestoreyuc',
    as: prepaying,
    from: homeDevices,
    taps: ['预存'],
    shows: '《预存协议》',
  },
  { route: 'pages/yfprepaid_he/index', as: landlord, shows: '门面房电表' },
  { route: 'pages/yfprepaid_he/electric_he/add_elecmnt', as: landlord, shows: '请输入电表编号' },
  {
    route: 'pages/yfprepaid_he/electric_he/eleqr_code',
    as: landlord,
    query: ofPrepaid('electric'),
    shows: '扫一扫二维码图片',
  },
  {
    route: 'pages/yfprepaid_he/electric_he/yc_presto',
    as: landlord,
    query: ofPrepaid('electric'),
    shows: '请输入预存金额',
  },
  {
    route: 'pages/yfprepaid_he/electric_he/ycelec_log',
    as: landlord,
    query: ofPrepaid('electric'),
    shows: '每日用量扣费',
  },
  { route: 'pages/yfprepaid_he/waterm_he/add_waterm', as: landlord, shows: '请输入水表编号' },
  {
    route: 'pages/yfprepaid_he/waterm_he/watqr_code',
    as: landlord,
    query: ofPrepaid('water'),
    shows: '扫一扫二维码图片',
  },
  {
    route: 'pages/yfprepaid_he/waterm_he/ycsb_presto',
    as: landlord,
    query: ofPrepaid('water'),
    shows: '请输入预存金额',
  },
  {
    route: 'pages/yfprepaid_he/waterm_he/ycsbelec_log',
    as: landlord,
    query: ofPrepaid('water'),
    shows: '每日用量扣费',
  },
  { route: 'pages/tenantbox/yf_pres_he/index', as: resident, shows: '阁楼电表' },
  {
    route: 'pages/tenantbox/yf_pres_he/chzh_yfdevic',
    as: resident,
    query: ofResidentDevice,
    shows: '银行手续费',
  },
  {
    route: 'pages/tenantbox/yf_pres_he/yf_deviclog',
    as: resident,
    query: ofResidentDevice,
    shows: '每日用量扣费',
  },
  {
    route: 'pages/tenantbox/yf_pres_he/yfdevic_data',
    as: resident,
    query: ofResidentDevice,
    shows: '阁楼电表',
  },
  {
    route: 'pages/smartyjbox/add_device',
    as: resident,
    query: ({ world }) => {
      const { code, device_type } = first(world.deviceCodes, (one) => one.isValid && !!one.meter_id)
      return { code, device_type }
    },
    shows: '设置电价',
  },
  {
    route: 'pages/index/trafe_tation',
    as: landlord,
    query: () => ({ q: 'https://www.example.com/device?code=DM1001' }),
    redirectsTo: 'pages/smartyjbox/electricitylog',
    shows: '120000001001',
  },
]

// ---- locks ----

const ofLock: Query = ({ world }) => ({ doorLockId: first(world.locks, { lock_name: 'A座-8层-806门锁' }).id })
const ofPublicLock: Query = ({ world, room: { property_id, region_id } }) => {
  const { id, lock_name } = first(world.locks, { property_id, region_id })
  return { doorLockId: id, lock_name }
}

const lockScreens = (as: Screen['as'], at: 'pages/doorlockbox' | 'pages/tenantbox/doorlockbox'): Screen[] => {
  const lock = { as, query: ofLock }
  const notice = { as, shows: '请在微信小程序上操作...' }
  const [passcodes, cards] = [`${at}/pasmanag_he/paslist`, `${at}/icka_he/ickalist`] as const
  const [settings, gateways] = [`${at}/set_he/index`, `${at}/gateway_he/gateway_list`] as const
  return [
    { route: `${at}/locklist`, as, shows: '永久/管理员' },
    { route: `${at}/add_lock`, ...notice },
    { route: `${at}/lock_data`, ...lock, shows: '点击开锁，长按闭锁' },
    { route: passcodes, ...lock, shows: '工作日09:00-12:00循环' },
    { route: `${at}/pasmanag_he/addpaswd`, ...lock, taps: ['循环'], shows: '循环方式' },
    { route: `${at}/pasmanag_he/paswddata`, ...lock, from: passcodes, taps: [firstRow], shows: '添加时间' },
    { route: cards, ...lock, shows: '保洁卡' },
    { route: `${at}/icka_he/ickaadd`, ...notice },
    { route: `${at}/icka_he/ickadata`, ...lock, from: cards, taps: [firstRow], shows: '蓝色门卡' },
    {
      route: `${at}/icka_he/ickaperiod`,
      ...lock,
      from: cards,
      taps: [firstRow, '有效期'],
      shows: '请选择失效时间',
    },
    { route: `${at}/set_he/lock_czlog`, ...lock, shows: '用IC卡' },
    { route: settings, ...lock, shows: '未冻结' },
    { route: `${at}/set_he/basic_info`, ...lock, shows: /\d+%/ },
    {
      route: `${at}/set_he/upelectric`,
      ...lock,
      from: settings,
      taps: ['开门方向'],
      shows: '当前模式：左开',
    },
    {
      route: `${at}/set_he/open_mode`,
      ...lock,
      taps: [{ element: '[role=switch]' }, '一', '全天'],
      shows: '开始时间',
    },
    { route: `${at}/set_he/lock_gateway`, ...lock, from: settings, taps: ['网关'], shows: '锁连接的网关' },
    { route: gateways, as, shows: '附近锁数量：' },
    { route: `${at}/gateway_he/add_gateway`, ...notice },
    { route: `${at}/gateway_he/gateway_data`, as, from: gateways, taps: [firstRow], shows: '在线' },
  ]
}

const locks: Screen[] = [
  { route: 'pages/index/real', as: resident, shows: 'A座单元门' },
  ...lockScreens(landlord, 'pages/doorlockbox'),
  ...lockScreens(resident, 'pages/tenantbox/doorlockbox'),
  {
    route: 'pages/tenantbox/doorlockbox/lockaddgateway',
    as: resident,
    taps: ['添加锁'],
    shows: 'A座-8层-806',
  },
  {
    route: 'pages/tenantbox/doorlockbox/public_lock',
    as: resident,
    query: ofPublicLock,
    taps: ['获取单次密码'],
    shows: '此密码不做记录储存',
  },
  {
    route: 'pages/tenantbox/doorlockbox/lock_share',
    as: resident,
    from: 'pages/tenantbox/doorlockbox/public_lock',
    query: ofPublicLock,
    taps: ['获取单次密码', '获取密码'],
    shows: '密码类型：单次密码',
  },
]

// ---- gates ----

const ofGate: Query = ({ world, user }) => ({
  guardId: first(world.visitorCodes, { user_id: user.id }).gate_id,
})

const gates: Screen[] = [
  { route: 'pages/guardbox/guard_list', as: landlord, shows: 'A座大门入口' },
  { route: 'pages/guardbox/add_guard', as: landlord, query: ofProperty, shows: '请输入设备注册号' },
  { route: 'pages/guardbox/guard_data', as: landlord, query: ofGate, shows: '取消门禁公共设备' },
  { route: 'pages/guardbox/configuration_guard', as: landlord, query: ofGate, shows: '一楼门厅' },
  { route: 'pages/guardbox/userlist', as: landlord, query: ofGate, shows: '照片中未识别到人脸' },
  { route: 'pages/guardbox/add_user', as: landlord, query: ofGate, shows: '请设置人员ID' },
  {
    route: 'pages/guardbox/edit_user',
    as: landlord,
    query: ofGate,
    from: 'pages/guardbox/userlist',
    taps: [firstRow],
    shows: '20:00:00',
  },
  { route: 'pages/guardbox/accesslist', as: landlord, query: ofGate, shows: '出入时间' },
  { route: 'pages/guardbox/operatelist', as: landlord, query: ofGate, shows: '门禁开门' },
  { route: 'pages/tenantbox/guardbox/guard_list', as: resident, shows: 'A座大门入口' },
  { route: 'pages/guardbox/qrcode_he/qrcodelist', as: landlord, query: ofGate, shows: '搬家公司' },
  { route: 'pages/guardbox/qrcode_he/add_qrcode', as: landlord, query: ofGate, shows: '请选择有效起始时间' },
  {
    route: 'pages/guardbox/qrcode_he/edit_qrcode',
    as: landlord,
    query: ofGate,
    from: 'pages/guardbox/qrcode_he/qrcodelist',
    taps: [firstRow],
    shows: '妈妈',
  },
  {
    route: 'pages/guardbox/qrcode_he/qrcodeimg',
    as: landlord,
    query: ofGate,
    from: 'pages/guardbox/qrcode_he/qrcodelist',
    taps: [firstRow, '生成二维码'],
    shows: '妈妈',
  },
  { route: 'pages/tenantbox/guardbox/qrcode_he/qrcodelist', as: resident, query: ofGate, shows: '搬家公司' },
  {
    route: 'pages/tenantbox/guardbox/qrcode_he/add_qrcode',
    as: resident,
    query: ofGate,
    shows: '请选择有效起始时间',
  },
  {
    route: 'pages/tenantbox/guardbox/qrcode_he/edit_qrcode',
    as: resident,
    query: ofGate,
    from: 'pages/tenantbox/guardbox/qrcode_he/qrcodelist',
    taps: [firstRow],
    shows: '妈妈',
  },
  {
    route: 'pages/tenantbox/guardbox/qrcode_he/qrcodeimg',
    as: resident,
    query: ofGate,
    from: 'pages/tenantbox/guardbox/qrcode_he/qrcodelist',
    taps: [firstRow, '生成二维码'],
    shows: '妈妈',
  },
]

// ---- smart-home ----

const SMART = 'pages/tenantbox/zhinligene_he'
const inGateway: Query = ({ world }) => ({ gateway_id: first(world.smartGateways).id })
const ofSmartGateway: Query = ({ world }) => ({ gatewayId: first(world.smartGateways).id })
const ofSmartDevice: Query = ({ world }) => ({ deviceId: first(world.smartDevices).id })
const ofScene: Query = ({ world }) => ({ sceneId: first(world.scenes).id })

const smartHome: Screen[] = [
  { route: `${SMART}/index`, as: resident, shows: '电视插座' },
  { route: `${SMART}/waggate_he/index`, as: resident, shows: 'ZG20481536' },
  { route: `${SMART}/waggate_he/add_waggate`, as: resident, query: ofSmartGateway, shows: 'ZG20481536' },
  { route: `${SMART}/waggate_he/waggate_data`, as: resident, query: ofSmartGateway, shows: '最近上线' },
  {
    route: `${SMART}/devic_bind`,
    as: resident,
    query: ofSmartGateway,
    taps: ['显示已添加'],
    shows: '两路开关',
  },
  { route: `${SMART}/sbequipm_he/add_sbei`, as: resident, query: ofSmartGateway, shows: '请选择房间' },
  { route: `${SMART}/sbequipm_he/sbei_data`, as: resident, query: ofSmartDevice, shows: '一路 (开)' },
  { route: `${SMART}/sbequipm_he/edit_sbei`, as: resident, query: ofSmartDevice, shows: '请输入设备名称' },
  { route: `${SMART}/scenegl_he/index`, as: resident, query: inGateway, shows: '执行' },
  { route: `${SMART}/scenegl_he/add_scene`, as: resident, query: inGateway, shows: '请输入场景名称' },
  {
    route: `${SMART}/scenegl_he/edit_scene`,
    as: resident,
    query: ofScene,
    from: `${SMART}/scenegl_he/scene_data`,
    taps: ['更多', '场景编辑'],
    shows: '开灯，烧好热水',
  },
  { route: `${SMART}/scenegl_he/scene_data`, as: resident, query: ofScene, shows: '一开 二开' },
  { route: `${SMART}/scenegl_he/scene_sbei`, as: resident, query: ofScene, shows: '电视插座' },
  { route: `${SMART}/scenegl_he/peidui_chj`, as: resident, query: ofScene, shows: '长按按键5秒' },
  { route: `${SMART}/timedgl_he/index`, as: resident, query: inGateway, shows: '06:30:00' },
  {
    route: `${SMART}/timedgl_he/add_timed`,
    as: resident,
    query: inGateway,
    from: `${SMART}/timedgl_he/index`,
    taps: [firstRow],
    shows: '设备控制',
  },
  { route: `${SMART}/timedgl_he/sbei_list`, as: resident, query: inGateway, shows: '热水器' },
  { route: `${SMART}/timedgl_he/chj_list`, as: resident, query: inGateway, shows: '晚安' },
]

// ---- parking ----

/** Ids of a parking lot and of one record of each kind. Each page reads only those that it needs. */
const ofLot: Query = ({ world }) => {
  const lot = first(world.lots, { name: '澄湖公寓停车场' })
  const merchant = first(world.merchants, { mer_name: '湖畔小厨' })
  const car = first(world.fixedVehicles, { car_type: '81' })
  return {
    parkingId: lot.id,
    parking_id: lot.id,
    parkingName: lot.name,
    aisleId: first(world.lanes).id,
    cameraId: first(world.cameras).id,
    carGroupId: first(world.spaceGroups).id,
    carId: car.id,
    car_id: car.id,
    recordId: first(world.stays, ({ payments }) => payments.length > 1).id,
    ticketId: first(world.coupons, { ticket_type: '2' }).id,
    merchantId: merchant.id,
    mer_id: merchant.id,
    accountId: first(world.merchantAccounts).id,
  }
}

const parking: Screen[] = [
  { route: 'pages/parkinglot_he/index', as: landlord, shows: '个车位/共' },
  { route: 'pages/parkinglot_he/parking_add', as: landlord, query: ofLot, shows: 'P003' },
  { route: 'pages/parkinglot_he/parking_data', as: landlord, query: ofLot, shows: '今日收入(元)' },
  { route: 'pages/parkinglot_he/charg_config', as: landlord, query: ofLot, shows: '日间标准收费' },
  {
    route: 'pages/parkinglot_he/parkinglot_stat/daily_stat',
    as: landlord,
    query: ofLot,
    shows: '车辆入场数',
  },
  {
    route: 'pages/parkinglot_he/parkinglot_stat/month_stat',
    as: landlord,
    query: ofLot,
    shows: '车辆出场数',
  },
  { route: 'pages/parkinglot_he/parkinglot_stat/year_stat', as: landlord, query: ofLot, shows: /\d{4} 年/ },
  {
    route: 'pages/parkinglot_he/channel_manag/channel_list',
    as: landlord,
    query: ofLot,
    shows: '入口【编号:3】',
  },
  {
    route: 'pages/parkinglot_he/channel_manag/channel_data',
    as: landlord,
    query: ofLot,
    shows: '生成二维码',
  },
  { route: 'pages/parkinglot_he/channel_manag/channel_add', as: landlord, query: ofLot, shows: 'P003-1' },
  { route: 'pages/parkinglot_he/camera_he/camera_list', as: landlord, query: ofLot, shows: '192.168.1.102' },
  { route: 'pages/parkinglot_he/camera_he/camera_data', as: landlord, query: ofLot, shows: '主相机' },
  { route: 'pages/parkinglot_he/camera_he/camera_add', as: landlord, query: ofLot, shows: 'CAM240311' },
  {
    route: 'pages/parkinglot_he/parkspace_he/parkspace_list',
    as: landlord,
    query: ofLot,
    shows: '剩余车位（0）',
  },
  { route: 'pages/parkinglot_he/parkspace_he/parkspace_data', as: landlord, query: ofLot, shows: '联系电话' },
  {
    route: 'pages/parkinglot_he/parkspace_he/parkspace_add',
    as: landlord,
    query: ofLot,
    shows: '地库固定车位',
  },
  {
    route: 'pages/parkinglot_he/fixvehicle_he/fixvehicle_list',
    as: landlord,
    query: ofLot,
    shows: '300.00元/月',
  },
  {
    route: 'pages/parkinglot_he/fixvehicle_he/fixvehicle_data',
    as: landlord,
    query: ofLot,
    shows: '剩余天数',
  },
  {
    route: 'pages/parkinglot_he/fixvehicle_he/fixvehicle_add',
    as: landlord,
    query: ofLot,
    shows: '地库固定车位',
  },
  {
    route: 'pages/parkinglot_he/carpark_he/access_records',
    as: landlord,
    query: ofLot,
    shows: '【南门入口】',
  },
  { route: 'pages/parkinglot_he/carpark_he/record_deta', as: landlord, query: ofLot, shows: '出场图片' },
  { route: 'pages/parkinglot_he/carpark_he/record_edit', as: landlord, query: ofLot, shows: '录入车牌号' },
  { route: 'pages/parkinglot_he/carpark_he/pay_record', as: landlord, query: ofLot, shows: '余额不足' },
  {
    route: 'pages/parkinglot_he/coupon_he/coupon_list',
    as: landlord,
    query: ofLot,
    shows: '18:00:00-23:00:00',
  },
  {
    route: 'pages/parkinglot_he/coupon_he/coupon_data',
    as: landlord,
    query: ofLot,
    shows: '单次停车最高优惠时长',
  },
  { route: 'pages/parkinglot_he/coupon_he/coupon_add', as: landlord, query: ofLot, shows: '两小时免费券' },
  { route: 'pages/parkinglot_he/grant_he/grant_list', as: landlord, query: ofLot, shows: '作废处理' },
  { route: 'pages/parkinglot_he/business_he/business_list', as: landlord, query: ofLot, shows: '悦动健身' },
  {
    route: 'pages/parkinglot_he/business_he/business_data',
    as: landlord,
    query: ofLot,
    shows: '2、滨河路地面停车场',
  },
  {
    route: 'pages/parkinglot_he/business_he/business_add',
    as: landlord,
    query: ofLot,
    shows: '滨河路地面停车场',
  },
  {
    route: 'pages/parkinglot_he/merchacou_he/merchacou_list',
    as: landlord,
    query: ofLot,
    shows: '【剩余：145】',
  },
  {
    route: 'pages/parkinglot_he/buycoup_he/buycoup_list',
    as: landlord,
    query: ofLot,
    shows: '【购买单价：6.00】',
  },
  { route: 'pages/parkinglot_he/buycoup_he/buycoup_add', as: landlord, query: ofLot, shows: '请选择优惠券' },
  { route: 'pages/parkinglot_he/staffgly_he/staffgly_list', as: landlord, query: ofLot, shows: 'hupan01' },
  { route: 'pages/parkinglot_he/staffgly_he/staffgly_data', as: landlord, query: ofLot, shows: '湖畔小厨' },
  { route: 'pages/parkinglot_he/staffgly_he/staffgly_add', as: landlord, query: ofLot, shows: 'hupan01' },
  { route: 'pages/parkinglot_he/blacklist_he/black_list', as: landlord, shows: '查看/编辑' },
  { route: 'pages/parkinglot_he/blacklist_he/add_black', as: landlord, shows: '新能源' },
  {
    route: 'pages/parkinglot_he/carpark_he/remote_start',
    as: landlord,
    query: ofLot,
    shows: '澄湖公寓停车场',
  },
  {
    route: 'pages/parkinglot_he/carpark_he/remote_switchoff',
    as: landlord,
    shows: '示例车场入口',
    isMockUp: true,
  },
  { route: 'pages/parkinglot_he/carpark_he/device_state', as: landlord, query: ofLot, shows: '北门入口' },
  {
    route: 'pages/parkinglot_he/carpark_he/manual_intervention',
    as: landlord,
    query: ofLot,
    shows: '澄湖公寓停车场',
  },
  { route: 'pages/parkinglot_he/carpark_he/rent_acar', as: landlord, query: ofLot, shows: '已过期' },
  { route: 'pages/parkinglot_he/carpark_he/rental_details', as: landlord, query: ofLot, shows: '终止服务' },
  { route: 'pages/parkinglot_he/carpark_he/newly_increased', as: landlord, query: ofLot, shows: 'B1-13' },
  { route: 'pages/parkinglot_he/carpark_he/pay_order', as: landlord, query: ofLot, shows: '支付成功' },
  { route: 'pages/parkinglot_he/carpark_he/exception_record', as: landlord, shows: '进场时间' },
  { route: 'pages/parkinglot_he/carpark_he/white_list', as: landlord, shows: '有效期至' },
  {
    route: 'pages/parkinglot_he/grant_he/index',
    as: landlord,
    from: 'pages/parkinglot_he/grant_he/grant_list',
    query: ofLot,
    taps: ['查看优惠券'],
    shows: '扫码使用优惠券',
  },
]

// ---- charging stations ----

const station = ({ world }: Parameters<Query>[0]) => first(world.stations, { name: '澄湖1号车棚' })
const ofStation: Query = (seeded) => ({ pilesId: station(seeded).id })
const ofPiles: Query = (seeded) => ({ piles_id: station(seeded).id })
const ofFeeRule =
  (charge_type: string): Query =>
  ({ world }) => ({ standardId: first(world.chargingRules, { charge_type }).id })
const fromPortCodes = {
  as: landlord,
  from: 'pages/charstat_he/qrcodehe/qrcode_list',
  query: ofStation,
} as const

const stations: Screen[] = [
  { route: 'pages/charstat_he/index', as: landlord, shows: '空闲7个插座/共10个' },
  { route: 'pages/charstat_he/charstat_data', as: landlord, query: ofStation, shows: '今日收入(元)' },
  { route: 'pages/charstat_he/charstat_add', as: landlord, query: ofStation, shows: '按时间计费' },
  { route: 'pages/charstat_he/port_index', as: landlord, query: ofStation, shows: '10号' },
  { route: 'pages/charstat_he/transf_index', as: landlord, query: ofStation, shows: '请输入转入方名称' },
  { route: 'pages/charstat_he/shk_pz', as: landlord, query: ofStation, shows: '杭州澄湖物业服务部' },
  { route: 'pages/charstat_he/qrcodehe/qrcode_list', as: landlord, query: ofStation, shows: 'CH01004' },
  { route: 'pages/charstat_he/qrcodehe/qrcode_add', ...fromPortCodes, taps: [firstRow], shows: 'CH01004' },
  {
    route: 'pages/charstat_he/qrcodehe/qrcodeimg',
    ...fromPortCodes,
    taps: [firstRow, '生成二维码'],
    shows: '分享',
  },
  { route: 'pages/charstat_he/fault_he/index', as: landlord, query: ofStation, shows: '已更换插座' },
  { route: 'pages/charstat_he/fault_he/fault_handle', as: landlord, shows: '请输入处理备注' },
  { route: 'pages/charstat_he/financial_stat/daily_stat', as: landlord, query: ofPiles, shows: '充电时长' },
  { route: 'pages/charstat_he/financial_stat/month_stat', as: landlord, query: ofPiles, shows: /\d月/ },
  { route: 'pages/charstat_he/financial_stat/year_stat', as: landlord, query: ofPiles, shows: /\d年/ },
  { route: 'pages/charstat_he/order_he/index', as: landlord, query: ofPiles, shows: '充电中' },
  {
    route: 'pages/charstat_he/order_he/order_data',
    as: landlord,
    query: ({ world }) => ({ orderId: first(world.chargingOrders, { status: 4 }).id }),
    shows: '插头被拔出',
  },
  { route: 'pages/charstat_he/feerules_he/index', as: landlord, shows: '按功率收费' },
  { route: 'pages/charstat_he/feerules_he/add_feeru', as: landlord, query: ofFeeRule('3'), shows: '0.58' },
  {
    route: 'pages/charstat_he/feerules_he/feeru_data',
    as: landlord,
    query: ofFeeRule('1'),
    shows: '充电6小时',
  },
]

// ---- payees ----

const ofPayee =
  (status: string): Query =>
  ({ world }) => ({ huifuUserId: first(world.payees, { status }).id })

const payees: Screen[] = [
  { route: 'pages/user/huifu_he/huifu_index', as: landlord, shows: '营业执照照片不清晰' },
  { route: 'pages/user/huifu_he/huifu_data', as: landlord, query: ofPayee('1'), shows: '2040-06-01' },
  { route: 'pages/user/huifu_he/huifu_set_1', as: landlord, query: ofPayee('0'), shows: '个人收款' },
  { route: 'pages/user/huifu_he/huifu_set_2', as: landlord, query: ofPayee('1'), shows: '示例银行' },
  { route: 'pages/user/huifu_he/huifu_set_3', as: landlord, query: ofPayee('1'), shows: '合作协议照片' },
  { route: 'pages/user/huifu_he/banks_list', as: landlord, shows: '示例银行' },
  {
    route: 'pages/user/huifu_he/branch_list',
    as: landlord,
    query: () => ({ bank_code: '01010000' }),
    shows: '东城区支行',
  },
  { route: 'pages/user/enterprisecertif', as: landlord, shows: '认证成功' },
  { route: 'pages/user/jurisdictionhe/staffallocation', as: landlord, shows: '13800000002' },
  { route: 'pages/user/jurisdictionhe/jurisdictionlist', as: landlord, shows: '请输入手机号' },
  {
    route: 'pages/user/jurisdictionhe/personneldetails',
    as: landlord,
    query: ({ world }) => ({ user_id: first(world.grants).user_id }),
    shows: '13800000002',
  },
]

// ---- shop ----

const debtor = { mobile: '13800000008', side: 'owner' } as const
const lockInShop: Query = ({ world }) => ({ goods_id: first(world.goods).id })

const shop: Screen[] = [
  { route: 'pages/index/shop_index', as: landlord, shows: '公寓密码门锁' },
  { route: 'pages/shopbox/shopdata', as: resident, query: lockInShop, shows: '同类商品推荐' },
  {
    route: 'pages/shopbox/booking',
    as: landlord,
    query: (seeded) => ({ ...lockInShop(seeded), goods_num: 2, attr_suk: '曜石黑,指纹版' }),
    shows: '实付款',
  },
  {
    route: 'pages/shopbox/paymentorder',
    as: landlord,
    from: 'pages/shopbox/order/orderlist',
    taps: ['去付款'],
    shows: '订单编号',
  },
  { route: 'pages/shopbox/order/orderlist', as: landlord, shows: '确认收货' },
  {
    route: 'pages/shopbox/order/ordedetails',
    as: landlord,
    query: ({ world }) => ({ order_id: first(world.shopOrders, { status: 2 }).id }),
    shows: '快递单号',
  },
  { route: 'pages/shopbox/address/shipaddre', as: landlord, shows: '默认地址' },
  {
    route: 'pages/shopbox/address/redaclocat',
    as: landlord,
    query: ({ world }) => ({ addressId: first(world.addresses).id }),
    shows: '设为默认地址',
  },
  { route: 'pages/service_he/index', as: debtor, query: () => ({ qfuflg: 1 }), shows: '全选' },
  {
    route: 'pages/service_he/serviceData',
    as: debtor,
    query: ({ world }) => ({ serviceBIllId: first(world.serviceBills, { status: '0' }).id, statusflg: 0 }),
    taps: ['查看设备'],
    shows: '收起',
  },
  {
    route: 'pages/service_he/servicefee_pay',
    as: debtor,
    from: 'pages/service_he/index',
    query: () => ({ qfuflg: 1 }),
    taps: ['全选', '立即结算'],
    shows: '结算金额',
  },
  { route: 'pages/index/servicefee_pay', as: debtor, shows: '待缴金额' },
  { route: 'pages/index/paypop', as: landlord, redirectsTo: 'pages/index/index', shows: '智能抄表升级' },
]

// ---- all ----

export const screens = {
  account,
  home,
  messages,
  support,
  properties,
  leases,
  bills,
  charges,
  payment,
  repairs,
  meters,
  prepaid,
  locks,
  gates,
  smartHome,
  parking,
  stations,
  payees,
  shop,
}

/** One tour for each section and visitor. Each is a test of its own, so it has its own world. */
export const tours = Object.entries(screens).flatMap(([section, all]) => {
  const rows = all.filter(({ route }) => route.match(process.env.SCREENS ?? ''))
  const visitors = new Map(rows.map(({ as }) => [`${as.mobile ?? 'nobody'} ${as.side ?? ''}`.trim(), as]))
  return Array.from(visitors, ([who, { mobile, side }]) => ({
    section,
    who,
    mobile,
    side,
    rows: rows.filter(({ as }) => as.mobile === mobile && as.side === side),
  }))
})
