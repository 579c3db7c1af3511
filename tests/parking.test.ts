import { expect, test, type App } from './app'
import { first, seededWorld } from './visit'

const world = seededWorld()
const lot = first(world.lots, { name: '澄湖公寓停车场' })
const merchant = first(world.merchants, { mer_name: '湖畔小厨' })
const inLot = `parkingId=${lot.id}`

test.use({ viewport: { width: 360, height: 740 }, hasTouch: true })

async function start(app: App, address: string) {
  await app.page.clock.install()
  await app.start(`pages/parkinglot_he/${address}`, '13800000001', 'owner')
}

const shown = (app: App, text: string) => app.top.getByText(text, { exact: true }).filter({ visible: true })
const rows = (app: App) => app.top.locator('.list-row')

const box = (app: App, number: number) => app.button(RegExp(`车牌第${number}位`))
const key = (app: App, name: string) =>
  app.top.getByLabel('车牌键盘').getByRole('button', { name, exact: true })
async function typePlate(app: App, plate: string) {
  await box(app, 1).tap()
  for (const name of [...plate, '完成']) await key(app, name).tap()
}

/** Taps a button and returns the fields that it sends, after the success message and the delay that follows. */
async function sent(app: App, button: string, success: string) {
  const fields = await app.sentBy(app.page.getByRole('button', { name: button, exact: true }).last())
  await app.says(success)
  await app.page.clock.fastForward(2000)
  // For 500 ms after the form has closed by itself, the app ignores touches.
  await app.page.clock.fastForward(500)
  return fields
}

test('a lot is set up, a vehicle takes a space, and a coupon is sold, granted and voided', async ({
  app,
  page,
}) => {
  test.slow()
  await start(app, 'index')
  await app.tap('添加车场')
  await app.fill({
    车场编号: 'P100',
    车场名称: '东门车场',
    车场联系人: '老周',
    联系电话: '13900000000',
    车位数量: '20',
  })
  await app.tap('提交')
  await app.says('请编辑车场地址')
  await app.fill({ 车场地址: '东门路1号' })
  expect(await sent(app, '提交', '添加成功')).toMatchObject({ charge_type: 1, is_show: 1, longitude: '' })

  await app.tap('东门车场', '车场管理', '收费规则', '按次收费')
  await app.fill({ 规则名称: '按次', 免费时长: '0', 出场时长: '15' })
  await app.field('收费金额').pressSequentially('5.5')
  // The second decimal point is rejected and the caret stays.
  await page.keyboard.press('Home')
  await page.keyboard.type('.1')
  expect(await sent(app, '提交', '提交成功')).toMatchObject({ type: '2', once_charge: '15.5' })

  await app.tap('车场管理', '通道管理', '添加通道')
  await app.fill({ 通道名称: '东入口', 通道编号: '1', 通道二维码: 'E1' })
  await sent(app, '提交', '添加成功')
  await rows(app).click()
  await app.tap('生成二维码')
  await expect(app.top.getByRole('img', { name: '二维码' })).toBeVisible()
  await page.touchscreen.tap(10, 100)
  await app.goBack('通道管理')
  await app.goBack('东门车场详情')

  await app.tap('车场管理', '相机管理', '添加相机')
  await app.fill({ 相机名称: '东相机', 相机序列号: 'C1', '相机 I P': '10.0.0.1' })
  await app.pick('车场通道')
  await sent(app, '提交', '添加成功')
  await expect(rows(app)).toContainText('通道名称：东入口')
  await app.goBack('东门车场详情')

  // Adds a group from the vehicle's form, which must then offer it.
  await app.tap('固定车辆', '添加固定车辆')
  await typePlate(app, '浙A12345')
  await app.pick('车辆类型')
  await app.pick('起始时间')
  await app.pick('结束时间')
  await app.tap('车位组', '前往车位组管理 →', '添加车位组')
  await app.fill({ 车位组名称: '东区', 车位个数: '1', 联系电话: '13900000000' })
  await app.pick('起始时间')
  await app.pick('结束时间')
  await sent(app, '提交', '添加成功')
  await expect(rows(app)).toContainText('剩余车位（1）')
  await app.goBack('添加固定车辆')
  await app.tap('车位组', '东区', '确认')
  expect(await sent(app, '提交', '添加成功')).toMatchObject({ plate_number: '浙A12345', car_type: '81' })
  await expect(rows(app)).toContainText('所属车组：东区')
  await app.goBack('东门车场详情')
  await app.tap('车位组')
  await expect(rows(app)).toContainText('剩余车位（0）')
  await app.goBack('东门车场详情')

  await app.tap('优惠券', '添加优惠券')
  await app.pick('优惠类型')
  await app.fill({ 优惠券名称: '减五元', 优惠值: '5', 购买单价: '2.5' })
  await sent(app, '提交', '添加成功')
  await app.goBack('东门车场详情')

  await app.tap('商家管理', '添加商家')
  await app.fill({ 商家名称: '面馆', 联系人: '小李', 联系电话: '13900000001', 商家地址: '东门路2号' })
  await sent(app, '提交', '添加成功')
  await rows(app).click()
  await app.tap('优惠券购买管理', '购买优惠券')
  await app.pick('选择优惠券')
  await app.fill({ 购买数量: '3' })
  expect(await sent(app, '提交', '购买成功')).toMatchObject({ buy_num: '3', pay_price: '7.50' })
  await expect(rows(app)).toContainText('付款金额：7.50元')
  await app.goBack('商家详情')
  await app.tap('商家优惠券管理')
  await expect(rows(app)).toContainText('3【剩余：3】')
  await app.tap('删除优惠券')
  expect(await sent(app, '确定', '删除成功')).toEqual({ mer_ticket_id: [expect.any(Number)] })
  await expect(shown(app, '暂无数据...')).toBeVisible()
  for (const title of ['商家详情', '商家管理', '东门车场详情']) await app.goBack(title)

  await app.tap('优惠券')
  await rows(app).click()
  await app.tap('发放优惠券')
  await app.answerDialog('确认')
  await expect(app.top.getByRole('img', { name: '二维码' })).toBeVisible()
  const picture = page.waitForEvent('download')
  await app.tap('分享')
  expect((await picture).suggestedFilename()).toMatch(/\.jpg$/)
  await app.goBack('优惠券详情')
  await app.tap('发放记录', '作废处理')
  await app.fill({ 作废原因: '发错了' })
  await sent(app, '确认', '操作成功！')
  await expect(rows(app)).toHaveCount(0)
  await app.tap('已失效')
  await expect(rows(app)).toContainText('失效原因：发错了')
})

