import type { Page } from '@playwright/test'
import { expect, test, type App, type Side } from './app'
import { payOutside } from './paying'
import { first, seededWorld } from './visit'

const world = seededWorld()
/** The lease of the resident with prepaid meters. */
const lease = first(
  world.contracts,
  (lease) => lease.status === '2' && lease.lessee_info[0]?.mobile === '13800000004',
)
const homeMeter = (kind: 'electric' | 'water') => first(world.meters, { kind, room_id: lease.room_id })
const spareMeter = (device_name: string) =>
  first(world.meters, { device_name, property_id: lease.property_id })
const electricPage = (id: number) => `pages/smartyjbox/electricitylog?electric_meter_id=${id}`
const waterPage = (id: number) => `pages/smartyjbox/watermeterhe/waterlog?water_meter_id=${id}`
const ROOM = `pages/smartyjbox/shebeilist?property_id=${lease.property_id}&room_id=${lease.room_id}`
const HOME_DEVICES = 'pages/tenantbox/smartyjbox/shebeilist'
const BALANCES = 'pages/user/prepaymentbox/prepaymentlist'

const card = (app: App, text: string) =>
  app.top.locator('article, .list-row > section').filter({ hasText: text })
const loadingMask = (page: Page) => page.locator('.loading-mask')

/** Restarts the app in the same world, logged in as the landlord or the resident. */
const restartAs = (app: App, side: Side, address: string) =>
  app.restart(address, side === 'owner' ? '13800000001' : '13800000004', side)

test('a meter is added, bound, cut off, read and swapped, and its replacement is unbound and deleted', async ({
  app,
  page,
}) => {
  test.slow()
  const { property_id } = lease
  await app.start(
    `pages/smartyjbox/metercollectorhe/metercollector?tjisbflg=2&property_id=${property_id}`,
    '13800000001',
    'owner',
  )
  await app.tap('添加电表集中器')
  await app.fill({ 请输入集中器名称: '新集中器', 请输入集中器编号: 'JZ1' })
  expect(await app.sentBy(app.button('提交'), 'batchCreate')).toEqual({
    property_id: String(property_id),
    data: [{ device_name: '新集中器', device_no: 'JZ1', device_type: 1 }],
  })
  await expect(card(app, '新集中器')).toContainText('【在线】')

  await restartAs(app, 'owner', `pages/smartyjbox/electricmeter?property_id=${property_id}`)
  await app.tap('添加电表', '多加一个电表')
  for (const [index, name] of ['甲表', '乙表'].entries()) {
    await app.top.getByPlaceholder('请输入电表名称').nth(index).fill(name)
    await app.top.getByPlaceholder('请输入电表编号').nth(index).fill('900')
  }
  await app.tap('预付费')
  await app.top.getByPlaceholder('请输入初始读数').first().fill('100.5')
  await app.top.getByPlaceholder('请设置电表倍率').first().fill('2')
  await app.tap('提交')
  await app.says('编号900已存在')
  await app.field('请输入电表编号').fill('901')
  await app.tap('提交')
  await expect(card(app, '甲表')).toContainText(/900 （2 倍）.*【预付费】/)

  await restartAs(app, 'owner', ROOM)
  // The room's list must have loaded, or it could take the reply that is mocked below.
  await expect(card(app, '智能电表')).toBeVisible()
  await app.tap('绑定设备', '绑定电表')
  await app.says('请选择电表')
  await card(app, '甲表').click()
  // Another user binds it meanwhile, so that it disappears from the refreshed list.
  await app.mockReply('hardware.getElectricMeterList', { data: { list: [] } })
  await app.pullDown(500)
  await expect(card(app, '甲表')).toBeHidden()
  await app.tap('绑定电表')
  await app.says('请选择电表')
  await app.tap('搜索')
  await card(app, '甲表').click()
  await app.tap('绑定电表')
  await expect(app.title).toHaveText('设备')
  await card(app, '甲表').click()

  await app.tap('更多', '编辑')
  await app.field('选择集中器').click()
  await app.tap('选中新集中器')
  await app.answerDialog()
  await expect(app.field('选择集中器')).toHaveValue('JZ1')
  expect(await app.sentBy(app.button('提交'), '/update/')).toEqual({
    device_name: '甲表',
    collector_id: expect.any(Number),
  })

  await app.tap('更多', '断电', '确认')
  await app.says('请输入通断密码')
  await app.fill({ 请输入通断密码: '123456' })
  await app.tap('确认')
  await expect(app.top.getByText('断电中')).toBeVisible()
  await app.tap('更多', '日志')
  await expect(card(app, '拉闸成功')).toContainText('电表编号：900')

  await restartAs(app, 'tenant', HOME_DEVICES)
  await expect(card(app, '甲表')).toContainText('已断电')

  await restartAs(app, 'owner', ROOM)
  await card(app, '甲表').click()
  await app.tap('更多', '电表抄表')
  await expect(page.getByRole('dialog').filter({ hasText: '甲表最新数据' })).toContainText(
    '实际用量：201.0000度',
  )
  await app.tap('关闭', '更多', '换表')
  await card(app, '乙表').click()
  await app.tap('换绑电表')
  await expect(app.title).toHaveText('设备')
  await expect(card(app, '甲表')).toHaveCount(0)

  await card(app, '乙表').click()
  await app.tap('更多', '解绑')
  await app.answerDialog()
  await expect(app.top.getByRole('heading', { name: 'B座-5层-502' })).toBeHidden()
  await app.tap('更多', '删除')
  await app.says('您确定要删除电表：901吗？')
  await app.answerDialog()
  await expect(app.title).toHaveText('设备')
  await expect(card(app, '乙表')).toHaveCount(0)
})

