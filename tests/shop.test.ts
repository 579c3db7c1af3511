import { expect, test, type App } from './app'
import { payOutside } from './paying'
import { seededWorld } from './visit'

const { goods } = seededWorld()
const idOf = (namePart: string) => goods.find(({ goods_name }) => goods_name.includes(namePart))!.id

const activeTab = ({ top }: App) => top.getByRole('tab', { selected: true })

async function payAndConfirm(app: App) {
  await payOutside(app.page, '支付', () => app.tap('在浏览器中支付'))
  await app.tap('已支付')
}

async function startBooking(app: App, namePart: string, query = '') {
  await app.start(
    `pages/shopbox/booking?goods_id=${idOf(namePart)}&goods_num=1${query}`,
    '13800000001',
    'owner',
  )
  await app.tap('微信')
  await app.fill({ 请输入支付密码: '123456' })
}

test('goods are ordered, paid for and received, and the order is deleted', async ({ app, page }) => {
  test.slow()
  const orders = app.requestsTo('createOrder')
  await app.start('pages/index/shop_index', '13800000004', 'tenant')
  await app.tap(/公寓密码门锁/, '立即购买')
  const sheet = app.top.locator('.purchase')
  const buy = sheet.getByRole('button', { name: '立即购买' })
  await app.tap('人脸版')
  await buy.click()
  await app.says('请选择完整规格！')
  await app.tap('香槟金')
  await app.says('库存不足')
  await expect(sheet).toContainText('库存:0')
  await app.tap('指纹版')
  await expect(sheet).toContainText(/已选择: 香槟金,指纹版.*库存:3.*￥549.90/)
  await sheet.getByRole('spinbutton').fill('4')
  await buy.click()
  await expect(app.title).toHaveText('商品详情')
  await sheet.getByRole('spinbutton').fill('3')
  // The service may refuse to load an address that doesn't exist yet.
  await app.mockReply('shop.defaultAddressInfo', { code: 400, msg: '暂无数据' })
  await buy.click()

  await expect(app.top.getByText('实付款：￥1649.70')).toBeVisible()
  await app.tap('立即购买')
  await app.says('请填写收货地址')
  await app.tap('暂无收货地址', '添加新地址')
  await app.fill({ 请填写收货人姓名: '张子轩', 请填写联系电话: '19900000004' })
  await app.field('请选择收货地址').click()
  for (const name of ['浙江省', '杭州市', '西湖区']) await page.getByRole('menuitemradio', { name }).click()
  await app.fill({ '请填写详细地址(街道、楼牌号等)': '文三路1号' })
  await app.tap('确认')
  await expect(app.button('默认地址')).toHaveAttribute('aria-pressed', 'true')
  await page.goBack()
  await expect(app.title).toHaveText('立即购买')
  await expect(app.top.getByText('浙江省-杭州市-西湖区-文三路1号')).toBeVisible()

  await app.tap('立即购买')
  await app.says('请选择支付方式')
  await app.tap('支付宝')
  for (let times = 0; times < 2; times++) {
    await app.tap('立即购买', '取消支付')
  }
  await app.tap('微信', '立即购买')
  await app.says('订单可能已提交，请在此查看或付款')
  await expect(activeTab(app)).toHaveText('全部')
  await app.top.getByRole('tab', { name: '待付款' }).click()
  expect(orders).toEqual([
    {
      address_id: expect.any(Number),
      goods_id: String(idOf('公寓密码门锁')),
      goods_num: '3',
      attr_suk: '香槟金,指纹版',
      remark: '',
      pay_type: 'alipay',
      pay_password: '',
    },
  ])

  await app.tap('去付款', '支付宝', '立即支付')
  await app.says(/^您已发起过支付/)
  await payOutside(page, '支付', async () => {
    await app.answerDialog()
    await app.tap('在浏览器中支付')
  })
  await app.tap('已支付')
  await app.says('订单支付成功,1s后跳转')
  await expect(activeTab(app)).toHaveText('待发货')
  await expect(app.top.getByText('合计：￥1649.70')).toBeVisible()
  await page.goBack()
  await expect(app.top.getByText('暂无相关订单...')).toBeVisible()

  await app.request('stand-in/advanceOrders', {})
  await app.top.getByRole('tab', { name: '待收货' }).click()
  await app.tap('确认收货')
  await app.answerDialog('确认')
  await expect(activeTab(app)).toHaveText('已收货')
  await app.tap('规格：香槟金,指纹版')
  await expect(app.top).toContainText(/支付方式：支付宝.*快递：邮政快递/)
  await app.tap('删除订单')
  await app.answerDialog('确定')
  await expect(app.top.getByText('暂无相关订单...')).toBeVisible()
  await app.tap('商城')
  await expect(app.top).toHaveAttribute('data-page', 'pages/index/shop_index')
})