interface Kind {
  list: string
  what: string
  /** The endpoints' keys begin with this. */
  keyPrefix: string
  /** Texts to fill in. The edit changes the first one. */
  texts: Record<string, string>
  picks?: string[]
  plate?: string
  /** Texts that the edit form does not load, so they are filled in again. */
  notLoaded?: Record<string, string>
}

const period = ['起始时间', '结束时间']
const contact = { 联系人: '小李', 联系电话: '13900000001' }
const kinds: Kind[] = [
  {
    list: 'camera_he/camera_list',
    what: '相机',
    keyPrefix: 'camera',
    texts: { 相机名称: '甲', 相机序列号: 'C1', '相机 I P': '10.0.0.1' },
    picks: ['车场通道'],
  },
  {
    list: 'channel_manag/channel_list',
    what: '通道',
    keyPrefix: 'aisle',
    texts: { 通道名称: '甲', 通道编号: '9', 通道二维码: 'E9' },
  },
  {
    list: 'parkspace_he/parkspace_list',
    what: '车位组',
    keyPrefix: 'carGroup',
    texts: { 车位组名称: '甲', 车位个数: '0', 车位单价: '12.50', 联系电话: '1' },
    picks: period,
  },
  {
    list: 'fixvehicle_he/fixvehicle_list',
    what: '固定车辆',
    keyPrefix: 'car',
    texts: { 车主名称: '甲' },
    picks: ['车辆类型', ...period],
    plate: '京B00001',
  },
  {
    list: 'coupon_he/coupon_list',
    what: '优惠券',
    keyPrefix: 'ticket',
    texts: { 优惠券名称: '甲', 优惠值: '5', 购买单价: '2.00', 停留时间: '0' },
    picks: ['优惠类型'],
  },
  {
    list: 'business_he/business_list',
    what: '商家',
    keyPrefix: 'merchant',
    texts: { 商家名称: '甲', 商家地址: '路口', ...contact },
  },
  {
    list: 'staffgly_he/staffgly_list',
    what: '商家账号',
    keyPrefix: 'account',
    texts: { 商家账号: '甲', ...contact },
    notLoaded: { 登录密码: 'abc123' },
  },
]

