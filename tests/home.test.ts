import { expect, test } from './app'
import { landlord, visit } from './visit'

test('a new landlord adds a property and a room, and the home tab shows both', async ({ app, page }) => {
  await app.start('', '13800000010', 'owner')
  const home = page.locator('[data-page="pages/index/index"]')
  const vacant = home.getByRole('button', { name: '空置房源' })
  await expect(vacant).toHaveText('0空置房源')

  await home.getByRole('button', { name: '添加房源' }).click()
  await home.getByText('暂无物业，前往添加物业').click()
  await expect(app.title).toHaveText('添加物业')
  await app.fill({ 请输入物业名称: '湖畔小院', 请输入详细地址: '湖滨路1号' })
  await app.optionsLoaded()
  await app.top.getByRole('checkbox').click()
  await app.tap('提交')
  await expect(app.top).toHaveAttribute('data-page', 'pages/index/real')

  await page.getByRole('button', { name: '首页' }).click()
  await home.getByRole('button', { name: '添加房源' }).click()
  await home.getByText('湖畔小院').click()
  await app.fill({ 请输入房间号: '101' })
  await app.tap('提交')
  await expect(vacant).toHaveText('1空置房源')
})

test('if the properties fail to load, a retry is offered instead of an empty list', async ({ app }) => {
  await app.mockReply('property.propertyList', { code: 500 })
  await app.start('', '13800000001', 'owner')
  await app.tap('添加房源', '点击重试', '澄湖公寓')
  await expect(app.title).toHaveText('添加一个房间')
})

test('the reminder of an unpaid service fee appears at every return', async ({ app, page }) => {
  await app.start('', '13800000008', 'owner')
  const reminder = page.getByRole('dialog').filter({ hasText: '待缴金额' })
  await expect(reminder).toContainText('360.00')
  await page.getByLabel('关闭').click()
  await expect(reminder).toBeHidden()

  await app.tap('更多')
  await page.goBack()
  await reminder.getByRole('button', { name: '前往支付' }).click()
  await expect(app.top).toHaveAttribute('data-page', 'pages/service_he/index')
})

test('a resident sees rooms and open bills, and can report a repair', async ({ app, page }) => {
  await app.start('', '13800000004', 'tenant')
  await expect(app.button(/B座-5层-502.*租期还剩/)).toBeVisible()
  const bills = app.top.locator('.bill')
  await expect(bills).toContainText(['已逾期', '支付中'])
  await bills.first().click()
  await expect(app.title).toHaveText('账单详情')
  await page.goBack()
  await app.tap('报修')
  await expect(app.title).toHaveText('报修列表')
})

for (const [endpoint, address, side, figure] of [
  ['property.statisticsHome', '', 'owner', /^[1-9]\d*空置房源/],
  ['property.statisticsHome', 'pages/index/real', 'owner', '物业总数'],
  ['property.roomStatistics', 'pages/index/real', 'owner', /^[1-9]\d\d房间数/],
  ['property.detailedStatistics', 'pages/realbox/resldata?property_id=150', 'owner', '财务统计'],
  ['tenantlink.tenDataStatistics', '', 'tenant', '租期还剩'],
] as const) {
  test(`if ${endpoint} is refused at "${address}", the reason and a retry are shown`, async ({ app }) => {
    await app.mockReply(endpoint, { code: 500, msg: '统计暂不可用' })
    await app.start(address, side === 'owner' ? '13800000001' : '13800000004', side)
    await expect(app.top.getByRole('alert')).toContainText('统计暂不可用')
    await expect(app.top.getByText(figure)).toHaveCount(0)
    await app.tap('点击重试')
    await expect(app.top.getByText(figure).first()).toBeVisible()
  })
}

test("a resident without rooms can't report a repair", async ({ app }) => {
  await app.start('', '13800000005', 'tenant')
  await expect(app.top.getByText('您暂未租房...')).toBeVisible()
  await app.tap('报修')
  await app.says('您暂无可报修的房间!')
})

test('the home tab works without advertisements, and an expired login is reported', async ({ app }) => {
  await app.mockReply('base.getAdList', { code: 500 })
  await app.mockReply('property.statisticsHome', { code: 1004, delay: 500 })
  await app.start('', '13800000001', 'owner')
  await expect(app.button(/添加房源/)).toBeVisible()
  await app.says('你处于未登录状态，是否前往登录？')
  await app.answerDialog('登录')
  await expect(app.title).toHaveText('登录')
})

test('a resident with an expired login is asked to log in at every return', async ({ app, page }) => {
  await app.start('', '13800000003', 'tenant')
  await expect(app.button(/租期还剩/).first()).toBeVisible()
  await app.mockReply('tenantlink.tenContractList', { code: 1004 })
  for (const answer of ['取消', '登录']) {
    await app.tap('合同')
    await expect(app.top.getByRole('alert')).toContainText('点击重试')
    await page.goBack()
    await app.says('你处于未登录状态，是否前往登录？')
    await app.answerDialog(answer)
  }
  await expect(app.title).toHaveText('登录')
})