test('a video pauses when another page opens', async ({ app }) => {
  await app.start(`pages/shopbox/shopdata?goods_id=${idOf('公寓密码门锁')}`, '13800000004', 'tenant')
  const video = app.page.locator('video')
  await video.evaluate((player: HTMLVideoElement) => (player.loop = true))
  await app.tap('播放视频')
  await expect(video).toHaveJSProperty('paused', false)
  await app.tap(/门锁感应卡/)
  await expect(app.top.getByText('该商品暂无简介...')).toBeVisible()
  await expect(video).toHaveJSProperty('paused', true)
})

test('a refused order can be sent again, and one that is paid at once leads to the order list', async ({
  app,
}) => {
  await startBooking(app, '感应卡')
  const password = app.field('请输入支付密码')
  for (const [typed, message] of [
    ['', '请输入支付密码'],
    ['1', '支付密码错误'],
    ['123456', '支付成功'],
  ] as const) {
    await password.fill(typed)
    await app.tap('立即购买')
    await app.says(message)
  }
  await expect(activeTab(app)).toHaveText('待发货')
  await expect(app.top.getByText('合计：￥25.00')).toBeVisible()
})

for (const [what, fault, message] of [
  ['lost', { lost: true }, /结果未知/],
  ['incomplete', { data: { pay_status: 1 } }, /未能发起支付/],
] as const) {
  test(`no second order is created after a response that was ${what}`, async ({ app }) => {
    const orders = app.requestsTo('createOrder')
    await startBooking(app, '插座')
    await app.mockReply('shop.purchaseCommitOrder', fault)
    await app.tap('立即购买')
    await app.says(message)
    await app.tap('立即购买')
    await expect(activeTab(app)).toHaveText('全部')
    expect(orders).toHaveLength(1)
  })
}

test('the payment app is opened again for the same order', async ({ app, page }) => {
  const orders = app.requestsTo('createOrder')
  await startBooking(app, '门禁一体机')
  const buy = (await app.button('立即购买').elementHandle())!
  const [first] = await Promise.all([page.context().waitForEvent('page'), buy.click()])
  await buy.dispatchEvent('click')
  await first.close()
  await app.tap('取消支付')
  await payOutside(page, '支付', () => buy.click())
  await app.tap('已支付')
  await expect(activeTab(app)).toHaveText('待发货')
  expect(orders).toHaveLength(1)
})

test("an order that may have been paid can't be paid again until the list has reloaded", async ({ app }) => {
  await app.start('pages/shopbox/order/orderlist?type=0', '13800000001', 'owner')
  await app.tap('去付款', '支付宝')
  await app.fill({ 请输入支付密码: '123456' })
  await app.tap('立即支付')
  await payOutside(app.page, '支付', () => app.tap('在浏览器中支付'))
  await app.tap('取消支付')
  await app.mockReply('shop.OrderList', { code: 500, msg: '系统繁忙' })
  await app.top.getByLabel('返回').click()
  await expect(app.top).toContainText('系统繁忙')
  await expect(app.button('去付款')).toBeDisabled()
  await app.tap('点击重试')
  await expect(app.top.getByText('暂无相关订单...')).toBeVisible()
})

test('a sold-out variant is not ordered at the base price', async ({ app }) => {
  const orders = app.requestsTo('createOrder')
  await startBooking(app, '公寓密码门锁', '&attr_suk=香槟金,人脸版')
  await expect(app.top).not.toContainText('399.00')
  await app.tap('立即购买')
  await app.says('库存不足')
  expect(orders).toEqual([])
})