for (const { list, what, keyPrefix, texts, picks = [], plate, notLoaded = {} } of kinds) {
  test(`${what} can be added, edited after a refused load, and deleted after a refusal`, async ({ app }) => {
    await start(app, `${list}?${inLot}&merchantId=${merchant.id}`)
    await app.tap(`添加${what}`)
    if (plate) await typePlate(app, plate)
    await app.fill({ ...texts, ...notLoaded })
    for (const label of picks) await app.pick(label)
    const added = await sent(app, '提交', '添加成功')
    await rows(app).filter({ hasText: '甲' }).click()

    await expect(shown(app, '编辑')).toBeVisible()
    await app.mockReply(`parkingc.${keyPrefix}Detail`, { code: 500, msg: '服务繁忙' })
    await app.tap('编辑')
    await expect(app.top.getByRole('alert')).toContainText('服务繁忙')
    await expect(shown(app, '确认编辑')).toHaveCount(0)
    await app.tap('点击重试')
    await app.fill({ [Object.keys(texts)[0]!]: '乙', ...notLoaded })
    const edited = await sent(app, '确认编辑', '编辑成功')
    // All other fields must be sent back unchanged, including the lot's id.
    const asTexts = (fields: object) => Object.entries(fields).map(([name, value]) => `${name}=${value}`)
    expect(asTexts(edited)).toEqual(asTexts(added).map((text) => text.replace('甲', '乙')))
    await expect(app.top.locator('.record')).toContainText('乙')

    await app.mockReply(`parkingc.${keyPrefix}Delete`, { code: 400, msg: '暂不能删除' })
    await app.tap('删除')
    await app.says(`是否确认删除该${what}？请谨慎操作!`)
    await app.answerDialog()
    await app.says('暂不能删除')
    await app.tap('删除')
    await sent(app, '确定', '删除成功')
    await expect(rows(app).first()).toBeVisible()
    await expect(rows(app).filter({ hasText: /甲|乙/ })).toHaveCount(0)
  })
}

test("after a lost response to a deletion, the record can't be used", async ({ app }) => {
  await start(app, `fixvehicle_he/fixvehicle_data?carId=${first(world.fixedVehicles).id}`)
  await app.mockReply('parkingc.carDelete', { lost: true })
  await app.tap('删除')
  await app.answerDialog()
  await app.says(/结果未知/)
  await expect(app.top.getByRole('alert')).toContainText('不存在')
  await expect(app.top.locator('.bottom-bar')).toHaveAttribute('aria-disabled', 'true')
})

test('the plate keyboard is within a thumb’s reach, and a plate with a gap is refused', async ({ app }) => {
  await start(app, 'blacklist_he/add_black')
  await box(app, 1).tap()
  await key(app, '浙').tap()
  for (const name of ['1', '0', 'M', '删除']) {
    await key(app, name).tap({ trial: true })
    const { x, y, width, height } = (await key(app, name).boundingBox())!
    expect([x >= 0, x + width <= 360, y > 740 / 2, width >= 36, height >= 44]).not.toContain(false)
  }
  for (const name of [...'AD1234', '英文', '学']) await key(app, name).tap()
  await box(app, 8).tap()
  for (const name of ['4', '删除', '5']) await key(app, name).tap()
  await box(app, 3).tap()
  await key(app, '删除').tap()
  await app.field('请输入备注(该车辆为什么被列入黑名单？)').tap()
  await expect(key(app, '完成')).toBeHidden()
  await app.tap('确认')
  await app.says('请输入完整车牌号')

  await box(app, 3).tap()
  for (const name of ['8', '删除', 'F', '完成']) await key(app, name).tap()
  expect(await sent(app, '确认', '提交成功')).toEqual({ plate_number: '浙AF123学5', remark: '' })
})