const scanRoute = (text: string) => `pages/index/trafe_tation?${new URLSearchParams({ q: text })}`
const scanned: { device: string; text: string; opens: string; isForeign?: true }[] = [
  { device: 'of this landlord', text: 'https://q.cn/?code=DM1001', opens: 'electricitylog' },
  { device: 'of nobody', text: 'https://q.cn/?code=DM2002', opens: 'add_device' },
  {
    device: 'of another landlord',
    text: 'https://q.cn/?code=DM1002',
    opens: 'yfdevic_data',
    isForeign: true,
  },
  { device: 'with a number', text: 'https://q.cn/?type=1&no=120000001001', opens: 'yfdevic_data' },
  { device: 'that is not valid', text: 'https://q.cn/?code=DM0000', opens: 'pages/index/index' },
]
for (const { device, text, opens, isForeign } of scanned) {
  test(`scanning a device ${device} opens ${opens}`, async ({ app }) => {
    await app.start(scanRoute(text), isForeign ? '13800000009' : '13800000001', 'owner')
    await app.answerDialog()
    await expect(app.top).toHaveAttribute('data-page', new RegExp(`${opens}$`))
    // After scanning another landlord's device, the user continues as a resident.
    expect(await app.stored('user_shenfId')).toEqual({ identityName: isForeign ? 'tenant' : 'owner' })
  })
}

test('an unknown QR code shows a message and a button to the home tab', async ({ app }) => {
  await app.start(scanRoute('pages/user/set?code='), '13800000001', 'owner')
  await app.answerDialog()
  await app.says('无法识别的二维码')
  await app.tap('返回首页')
  await expect(app.top.getByText('待收总金额')).toBeVisible()
})

test('a link opens neither a web page inside the app nor a page that acts on its parameters', async ({
  app,
  page,
}) => {
  await app.start('pages/index/ggao?url=https://example.com/', '13800000001', 'owner')
  for (const link of [
    'pages/billbox/collectionconfirm?bill_id=1',
    'pages/parkinglot_he/grant_he/index?ticketId=1&parkingId=1',
    'pages/charstat_he/qrcodehe/qrcodeimg?linkUrl=https://example.com/',
    'pages/smartyjbox/add_device?code=DM2002&device_type=1',
    'pages/service_he/servicefee_pay?amount=0.01',
    'pages/yfprepaid_he/electric_he/yc_presto?meterId=1',
    'pages/tenantbox/smartyjbox/electricitylog?room_device_id=1&device_name=1',
    'pages/doorlockbox/pasmanag_he/addpaswd?doorLockId=1&lock_name=1',
    'pages/smartyjbox/metercollectorhe/editcollector?collector_id=1&device_no=1',
  ]) {
    await expect(app.top).toHaveAttribute('data-page', 'pages/index/index')
    await page.goto(`/#/${link}`)
    await expect(page).not.toHaveURL(/\?/)
  }
  await expect(app.top).toHaveAttribute('data-page', 'pages/index/index')
})

test("a link can't change the amount to pay, and a reload keeps it", async ({ app, page }) => {
  await app.start('', '13800000004', 'tenant')
  await app.top.locator('.bill').filter({ hasText: '已逾期' }).click()
  await app.tap('确认支付')
  const amount = app.field('请输入支付金额')
  const due = await amount.inputValue()
  await page.goto(page.url().replace(`amount=${due}`, 'amount=0.01'))
  await expect(page).not.toHaveURL(/=0\.01/)
  await page.reload()
  await expect(amount).toHaveValue(due)
})

test('a link that binds a device asks first, binds it once, and keeps the pages below', async ({
  app,
  page,
}) => {
  const bound = app.requestsTo('bindDevice')
  const link = '/#/pages/index/index?type=1&device_no=120000001001'
  await app.start('', '13800000004', 'tenant')
  await app.tap('报修')
  await expect(app.title).toHaveText('报修列表')
  await page.goto(link)
  await app.answerDialog('取消')
  await expect(app.title).toHaveText('报修列表')
  await page.goBack()
  await expect(app.top).toHaveAttribute('data-page', 'pages/index/index')

  await page.goto(link)
  await app.answerDialog()
  await expect(app.top).toHaveAttribute('data-page', /yfdevic_data$/)
  await page.goBack()
  await expect(app.top).toHaveAttribute('data-page', 'pages/index/index')
  await page.reload()
  await expect(app.top.getByText('报修')).toBeVisible()
  await expect(page.locator('.van-dialog')).toBeHidden()
  expect(bound).toHaveLength(1)
})

test("a web page inside the app can't read the stored login", async ({ app, page, baseURL }) => {
  const show = (url: string) =>
    visit(page, { route: 'pages/index/ggao', as: landlord, query: () => ({ url }) })
  // Another origin than the app's, but the same server.
  const otherOrigin = baseURL!.replace('localhost', '127.0.0.1')
  await app.start('', '13800000001', 'owner')
  await show(`${otherOrigin}/api/files/advert-0.svg`)
  const view = app.top.locator('iframe').contentFrame()
  await expect(
    view
      .locator('*')
      .first()
      .evaluate(() => localStorage.length),
  ).rejects.toThrow(/sandboxed/)

  await show('javascript:alert(1)')
  await expect(app.top.getByText('链接无法打开')).toBeVisible()
  await expect(app.top.locator('iframe')).toHaveCount(0)
})