test('a meter becomes a shared one, and its cost is split by percentages', async ({ app, page }) => {
  await app.start(waterPage(spareMeter('备用水表1').id), '13800000001', 'owner')
  await app.tap('更多', '设置为公摊表', '按比例计算')
  await app.fill({ 请输入公摊方案名称: '绿化用水' })
  await app.tap('设置公摊水表')
  await app.says('是否前往配置房间?')
  await app.answerDialog()
  await expect(page.locator('[data-page$=public_meter]')).toHaveCount(0)

  await app.fill({ 请输入单价: '3.5' })
  await app.tap('提交设置')
  await app.says('请选择公摊房间')
  await app.tap('默认均摊', 'A座', '1层')
  await page.getByRole('checkbox', { name: '102', exact: true }).click()
  await app.fill({ '102比例': '70', '103比例': '30' })
  await app.tap('按比例计算')
  expect(await app.sentBy(app.button('提交设置'), 'schemeConfig')).toEqual({
    scheme_name: '绿化用水',
    scheme_type: '2',
    proportion_type: 2,
    price: '3.5',
    room_data: [{ room_id: expect.any(Number), calc_proportion: '70' }],
  })
  await expect(app.top.getByText('【公摊水表】')).toBeVisible()

  await restartAs(app, 'owner', 'pages/smartyjbox/publicbox/index')
  await card(app, '绿化用水').getByText('公摊设置').click()
  await expect(page.getByRole('checkbox', { name: 'A座' })).toBeChecked()
  await expect(page.getByRole('checkbox', { name: 'B座' })).not.toBeChecked()
  await page.goBack()
  await card(app, '绿化用水').getByText('删除').click()
  await app.answerDialog()
  await expect(card(app, '绿化用水')).toHaveCount(0)
})

test('a public meter needs a scheme name, even if its property has to be picked', async ({ app }) => {
  const meter = spareMeter('备用水表1')
  await app.mockReply('watermeterhe.getWaterMeterDetail', { data: meter })
  await app.start(waterPage(meter.id), '13800000001', 'owner')
  await app.tap('更多', '设置为公摊表')
  await app.optionsLoaded()
  const sent = app.requestsTo('waterMeter/setPublic')
  await app.tap('设置公摊水表')
  await app.says('请输入公摊方案名称')
  expect(sent).toEqual([])
})