test('an unpaid order is cancelled, unless the service refuses', async ({ app }) => {
  await app.start('pages/shopbox/order/orderlist', '13800000001', 'owner')
  const cards = app.top.locator('article')
  await app.mockReply('shop.delOrder', { code: 400 })
  for (const [message, left] of [
    ['取消失败!', 5],
    ['取消成功!', 4],
  ] as const) {
    await app.tap('取消订单')
    await app.answerDialog('确认')
    await app.says(message)
    await expect(cards).toHaveCount(left)
  }
})

test('an order deleted in the list that opens after a payment leaves the list below, too', async ({
  app,
}) => {
  const lists: string[] = []
  app.page.on('request', (request) => request.url().includes('/order/list') && lists.push(request.url()))
  await app.start('pages/shopbox/order/orderlist', '13800000001', 'owner')
  await app.tap('去付款', '支付宝')
  await app.fill({ 请输入支付密码: '123456' })
  await app.tap('立即支付')
  await payAndConfirm(app)
  await expect(activeTab(app)).toHaveText('待发货')
  await app.top.getByRole('tab', { name: '已收货' }).click()
  await app.tap('删除订单')
  lists.length = 0
  await app.answerDialog('确认')
  await expect(app.top.getByText('暂无相关订单...')).toBeVisible()
  expect(lists).toHaveLength(1)
  await app.goBack()
  await expect(activeTab(app)).toHaveText('全部')
  await expect(app.top.locator('article')).toHaveCount(4)
})

test('an address is made the default, edited and deleted, and refusals are shown', async ({ app }) => {
  await app.start('pages/shopbox/address/shipaddre', '13800000001', 'owner')
  const chosen = app.top.locator('section.card', { has: app.page.locator('[aria-pressed=true]') })
  await app.mockReply('shop.DefaultAddress', { code: 400, msg: '暂不可设置' })
  await app.tap('默认地址')
  await app.says('暂不可设置')
  const reload = await app.hold(/address\/list/)
  await app.tap('默认地址')
  await app.says('设置成功')
  await expect(chosen, 'the old default address').toHaveAttribute('aria-disabled', 'true')
  await reload()
  await expect(chosen).toContainText('陈思雨')

  await app.tap('编辑')
  await expect(app.title).toHaveText('编辑收货地址')
  await expect(app.field('请选择收货地址')).toHaveValue('浙江省/杭州市/滨江区')
  await app.fill({ 请填写收货人姓名: '何雨桐' })
  await app.tap('确认编辑')
  await expect(chosen).toContainText('何雨桐')

  await app.mockReply('shop.delAddress', { code: 400, msg: '暂不可删除' })
  for (const message of ['暂不可删除', '删除成功']) {
    await app.tap('删除')
    await app.answerDialog('确定')
    await app.says(message)
  }
  await expect(chosen).toContainText('王承安')
  await expect(app.top.locator('section.card')).toHaveCount(1)
})

test('a landlord settles several fees at once, and the reminder is gone', async ({ app, page }) => {
  const payments = app.requestsTo('createPay')
  await app.start('', '13800000008', 'owner')
  await app.tap('前往支付', '立即结算')
  await app.says('暂未选中结算账单')
  const checkboxes = app.top.getByRole('checkbox')
  await checkboxes.nth(1).click()
  await checkboxes.nth(2).click()
  await expect(app.top.getByText('金额：83.90')).toBeVisible()
  await app.tap('全选', '立即结算')
  await expect(app.top.getByText('￥443.90')).toBeVisible()

  for (let times = 0; times < 2; times++) {
    await app.tap('确认支付', '取消支付')
  }
  await app.tap('微信', '确认支付')
  await app.says(/已发起过支付/)
  await app.answerDialog('取消')
  const id = expect.any(Number)
  expect(payments).toEqual([{ pay_method: 'alipay', ids: [id, id, id] }])

  await app.tap('确认支付')
  await app.answerDialog('确定')
  const unpaid = page.waitForResponse('**/checkUnpaidBill')
  await payAndConfirm(app)
  await app.says('账单支付成功,1s后跳转')
  expect((await (await unpaid).json()).data.amount).toBe('0.00')
  await expect(app.top).toHaveAttribute('data-page', 'pages/index/index')
  await expect(page.getByText('待缴金额')).toBeHidden()
})

