import { App, expect, test } from './app'

test('forty properties are shown at once, and their room counts load one by one when they are on screen', async ({
  app,
  page,
}) => {
  const ROOM_COUNT_PATH = /room\/statistics\//
  const requests = app.requestsTo('/room/statistics/')
  let release = await app.hold(ROOM_COUNT_PATH)
  await app.start('pages/index/real', '13800000009', 'owner')
  const cards = app.top.locator('.property')
  await expect(cards).toHaveCount(40)
  await expect(cards.first()).toContainText('--房间数')
  await expect.poll(() => requests.length).toBe(1)
  await release()
  await expect(cards.first()).not.toContainText('--房间数')
  await cards.last().scrollIntoViewIfNeeded()
  await expect(cards.last()).not.toContainText('--房间数')
  expect(requests.length).toBeLessThan(40)

  // The old content stays while the tab reloads.
  const before = requests.length
  release = await app.hold(ROOM_COUNT_PATH)
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await page.getByRole('button', { name: '物业', exact: true }).click()
  await expect.poll(() => requests.length).toBe(before + 1)
  await expect(cards.last()).not.toContainText('--房间数')
  await release()

  await cards
    .nth(30)
    .getByRole('button', { name: /空置数/ })
    .click()
  await expect(app.title).toHaveText('房间')
  await expect(app.top.getByText(/空置\d+天/).first()).toBeVisible()
})

test('after a room count that got no response, no further ones are requested', async ({ app, context }) => {
  await context.route(/room\/statistics\//, (route) => route.abort())
  const requests = app.requestsTo('/room/statistics/')
  await app.start('pages/index/real', '13800000009', 'owner')
  await expect(app.top.getByRole('alert')).toContainText('网络连接失败')
  await expect(app.top.getByText('--房间数')).toHaveCount(40)
  expect(requests).toHaveLength(1)
})

/** Opens the tab 物业 of a landlord who has just got a first property. */
async function startWithOneProperty(app: App) {
  await app.start('pages/index/real', '13800000010', 'owner')
  await expect(app.top.getByText('暂无物业')).toBeVisible()
  await app.page.evaluate(() => {
    const stored = (key: string) => JSON.parse(localStorage.getItem(key)!)
    return fetch('/api/landlord/property/property/create', {
      method: 'POST',
      headers: { token: stored('app_token'), DMLSESSID: stored('session') },
      body: JSON.stringify({ name: '小院', property_type: 1, address: '平江里1号' }),
    })
  })
  await app.page.getByRole('button', { name: '我的', exact: true }).click()
  await app.page.getByRole('button', { name: '物业', exact: true }).click()
  await expect(app.top.getByText('财务统计')).toBeVisible()
}

test('a single property is shown with its dashboard until it is deleted', async ({ app }) => {
  await startWithOneProperty(app)

  await app.tap('更多', '删除物业')
  await app.says('您确定要删除小院物业吗？')
  await app.mockReply('property.propertyList', { code: 500 })
  await app.answerDialog()
  await expect(app.button('更多')).toBeDisabled()
  await app.tap('点击重试')
  await expect(app.top.getByText('暂无物业')).toBeVisible()
})

test('no page of a deleted property stays open', async ({ app }) => {
  await startWithOneProperty(app)
  await app.tap('房间管理')
  await expect(app.title).toHaveText('房间')
  await app.tap(/详情/, '更多', '删除物业')
  await app.answerDialog()
  await expect(app.title).toHaveText('物业')
  await expect(app.top.getByText('暂无物业')).toBeVisible()
})

test('the rooms of a property close with it, even if it was chosen in their filter and the user goes back at once', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await app.start('pages/index/real', '13800000001', 'owner')
  await app.tap('澄湖公寓', '房间管理')
  await app.top.locator('.filter-title').first().click()
  await app.tap('梧桐里小院')
  await expect(app.top.getByRole('heading', { name: '梧桐里小院' })).toBeVisible()
  await app.tap(/详情/, '更多', '删除物业')
  await app.says('您确定要删除梧桐里小院物业吗？')
  await app.mockReply('property.delProperty', { data: null })
  await app.stopClock()
  await app.answerDialog()
  await app.says('success')
  await app.top.getByLabel('返回').dispatchEvent('click')
  await expect(app.top.getByRole('heading', { name: '澄湖公寓' })).toBeVisible()
})

test('an answer without data leaves the figures of the properties as they are', async ({ app, page }) => {
  await app.start('pages/index/real', '13800000001', 'owner')
  const figures = app.top.locator('.totals, .counts')
  await expect(figures).toHaveText([/\d物业总数/, /\d房间数/, /\d房间数/, /\d房间数/])
  const before = await figures.allTextContents()
  for (const endpoint of ['property.statisticsHome', 'property.roomStatistics'])
    await app.mockReply(endpoint, { data: null, times: 9 })
  await page.getByRole('button', { name: '我的', exact: true }).click()
  const lastCount = page.waitForResponse(/room\/statistics\/503/)
  await page.getByRole('button', { name: '物业', exact: true }).click()
  await lastCount
  expect(await figures.allTextContents()).toEqual(before)
})

test('each lock and gate of a resident opens the right page', async ({ app, page }) => {
  await app.start('pages/index/real', '13800000003', 'tenant')
  await expect(app.title).toHaveText('门锁门禁')
  const devices = app.top.locator('.device')
  for (const [row, route] of [
    [/公共设备/, 'public_lock'],
    [/806门锁/, 'lock_data'],
  ] as const) {
    await devices.filter({ hasText: row }).first().click()
    await expect(page).toHaveURL(new RegExp(`tenantbox/doorlockbox/${route}\\?doorLockId=\\d+`))
    await page.goBack()
  }
  await app.tap('门禁管理')
  await devices.filter({ hasText: '入口' }).first().click()
  await expect(page).toHaveURL(/qrcodelist\?guardId=\d+/)
})