test('a resident tops up a prepaid meter, and the landlord sees it and refunds a part', async ({
  app,
  page,
}) => {
  const { device_no, balance } = homeMeter('electric')
  const plus = (yuan: number) => (Number(balance) + yuan).toFixed(2)
  await app.start(HOME_DEVICES, '13800000004', 'tenant')
  await app.tap('预存')
  await app.fill({ 请输入预存金额: '50' })
  await app.tap('支付宝')
  await app.top.getByRole('checkbox').click()
  expect(await app.sentBy(app.button('确认'), 'balancePrestore')).toEqual({
    pay_type: 'alipay',
    amount: '50',
    pay_password: '',
  })
  await payOutside(page, '支付', () => app.tap('在浏览器中支付'))
  await app.tap('已支付')
  await expect(card(app, device_no)).toContainText(`余额：${plus(50)}`)

  await restartAs(app, 'owner', BALANCES)
  await card(app, device_no).getByText('退费').click()
  await app.tap('全部')
  await expect(app.field('请输入退费金额')).toHaveValue(plus(50))
  await app.fill({ 请输入退费金额: '20.1' })
  await app.tap('确认')
  await card(app, device_no)
    .getByText(`￥${plus(29.9)}`)
    .click()
  await expect(app.title).toHaveText('B座-5层-502明细')
  await expect(app.top.getByRole('article').first()).toContainText('-20.10元')
  await expect(app.top.getByRole('article').nth(1)).toContainText('+50.00元')
})

test('after a refund with a lost response, every page asks before sending it again', async ({
  app,
  page,
}) => {
  const { device_no, balance } = homeMeter('electric')
  await app.start(BALANCES, '13800000001', 'owner')
  async function refund() {
    await card(app, device_no).getByText('退费').click()
    await app.fill({ 请输入退费金额: '20' })
    await app.tap('确认')
  }
  await app.mockReply('hardware.deviceBalanceRefund', { lost: true })
  await refund()
  await app.says(/操作结果未知/)
  await expect(app.top.getByRole('article').first()).toContainText('-20.00元')
  await app.goBack()
  await refund()
  await app.says(/确定再次提交吗/)
  await app.answerDialog('取消')
  await page.goBack()
  await expect(card(app, device_no)).toContainText(`￥${(Number(balance) - 20).toFixed(2)}`)

  await page.goto('/#/pages/yfprepaid_he/index')
  await card(app, device_no).getByText('预存/退款').click()
  await page.getByRole('radio', { name: '退费' }).click()
  await app.fill({ 请输入退费金额: '20' })
  await app.tap('提交')
  await app.says(/确定再次提交吗/)
})

test('after a refused refund, the current balance is offered', async ({ app, page }) => {
  const { id, device_no } = homeMeter('electric')
  await app.start(BALANCES, '13800000001', 'owner')
  const balanceLoaded = () => page.waitForResponse(/DeviceList\?keywords=\d/)
  await Promise.all([balanceLoaded(), card(app, device_no).getByText('退费').click()])
  await app.fill({ 请输入退费金额: '20' })
  await app.mockReply('hardware.deviceBalanceRefund', { code: 500, msg: '退费金额不能大于剩余金额' })
  await app.mockReply('hardware.prepaidDeviceList', { data: { list: [{ id, balance: '12.30' }] }, times: 2 })
  await Promise.all([balanceLoaded(), app.tap('确认')])
  await app.tap('全部')
  await expect(app.field('请输入退费金额')).toHaveValue('12.30')
})

test('a lock is bound from the page of a room, and a search clears the selection', async ({ app, page }) => {
  await app.start(`pages/realbox/realdeta?room_id=${lease.room_id}`, '13800000001', 'owner')
  await page.getByRole('tab', { name: '门锁' }).click()
  await app.tap('绑定设备')
  await expect(app.title).toHaveText('智能硬件')
  await app.tap('备用门锁')
  await app.fill({ 输入锁名称搜索: '备用' })
  await app.tap('搜索')
  await expect(app.top.getByRole('radio')).toHaveCount(1)
  await app.tap('绑定门锁')
  await app.says('请先选中门锁')
  await app.top.getByRole('radio').click()
  await app.tap('绑定门锁')
  await expect(app.title).not.toHaveText('智能硬件')
  await expect(app.top.getByText('备用门锁')).toBeVisible()
})