test('the income figures open lists that load further pages', async ({ app }) => {
  await app.mockReply('parkingc.finadDataStatistics', { code: 500, msg: '服务繁忙' })
  await start(app, `parking_data?${inLot}`)
  await app.mockReply('parkingc.finadDataStatistics', { data: [] })
  await app.tap('点击重试')
  await expect(shown(app, '0.00')).toBeVisible()
  // The lot has data of only a few years, so the test provides a full page and one more row.
  const years = Array.from({ length: 26 }, (_, ago) => ({
    year: 2025 - ago,
    entry_num: 1,
    output_num: 1,
    income: '5.00',
  }))
  for (const list of [years.slice(0, 25), years.slice(25)])
    await app.mockReply('parkingc.financeTcearList', { data: { list } })
  for (const [tab, caption] of Object.entries({ 日数据: '今日', 月数据: '当月', 年数据: '当年' })) {
    await app.tap(tab, `${caption}收入(元)`)
    await rows(app).nth(24).scrollIntoViewIfNeeded()
    await expect(rows(app).nth(25)).toContainText('车辆入场数')
    await app.goBack('停车场详情')
  }
})

test('a stay is found by its plate and corrected, but cannot end before it began', async ({ app }) => {
  const stay = first(world.stays, { output_time: '' })
  await start(app, `carpark_he/access_records?${inLot}&statusflg=1`)
  await expect(app.title).toHaveText('在场车辆')
  await app.pick('进场时间搜索')
  await expect(shown(app, '暂无数据...')).toBeVisible()
  // The next request sends the typed text, even without a tap on "搜索".
  await app.fill({ 车牌号搜索: stay.plate_number })
  await app.tap('清除日期')
  await expect(rows(app)).toHaveText([new RegExp(stay.plate_number)])

  await app.mockReply('parkingc.recordDetail', {
    data: { ...stay, status: 1, vehicle_type: 3, output_time: '2000-01-01 00:00:00' },
    times: 2,
  })
  await rows(app).click()
  await expect(app.top.locator('.record')).toContainText('【储值车】')
  await app.tap('编辑')
  await expect(app.field('出场时间')).toHaveValue('')
  const year = new Date().getFullYear()
  await app.pick('出场时间', `${year - 2}年`)
  await app.tap('编辑')
  await app.says('出场时间不能早于进场时间')
  await app.pick('出场时间', `${year - 1}年`, `${year}年`)
  expect(await sent(app, '编辑', '编辑成功')).toMatchObject({ vehicle_type: 3, enter_time: stay.enter_time })
  await expect(app.top.locator('.record')).toContainText('人工出场')

  const past = { ...stay, status: 2, output_time: '2000-01-01 00:00:00' }
  await app.mockReply('parkingc.recordDetail', { data: past })
  await app.mockReply('parkingc.recordUpdate', { data: null })
  await app.tap('编辑')
  await expect(app.field('出场时间')).toHaveValue(past.output_time)
  expect(await sent(app, '编辑', '编辑成功')).toMatchObject({ output_time: past.output_time })
})

test('a 0 in a price rule and a coupon without a value can be saved unchanged', async ({ app, page }) => {
  await app.mockReply('parkingc.getChargeConfig', { data: { ...lot.rule, free_enter_time: 0 } })
  await start(app, `charg_config?${inLot}`)
  expect(await sent(app, '提交', '提交成功')).toMatchObject({ free_enter_time: 0, once_charge: '' })

  await page.goto(
    `/#/pages/parkinglot_he/coupon_he/coupon_add?ticketId=${first(world.coupons, { ticket_type: '5' }).id}`,
  )
  expect(await sent(app, '确认编辑', '编辑成功')).toMatchObject({ ticket_type: '5', ticket_value: '' })
})

test('changing one lot of a merchant keeps the others, even those missing from the list', async ({ app }) => {
  const other = first(world.lots, { stall_num: '0' })
  await app.mockReply('parkingc.iotList', {
    data: { list: [lot, other].map(({ id, name }) => ({ id: String(id), name })) },
  })
  await start(app, `business_he/business_add?merchantId=${merchant.id}`)
  await app.tap('选择车场')
  for (const { name } of [lot, other]) await app.top.getByRole('checkbox', { name }).click()
  await app.tap('确认')
  expect((await sent(app, '确认编辑', '编辑成功')).parking_id).toEqual([merchant.parking_ids[1], other.id])
})

