import { expect, test } from './app'
import { first, seededWorld } from './visit'

const LIST = 'pages/charstat_he/index'
const LANDLORD = '13800000001'
const { stations } = seededWorld()

test('a station is added with a price rule and a port code, its fault is handled, and it is transferred', async ({
  app,
}) => {
  test.slow()
  await app.start(LIST, LANDLORD, 'owner')
  await app.tap('电桩', '提交')
  await app.says('请输入设备注册号')
  await app.fill({ 请输入设备号: '8600009F', 请输入充电桩名称: '北门车棚', 请输入端口数量: '12' })

  await app.field('请选择收费规则').click()
  await app.tap('前往收费规则管理 →', '添加收费规则')
  await app.fill({ 请输入收费规则名称: '夜间优惠' })
  await app.tap('删除标准2', '添加标准')
  await app.fill({ 标准3金额: '4.5' })
  await app.tap('提交')
  await app.says('请填写每个收费标准的金额和时长')
  await app.fill({ 标准3时长: '10' })
  expect(await app.sentBy(app.button('提交'))).toEqual({
    name: '夜间优惠',
    charge_type: '1',
    customize: [
      { price: 1, time: 2 },
      { price: 3, time: 6 },
      { price: '4.5', time: '10' },
    ],
    electric: {},
    view: [],
    power: [],
    minimum_money: '',
    remark: '',
  })
  await expect(app.top.locator('.list-row').first()).toContainText('夜间优惠')
  await app.goBack('添加充电桩')
  await app.field('请选择收费规则').click()
  await app.top.getByRole('radio', { name: '夜间优惠' }).click()
  expect(await app.sentBy(app.button('提交'))).toMatchObject({
    device_type: 1,
    longitude: '',
    charge_price_id: expect.any(Number),
  })

  await app.button(/北门车棚.*空闲12个插座.*离线/).click()
  await app.tap('二维码', '添加二维码')
  await app.fill({ 请输入端口号: '3', '请输入二维码编号(用于生成二维码)': 'BM03' })
  await app.tap('提交', 'BM03', '编辑')
  await app.says('请先修改信息')
  await app.tap('生成二维码')
  await expect(app.top.getByRole('img', { name: '二维码' })).toBeVisible()
  await app.goBack('二维码信息')
  await app.fill({ 请输入端口号: '07.5' })
  await app.tap('生成二维码')
  await app.says('修改尚未保存，二维码仍为原来的端口和编号。确定生成吗？')
  await app.answerDialog('取消')
  await app.mockReply('charstat.codeUpdate', { lost: true })
  await app.tap('编辑')
  await expect(app.button(/^生成二维码/)).toBeDisabled()
  expect(await app.sentBy(app.button('编辑'))).toEqual({
    port_no: 7,
    code_no: 'BM03',
    piles_id: expect.any(Number),
  })
  await expect(app.top.getByText('端口：7')).toBeVisible()
  await app.goBack('充电桩管理')

  await app.tap('故障管理', '处理故障')
  await app.top.getByRole('radio', { name: '已处理' }).click()
  await app.fill({ 请输入处理备注: '已重启' })
  await app.tap('提交')
  await expect(app.top.locator('.list-row')).toContainText(/已处理.*处理备注：已重启.*处理时间/)
  await expect(app.button('处理故障')).toBeHidden()
  await app.goBack('充电桩管理')

  await app.tap('设备管理', '设备转让')
  await app.fill({ 请输入转入方名称: '周桂芳' })
  await app.tap('提交')
  await app.answerDialog()
  await expect(app.top).toHaveAttribute('data-page', LIST)
  await expect(app.top.locator('.list-row')).toHaveText([/澄湖1号/, /青年公寓/, /备用/])
})

test('an edit keeps what the form does not show, and a deleted station leaves the list', async ({ app }) => {
  await app.start(LIST, LANDLORD, 'owner')
  await app.mockReply('charstat.cdzdataStatistics', { data: [] })
  await app.tap('澄湖1号车棚')
  await expect(app.top.getByRole('button', { name: '今日收入(元)' })).toHaveText(/^0\.00/)
  await app.tap('设备管理', '编辑电桩')
  await app.fill({ 请输入充电桩名称: '澄湖车棚' })
  const { longitude, latitude, charge_price_id } = first(stations, { name: '澄湖1号车棚' })
  expect(await app.sentBy(app.button('确认编辑'))).toMatchObject({
    longitude,
    latitude,
    charge_price_id,
    power_rate: '750',
  })
  await expect(app.top.getByRole('heading', { name: '澄湖车棚' })).toBeVisible()
  await app.goBack('充电桩管理')

  await app.tap('备用充电桩', '设备管理', '删除电桩')
  await app.answerDialog()
  await expect(app.top.locator('.list-row')).toHaveText([/澄湖车棚/, /青年公寓/])
})