test('a debt is paid off with the payment password, but not overpaid', async ({ app, page }) => {
  const { id, device_no, balance } = homeMeter('water')
  const debt = String(-Number(balance))
  await page.clock.install()
  await app.start(BALANCES, '13800000001', 'owner')
  await page.getByRole('tab', { name: '水表', exact: true }).click()
  await card(app, device_no).getByText('预存').click()
  const amount = app.field('请输入预存金额')
  await amount.fill('999')
  await app.tap('确认')
  await app.says('请输入支付密码')
  await app.fill({ 请输入支付密码: '123456' })
  await app.tap('确认')
  await app.says(`预存金额不能大于${debt}`)
  await amount.fill('998')
  await page.clock.fastForward(1000)
  await expect(amount, 'a new amount is not replaced').toHaveValue('998')
  await app.tap('确认')
  await expect(amount).toHaveValue(debt)

  await app.mockReply('hardware.prepaidDeviceList', { code: 400, msg: '暂无数据' })
  await app.tap('确认')
  await app.says(/^暂无数据.*确定预存吗/)
  await app.answerDialog('取消')
  await app.mockReply('hardware.prepaidDeviceList', { data: { list: [{ id, balance: '-3.00' }] }, times: 2 })
  await app.tap('确认')
  await app.says('欠费金额已变为3元，请核对后再预存')
  await app.tap('确认')
  await app.says('请输入预存金额')
  await amount.fill('3')
  await app.tap('确认')
  await expect(card(app, device_no)).toContainText(`￥${(Number(balance) + 3).toFixed(2)}`)

  await app.mockReply('hardware.prepaidDeviceList', { data: { list: [] } })
  await card(app, device_no).getByText('预存').click()
  await expect(amount, 'no debt is left').toHaveValue('')
})

test('the resident closes the valve', async ({ app, page }) => {
  await app.start(HOME_DEVICES, '13800000004', 'tenant')
  await page.getByRole('tab', { name: '水表', exact: true }).click()
  await app.tap('开阀中')
  await expect(app.title).toHaveText('用水量')
  await app.tap('关阀')
  await app.answerDialog('确认')
  await expect(app.button('开阀')).toBeEnabled()
  await page.goBack()
  await expect(app.top.getByText('关阀中')).toBeVisible()
})

test.describe('a command', () => {
  test('that fails marks the meter offline, and a wrong password is forgotten', async ({ app, page }) => {
    await app.start(electricPage(homeMeter('electric').id), '13800000001', 'owner')
    await app.tap('更多', '断电')
    await app.fill({ 请输入通断密码: '1' })
    await app.tap('确认')
    await app.says('通断密码错误')
    await app.tap('更多', '断电')
    await expect(app.field('请输入通断密码')).toHaveValue('')
    await app.tap('取消')

    await app.mockReply('hardware.processResult', { data: { status: 2, msg: '设备无响应' } })
    await app.tap('更多', '更新')
    await app.says('设备无响应')
    await expect(app.top.getByText('离线中')).toBeVisible()
    await expect(loadingMask(page)).toBeHidden()
  })

  test('asks for a password that was set on another phone once the service has refused', async ({
    app,
    page,
  }) => {
    await app.start('pages/index/placeholderindex', '13800000001', 'owner')
    await page.evaluate(() => {
      const user = { ...JSON.parse(localStorage.app_user_info), is_set_onoff_password: 0 }
      localStorage.app_user_info = JSON.stringify(user)
    })
    await page.goto(`/#/${electricPage(homeMeter('electric').id)}`)
    await page.reload()
    await app.tap('更多', '断电', '确认')
    await app.says('通断密码错误')
    await app.tap('更多', '断电')
    await expect(app.field('请输入通断密码')).toBeVisible()
  })

  test('that times out shows the current state of the meter', async ({ app, page }) => {
    await page.clock.install()
    await app.start(electricPage(homeMeter('electric').id), '13800000001', 'owner')
    await app.mockReply('hardware.processResult', { data: { status: 0 }, times: 99 })
    await app.tap('更多', '断电')
    await app.fill({ 请输入通断密码: '123456' })
    await Promise.all([page.waitForResponse(/queryOperateResult/), app.tap('确认')])
    await expect(loadingMask(page)).toBeVisible()
    await expect(app.top.getByText('通电中')).toBeVisible()
    await app.mockReply('hardware.dbElectricMeterDetail', { data: { status: 1, device_status: 2 }, times: 2 })
    await page.clock.fastForward(61_000)
    await app.says('操作超时，请重新操作！')
    await expect(loadingMask(page)).toBeHidden()
    await expect(app.top.getByText('断电中')).toBeVisible()
  })

  test('continues after a lost poll and after its page is closed, and its result then names the meter', async ({
    app,
    page,
  }) => {
    await app.start(ROOM, '13800000001', 'owner')
    await card(app, '智能水表').click()
    await app.mockReply('watermeterhe.waterOperateResult', { lost: true })
    await app.tap('更多', '关阀')
    await app.fill({ 请输入通断密码: '123456' })
    await Promise.all([page.waitForRequest(/queryOperateResult/), app.tap('确认')])
    await app.goBack('设备')
    await expect(loadingMask(page)).toBeHidden()
    await app.says('B座-5层-502水表：关阀成功')
    await expect(card(app, '智能水表')).toContainText('关阀中')
  })
})