test("the total depends on the coupon's price, and a coupon without one can't be bought", async ({ app }) => {
  const list = [
    { id: 1, ticket_name: '有价', price: 2.5 },
    { id: 2, ticket_name: '无价', price: null },
  ]
  await app.mockReply('parkingc.ticketList', { data: { list } })
  await start(app, `buycoup_he/buycoup_add?parking_id=${lot.id}&mer_id=${merchant.id}`)
  await expect(app.field('请选择优惠券')).toBeVisible()
  await app.pick('选择优惠券')
  await app.fill({ 购买数量: '3' })
  await expect(app.field('总金额')).toHaveValue('7.50')
  await app.pick('选择优惠券', '无价')
  await expect(app.field('总金额')).toHaveValue('')
  await app.tap('提交')
  await app.says('该优惠券未设置单价，无法购买')
})

test('a vehicle keeps the group that was chosen if the service refuses to save it, and then to load the groups', async ({
  app,
}) => {
  const vehicle = first(world.fixedVehicles, ({ car_group_id }) => car_group_id)
  const group = first(
    world.spaceGroups,
    ({ id, parking_id }) => parking_id === vehicle.parking_id && id !== vehicle.car_group_id,
  )
  await start(app, `fixvehicle_he/fixvehicle_add?carId=${vehicle.id}`)
  await app.tap('车位组', group.group_name, '确认')
  await app.mockReply('parkingc.carUpdate', { code: 400, msg: '操作频繁' })
  await app.mockReply('parkingc.carGroupList', { code: 400, msg: '操作频繁' })
  const reloaded = app.page.waitForResponse(/carGroup.list/)
  await app.tap('确认编辑')
  await reloaded
  await expect(app.field('车位组')).toHaveValue(group.group_name)
  expect(await app.sentBy(app.button('确认编辑'))).toMatchObject({ car_group_id: group.id })
})

test('a refused grant goes back, and one without a link ends the loading mask', async ({ app, page }) => {
  await start(app, `coupon_he/coupon_data?${inLot}&ticketId=${first(world.coupons).id}`)
  await app.mockReply('parkingc.sendTicket', { code: 400, msg: '今日已发完' })
  await app.tap('发放优惠券')
  await sent(app, '确认', '今日已发完')
  await expect(app.title).toHaveText('优惠券详情')

  await app.mockReply('parkingc.sendTicket', { data: { codeLinkUrl: '' } })
  await app.tap('发放优惠券')
  await app.answerDialog('确认')
  await expect(shown(app, '暂无二维码')).toBeVisible()
  await expect(page.locator('.loading-mask')).toBeHidden()
})

test("a used grant is found by its plate and can't be voided", async ({ app }) => {
  const coupon = first(world.coupons, { ticket_name: '访客即用全免券' })
  await start(app, `coupon_he/coupon_data?${inLot}&ticketId=${coupon.id}`)
  await app.tap('发放优惠券')
  await app.answerDialog('确认')
  await expect(app.top.getByRole('img', { name: '二维码' })).toBeVisible()
  await app.goBack('优惠券详情')
  await app.tap('发放记录', '已使用')
  await expect(rows(app)).toContainText(/车牌号：浙A8K266\s*使用时间：/)
  await expect(shown(app, '作废处理')).toHaveCount(0)
  await app.fill({ 输入车牌号搜索: '京' })
  await app.tap('搜索')
  await expect(shown(app, '暂无数据...')).toBeVisible()
  await app.tap('已失效', '已使用')
  await expect(rows(app)).toHaveCount(1)
})

test('the blacklist loads further pages, and a deleted entry is no longer selected', async ({ app }) => {
  await start(app, 'blacklist_he/black_list')
  await rows(app).nth(14).scrollIntoViewIfNeeded()
  await rows(app)
    .nth(16)
    .locator('.card')
    .click({ position: { x: 100, y: 4 } })
  await app.tap('删除')
  await sent(app, '确定', '删除成功！')
  await expect(rows(app)).toHaveCount(16)
  await app.tap('删除')
  await app.says('请选中需要删除的黑名单车辆！')
})