test('going back right after a transfer also skips the page of the transferred station', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await app.start(LIST, LANDLORD, 'owner')
  await app.tap('备用充电桩', '设备管理', '设备转让')
  await app.fill({ 请输入转入方名称: '周桂芳' })
  await expect(page.locator('[class*=enter-active]')).toHaveCount(0)
  await app.tap('提交')
  await app.stopClock()
  await app.answerDialog()
  await app.says('提交成功')
  // Long enough for the question to close, but too short for the delayed navigation.
  await page.clock.runFor(500)
  await app.tap('返回')
  await page.clock.resume()
  await expect(app.top.locator('.list-row')).toHaveText([/澄湖1号/, /青年公寓/])
})

test("a former owner's payee account is not preselected", async ({ app }) => {
  await app.mockReply('charstat.devicePayConfig', { data: { huifu_id: '6666000199999999' } })
  await app.start(`pages/charstat_he/shk_pz?pilesId=${first(stations).id}`, LANDLORD, 'owner')
  await app.tap('我已阅读并同意')
  await app.field('请选择收款账户').click()
  await expect(app.top.getByRole('radio', { checked: false })).toHaveCount(3)
  await app.tap('确定', '确认')
  await app.says('请选择收款账户')
})

test('a late response without distances does not replace the list with distances', async ({
  app,
  page,
  context,
}) => {
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ longitude: 120.2, latitude: 30.188 })
  const release = await app.hold(/device\/list/)
  const late = page.waitForResponse(/device\/list\?.*longitude=&/)
  await app.start(LIST, LANDLORD, 'owner')
  await expect(app.top.getByText(/距离/).first()).toBeVisible()
  await release()
  await (await late).finished()
  await app.top.getByRole('tab', { name: '汽车桩' }).click()
  await expect(app.top.getByText('暂无数据')).toBeVisible()
  await app.top.getByRole('tab', { name: '电动车' }).click()
  await expect(app.top.locator('.list-row')).toHaveText([/距离\d+m/, /距离[\d.]+km/, /共8个\s*离线/])
})

test('the rows stay if the list with distances fails to load', async ({ app, page }) => {
  await page.addInitScript(() => {
    navigator.geolocation.getCurrentPosition = (found) =>
      addEventListener('click', () =>
        found({ coords: { longitude: 120.12, latitude: 30.26 } } as GeolocationPosition),
      )
  })
  await app.start(LIST, LANDLORD, 'owner')
  await expect(app.top.locator('.list-row')).toHaveCount(3)
  await app.mockReply('charstat.deviceList', { code: 500, msg: '系统繁忙' })
  await app.title.click()
  await app.says('系统繁忙')
  await expect(app.top.locator('.list-row')).toHaveCount(3)
})

test('a first page without an e-bike station does not end the list', async ({ app, page }) => {
  await page.route(/device\/list/, (route) => {
    const isFirst = route.request().url().includes('page=1&')
    const cars = Array.from({ length: 15 }, (_, id) => ({ id: id + 1, name: '汽车', device_type: 2 }))
    const list = isFirst ? cars : [{ id: 20, name: '车棚', device_type: '1' }]
    return route.fulfill({ json: { code: 200, data: { list } } })
  })
  await app.start(LIST, LANDLORD, 'owner')
  await expect(app.top.locator('.list-row')).toHaveText([/车棚\s*满\s*空闲0个插座\/共0个/])
})

test('a station can be added after its fee rule, the only one, has been deleted', async ({ app }) => {
  // The service may refuse an empty list.
  await app.request('stand-in/emptyReply', { code: 400, msg: '暂无数据', data: null })
  await app.start('pages/charstat_he/charstat_add', '13800000010', 'owner')
  await app.fill({ 请输入设备号: '8600009F', 请输入充电桩名称: '北门车棚' })
  await app.tap('收费规则', '前往收费规则管理 →', '添加收费规则')
  await app.fill({ 请输入收费规则名称: '夜间优惠' })
  await app.tap('提交')
  await expect(app.title).toHaveText('收费规则管理')
  await app.goBack('添加充电桩')
  await app.tap('收费规则')
  await app.top.getByRole('radio', { name: '夜间优惠' }).click()
  await expect(app.top.getByRole('dialog')).toBeHidden()

  await app.tap('收费规则', '前往收费规则管理 →', '夜间优惠', '删除')
  await app.answerDialog()
  await expect(app.title).toHaveText('收费规则管理')
  await app.goBack('添加充电桩')
  expect(await app.sentBy(app.button('提交'))).toMatchObject({ charge_price_id: '' })
  await app.says('添加成功')
})