test('a bound meter opened by its id alone is not offered for deletion, and keeps its collector', async ({
  app,
  page,
}) => {
  await app.start(electricPage(homeMeter('electric').id), '13800000001', 'owner')
  await app.tap('更多')
  await expect(app.button('解绑')).toBeVisible()
  await expect(page.getByRole('button', { name: '删除' })).toBeHidden()

  await app.mockReply('hardware.dbElectricMeterDetail', { code: 500, msg: '详情出错' })
  await app.tap('编辑')
  await expect(app.top.getByRole('alert')).toContainText('详情出错')
  await app.fill({ 请输入电表名称: '新名字' })
  expect(await app.sentBy(app.button('提交'), '/update/')).toEqual({ device_name: '新名字' })
  await expect(app.top.getByText('电表名称：新名字')).toBeVisible()

  await app.tap('更多', '改后付费')
  expect(await app.sentBy(app.button('确认'), 'switchChargeType')).toEqual({
    charge_type: 1,
    balance: '',
  })
  await expect(app.top.getByText('【后付费】')).toBeVisible()
})

test('a manual reading appears in the calendar and in the table of days', async ({ app, page }) => {
  const { id, read_num } = spareMeter('备用电表3')
  await app.start(electricPage(id), '13800000001', 'owner')
  await app.tap(/本月累计\s*0\.00/)
  await app.says('暂无数据！')
  await app.tap('更多', '电表抄表')
  await page.getByPlaceholder('请输入电表读数', { exact: true }).fill(String(Number(read_num) + 7.5))
  await app.tap('提交')
  await app.says('请输入电表读数(尖)')
  for (const band of '尖峰平谷') await app.fill({ [`请输入电表读数(${band})`]: '0' })
  await app.tap('抄读日期', '25日', '确认', '提交')
  await app.answerDialog()
  await app.top.locator('.day', { hasText: '25' }).click()
  await expect(page.getByRole('dialog').filter({ hasText: '当天用量' })).toContainText(
    '当天用量（总）：7.50度',
  )
  await app.tap('关闭', '本月累计')
  await expect(app.top.getByRole('cell').last()).toHaveText('7.50')
  await app.tap('尖峰平谷')
  await expect(app.top.getByRole('cell').last()).toContainText('谷：')
})

test('the overview shows the figures that have loaded, and none for a refused period', async ({ app }) => {
  await app.mockReply('hardware.deviceCountList', { data: { electric_meter: { abnormal_num: '3' } } })
  await app.mockReply('hardware.deviceCountList', { code: 500, msg: '统计出错' })
  await app.start('pages/smartyjbox/devicestatistics', '13800000001', 'owner')
  const cards = app.top.getByRole('article')
  await expect(cards.nth(0)).toContainText('异常表总数：3')
  await expect(cards.nth(1)).toContainText('异常表总数：--')
  await expect(app.top.getByRole('alert')).toContainText('统计出错')

  await cards.nth(2).getByText('本月用电量').click()
  await expect(app.top.getByText('本年用电量')).toBeVisible()
  await app.mockReply('hardware.getDeviceMonthCountList', { code: 500, msg: '年份出错' })
  const year = new Date().getFullYear()
  await app.tap(`${year}年`, `${year - 1}年`)
  await expect(app.top.getByRole('alert')).toContainText('年份出错')
  await expect(app.top.getByText('本年用电量')).toBeHidden()
})