test('a new monthly car needs its dates, and an edit sends back what the form does not show', async ({
  app,
}) => {
  await start(app, `carpark_he/rent_acar?parking_id=${lot.id}`)
  await app.tap('新增')
  await typePlate(app, '京B00001')
  await app.fill({ 车位名称: 'A-1', 车主姓名: '小李', 联系电话: '13900000001' })
  await app.tap('确认')
  await app.says('请完善信息')
  await app.pick('生效时间')
  const added = await sent(app, '确认', '提交成功')

  const hidden = { plate_type: '2', car_type: '3', month_type: '2', is_show: 0, remar: '老住户' }
  const unlimited = { end_date: '9999-12-31' }
  await app.mockReply('parkingLot.carDetail', {
    data: { ...added, ...hidden, ...unlimited, person: { space_name: 'A-1' } },
    times: 2,
  })
  await rows(app).filter({ hasText: '京B00001' }).click()
  await app.tap('编辑')
  await expect(app.field('车位名称')).toHaveValue('A-1')
  await app.pick('生效时间')
  expect(await sent(app, '编辑', '编辑成功')).toEqual({ ...added, ...hidden, ...unlimited })
})

test('a car is let in by hand through the first entrance', async ({ app }) => {
  await start(app, `carpark_he/manual_intervention?parking_id=${lot.id}`)
  await typePlate(app, '京B00001')
  const entrance = first(world.lanes, { type: '1' })
  expect(await sent(app, '确认', '提交成功')).toEqual({
    plate_number: '京B00001',
    enter_aisle_id: entrance.id,
  })
})

test('a barrier opens only after a lane is picked, and without a lot there are no lanes', async ({
  app,
  page,
}) => {
  await start(app, `carpark_he/remote_start?parking_id=${lot.id}`)
  await app.tap('开闸')
  await app.says('请选择进出口')
  await app.pick('设备名称')
  const request = page.waitForRequest(`**/aisle/opened/${first(world.lanes).id}`)
  await sent(app, '开闸', '提交成功')
  await request

  await page.goto('about:blank')
  await page.goto('/#/pages/parkinglot_he/carpark_he/remote_start')
  await app.says('暂无车场！')
  await expect(app.field('设备名称')).toHaveValue('')
  await app.pick('设备名称', '暂无数据')
  await app.tap('开闸')
  await app.says('请选择进出口')
})

test('a camera whose lane was deleted gets the lane that its picker shows', async ({ app }) => {
  const camera = first(world.cameras)
  await app.mockReply('parkingc.cameraDetail', {
    data: { ...camera, aisle_id: 99999, aisle_name: '旧通道' },
  })
  await start(app, `camera_he/camera_add?${inLot}&cameraId=${camera.id}`)
  await expect(app.field('车场通道')).toHaveValue('旧通道')
  await app.pick('车场通道')
  await expect(app.field('车场通道')).toHaveValue('北门入口')
})

test('a camera with lane 0 has no lane, and the entry "no lanes" cannot be chosen', async ({ app }) => {
  const camera = first(world.cameras)
  await app.mockReply('parkingc.cameraDetail', { data: { ...camera, aisle_id: 0 } })
  await app.mockReply('parkingc.aisleList', { data: [] })
  await start(app, `camera_he/camera_add?${inLot}&cameraId=${camera.id}`)
  await expect(app.field('请选择车场通道')).toBeVisible()
  await app.tap('确认编辑')
  await app.says('请选择车场通道')
  await app.pick('车场通道', '暂无车场通道，暂时无法添加相机')
  await expect(app.field('车场通道')).toHaveValue('')
})

test('a picker that is tapped while loading opens once its list has loaded', async ({ app }) => {
  const release = await app.hold(/aisle\/list/)
  await app.start('pages/parkinglot_he/index', '13800000001', 'owner')
  await app.tap('澄湖公寓停车场', '车场管理', '相机管理', '添加相机')
  await app.field('加载中…').click()
  await release()
  await expect(app.top.getByRole('dialog')).toContainText('南门入口')
})