test('after going back, the list of locks reloads as many pages as before', async ({ app, page }) => {
  const locks = Array.from({ length: 20 }, (_, index) => ({ id: index + 1, lock_name: `${index + 1}号锁` }))
  for (const list of [locks.slice(0, 15), locks.slice(15)])
    await app.mockReply('tenantlink.doorLockList', { data: { list } })
  await app.start('pages/index/real', '13800000003', 'tenant')
  await app.top.getByText('15号锁').scrollIntoViewIfNeeded()
  await app.tap('18号锁')
  await Promise.all([page.waitForRequest(/doorLock\/list\?.*page=2/), page.goBack()])
})

test("a tab with an expired login offers to log in, and the user's data is removed", async ({
  app,
  page,
}) => {
  await app.start('pages/messagebox/message', '13800000001', 'owner')
  const dot = page.locator('.tab-icon.dot')
  await expect(dot).toBeVisible()
  await page.evaluate(() => localStorage.setItem('search_kwd', '["账单"]'))
  await app.mockReply('property.propertyList', { code: 1004 })
  await page.getByRole('button', { name: '物业', exact: true }).click()
  await app.says('你处于未登录状态，是否前往登录？')
  await app.answerDialog('取消')
  await expect(dot).toHaveCount(0)
  expect(await app.stored('search_kwd')).toBeNull()
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await app.says('你处于未登录状态，是否前往登录？')
  await app.answerDialog('登录')
  await expect(app.title).toHaveText('登录')
})

test('after another user has logged in, nothing of the previous one is shown', async ({ app, page }) => {
  await app.start('', '13800000003', 'tenant')
  await expect(app.top.getByText('A座-8层-806').first()).toBeVisible()
  await app.mockReply('user.getUserInfo', { code: 1004 })
  await page.getByRole('button', { name: '消息', exact: true }).click()
  await app.answerDialog('取消')
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await app.answerDialog('取消')
  await app.tap('暂未登录，前往登录')

  await app.fill({ 请输入手机号或账号: '13800000004', 请输入登录密码: '123456', 图形验证码: '1234' })
  await page.getByRole('checkbox').click()
  await app.tap('登录')
  await expect(app.top.getByText('B座-5层-502').first()).toBeVisible()
  await expect(app.top.getByText('A座-8层-806')).toHaveCount(0)
})

test('a browser tab restarts when somebody else has logged in from another tab', async ({ app, page }) => {
  await app.start('', '13800000003', 'tenant')
  await expect(app.top.getByText('A座-8层-806').first()).toBeVisible()
  // Wait for the reload of the first user's record.
  await page.waitForLoadState('networkidle')
  const otherTab = new App(await page.context().newPage(), app.session)
  await otherTab.restart('', '13800000004', 'tenant')
  await expect(app.top.getByText('B座-5层-502').first()).toBeVisible()

  // A new record of the same user must not restart the tab.
  await app.tap('报修')
  await expect(app.title).toHaveText('报修列表')
  await otherTab.page.reload()
  await expect(otherTab.top.getByText('B座-5层-502').first()).toBeVisible()
  await otherTab.page.getByRole('button', { name: '我的', exact: true }).click()
  await otherTab.page.waitForTimeout(1000)
  await expect(app.title).toHaveText('报修列表')

  await page.goBack()
  await app.mockReply('user.getUserInfo', { code: 1004 })
  await page.getByRole('button', { name: '消息', exact: true }).click()
  await app.says(/是否前往登录/)
  await otherTab.restart('', '13800000003', 'tenant')
  await expect(app.top.getByText('A座-8层-806').first()).toBeVisible()
  await expect(page.locator('.van-dialog')).toBeHidden()
})

test('the shop opens without its adverts, and finds goods by category and keyword', async ({ app, page }) => {
  await app.mockReply('base.getAdList', { code: 500 })
  await app.start('pages/index/shop_index', '13800000003', 'tenant')
  const goods = app.top.locator('.goods h3')
  await expect(goods.first()).toBeVisible()
  await app.fill({ 输入关键词搜索: '冷水表' })
  await app.top.getByRole('tab', { name: '水电仪表' }).click()
  await expect(goods).toHaveText(['物联网冷水表 DN15'])
  await app.top.getByRole('tab', { name: '智能门锁' }).click()
  await expect(app.top.getByText('暂无数据...')).toBeVisible()
  await app.fill({ 输入关键词搜索: '' })
  await app.tap('搜索')
  await expect(goods.first()).toBeVisible()
  await app.mockReply('shop.categoryList', { data: [] })
  await app.pullDown()
  await expect(goods.getByText('物联网冷水表 DN15'), 'the chosen category is gone').toBeVisible()
  await goods.first().click()
  await expect(page).toHaveURL(/shopdata\?goods_id=\d+/)
})

test('the tab "我的" shows the user, who can change the profile picture', async ({ app }) => {
  await app.start('pages/index/myinfo', '13800000008', 'owner')
  await expect(app.top.getByText('Hello,周桂芳')).toBeVisible()
  await expect(app.button('企业未认证')).toBeVisible()

  const picture = app.top.getByLabel('查看头像').locator('img')
  const before = (await picture.getAttribute('src'))!
  await app.upload(app.top.getByLabel('更换头像'))
  await expect(picture).not.toHaveAttribute('src', before)
})