test('the overview loads figures only for the properties on screen, and again after a change', async ({
  app,
}) => {
  const requests = app.requestsTo('energyStatistics')
  await app.start('pages/smartyjbox/devicestatistics', '13800000009', 'owner')
  const cards = app.top.getByRole('article')
  await expect(cards).toHaveCount(40)
  await cards.last().scrollIntoViewIfNeeded()
  await expect(cards.last()).toContainText(/异常表总数：\d/)

  await cards.last().getByText('异常天数').first().click()
  await app.top.getByText('电表读数').first().click()
  await app.top.getByText('电表编号').first().click()
  await app.tap('更多', '编辑')
  await app.fill({ 电表名称: '新电表' })
  await app.mockReply('hardware.deviceCountList', {
    data: { electric_meter: { abnormal_num: '77' } },
    times: 9,
  })
  await app.tap('提交')
  await expect(app.title).toHaveText('用电量')
  for (const title of [/号/, /号/, '水电管理']) {
    await app.goBack()
    await expect(app.title).toHaveText(title)
  }
  await expect(cards.last()).toContainText('异常表总数：77')
  expect(requests.length).toBeLessThan(25)
})

test("a meter's page notices a swap whose response was lost", async ({ app, page }) => {
  await app.start(waterPage(homeMeter('water').id), '13800000001', 'owner')
  await app.tap('更多', '换表')
  await card(app, '备用水表1').click()
  await app.mockReply('hardware.changeBindDevice', { lost: true })
  await app.tap('换绑水表')
  await app.says(/结果未知/)
  await page.goBack()
  await app.tap('更多', '删除')
  await app.says(/您确定要删除水表/)
})

test('pulling down reloads both device lists of a room, and shows why one failed', async ({ app }) => {
  await app.mockReply('hardware.getElectricMeterList', { data: { list: [] } })
  await app.mockReply('watermeterhe.getWaterMeterList', { data: null })
  await app.start(ROOM, '13800000001', 'owner')
  await expect(app.top.getByText('暂无数据...')).toBeVisible()
  await app.mockReply('hardware.getElectricMeterList', { code: 500, msg: '电表出错' })
  await app.pullDown()
  await expect(card(app, '智能水表')).toBeVisible()
  await expect(app.top.getByRole('alert')).toContainText('电表出错')
})

test('a manual reading appears in the list of rooms, which keeps its scroll position', async ({
  app,
  page,
}) => {
  const { id, read_num } = spareMeter('备用水表3')
  const reading = (Number(read_num) + 2).toFixed(2)
  await app.start(ROOM, '13800000001', 'owner')
  await app.tap('绑定设备')
  await page.getByRole('tab', { name: '水表', exact: true }).last().click()
  await card(app, '备用水表3').click()
  expect(await app.sentBy(app.button('绑定水表'), '/bind/')).toEqual({
    device_type: 2,
    device_ids: [id],
  })
  await expect(app.title).toHaveText('设备')

  await restartAs(app, 'owner', `pages/smartyjbox/roomwateraddmeter?property_id=${lease.property_id}`)
  await app.tap('全部房间', 'B座', '全部房间')
  const room = app.top.locator('.list-row', { hasText: 'B座-5层-502' })
  await expect(async () => {
    await app.top.locator('.list-row').last().scrollIntoViewIfNeeded()
    await expect(room).toBeVisible({ timeout: 500 })
  }).toPass()
  await room.click()
  await card(app, '备用水表3').click()
  await app.tap('更多', '水表抄表')
  await app.fill({ 请输入水表读数: reading })
  await app.tap('提交')
  await app.answerDialog()
  for (const title of ['用水量', 'B座-5层-502']) {
    await expect(app.title).toHaveText(title)
    await page.goBack()
  }
  await expect(room).toContainText(`水表(2)读数：${reading}吨`)
  await expect(room).toBeInViewport()
})

for (const [name, route] of [
  ['水表', 'watermeterhe/addwater'],
  ['集中器', 'metercollectorhe/addcollector'],
]) {
  test(`without a property nothing is sent from ${route}`, async ({ app, page }) => {
    await app.start(`pages/smartyjbox/${route}`, '13800000010', 'owner')
    await expect(page.getByLabel('选择物业')).toHaveValue(`暂无物业，不可添加${name}`)
    await app.fill({ [`请输入${name}名称`]: '甲', [`请输入${name}编号`]: '1' })
    const requests: string[] = []
    page.on('request', (request) => requests.push(request.url()))
    await app.tap('提交')
    await app.says('请选择物业')
    expect(requests.join()).not.toContain('batchCreate')
  })
}