test('a service fee shows its device and can be paid on its own', async ({ app, page }) => {
  await app.start('pages/index/servicefee_pay', '13800000008', 'owner')
  await expect(app.title).toHaveText('智能设备流量费')
  await app.tap('详情')
  await app.top.getByRole('button', { name: '查看设备' }).first().click()
  await app.tap('103电表')
  await expect(app.top.getByRole('dialog')).toContainText(
    /单价：￥36.00\/年.*周期：\d{4}年-\d\d月 - \d{4}年-\d\d月/,
  )
  await expect(app.button('立即结算')).toBeHidden()
  await page.goBack()
  await expect(app.top.getByRole('dialog')).toBeHidden()
  await app.top.getByLabel('返回').click()
  await app.tap('确认支付')
  await payAndConfirm(app)
  await expect(app.top.getByRole('dialog')).toContainText('门锁网关流量费')
})

test('a service fee is not paid twice from its own page', async ({ app, page }) => {
  const payments = app.requestsTo('createPay')
  await app.start('pages/service_he/index?qfuflg=1', '13800000008', 'owner')
  await app.tap('门锁网关流量费', '立即结算', '确认支付', '取消支付')
  await app.top.getByLabel('返回').click()
  await app.tap('立即结算', '确认支付')
  await app.says(/已发起过支付/)
  expect(payments).toEqual([{ pay_method: 'alipay', ids: [expect.any(String)] }])

  await app.answerDialog('确定')
  await payOutside(page, '支付', () => app.tap('在浏览器中支付'))
  await app.tap('取消支付')
  await app.mockReply('servicebill.serviceBillList', { code: 500, times: 2 })
  await app.top.getByLabel('返回').click()
  await expect(app.top.getByText('点击重试')).toBeVisible()
  await expect(app.button('立即结算')).toBeHidden()
  await Promise.all([page.waitForResponse('**/serviceBill/list*'), app.tap('点击重试')])
  await expect(app.button('立即结算')).toBeHidden()
  await app.top.getByLabel('返回').click()
  await expect(app.title).toHaveText('账单列表')
  await expect(app.button('立即结算')).toBeDisabled()
})

const refusal = { code: 500, msg: '账单已支付或已失效' }
test('after a refused payment, only the bills that are still due are paid', async ({ app }) => {
  const bill = (id: number, amount: string) => ({ id, amount, status: 0 })
  const list = [bill(-1, '0.10'), bill(-2, '0.20')]
  await app.mockReply('servicebill.serviceBillList', { data: { list } })
  await app.start('pages/service_he/index?qfuflg=1', '13800000008', 'owner')
  await app.tap('全选', '立即结算')
  await expect(app.top.getByText('￥0.30')).toBeVisible()
  await app.mockReply('servicebill.createPay', refusal)
  await app.mockReply('servicebill.serviceBillList', { data: { list: [bill(-2, '0.20')] }, times: 2 })
  await app.tap('确认支付')
  await app.says(refusal.msg)
  await expect(app.top.getByText('￥0.20')).toBeVisible()
  expect(await app.sentBy(app.button('确认支付'))).toEqual({ pay_method: 'alipay', ids: [-2] })
})

test('a fee that was paid meanwhile is not offered again', async ({ app }) => {
  await app.start('pages/index/servicefee_pay', '13800000008', 'owner')
  await expect(app.button('确认支付')).toBeEnabled()
  await app.mockReply('servicebill.serviceBillSubmitPay', refusal)
  await app.mockReply('servicebill.checkUnpaidBill', { data: { amount: '0.00' } })
  await app.tap('确认支付')
  await expect(app.top.getByText('暂无待缴账单')).toBeVisible()
})

test('all bills can be selected, even beyond the first page', async ({ app }) => {
  const list = Array.from({ length: 115 }, (_, index) => ({ id: -1 - index, amount: '0.10', status: 0 }))
  await app.mockReply('servicebill.serviceBillList', { data: { list } })
  await app.mockReply('servicebill.serviceBillList', {
    data: { list: [{ id: 1, amount: 0.2, status: '0' }] },
  })
  await app.start('pages/service_he/index?qfuflg=1', '13800000008', 'owner')
  await app.tap('全选')
  await expect(app.top.getByText('金额：11.50')).toBeVisible()
  await app.top.locator('.list-footer').scrollIntoViewIfNeeded()
  await expect(app.top.locator('.bill')).toHaveCount(116)
  await app.tap('全选')
  await expect(app.top.getByText('金额：11.70')).toBeVisible()
})
