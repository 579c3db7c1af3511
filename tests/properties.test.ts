import { expect, picture, test } from './app'

test('a landlord adds a property, edits it and chooses how payments are collected', async ({ app, page }) => {
  await app.start('pages/index/real', '13800000001', 'owner')
  await page.getByLabel('添加物业').click()
  await app.fill({ 请输入物业名称: '望江小筑', 请输入详细地址: '望江路9号' })
  await app.optionsLoaded()
  const release = await app.hold(/uploadImageFile/)
  const tiles = app.top.locator('.pictures li')
  await app.upload(page.getByLabel('添加图片'))
  await expect(tiles).toHaveCount(2)
  const chooser = page.waitForEvent('filechooser')
  await page.getByLabel('添加图片').click()
  await (await chooser).setFiles([picture, picture, picture])
  await expect(tiles).toHaveCount(3)
  const submit = app.button('提交')
  await submit.click()
  await release()
  await app.says('请阅读并同意《物业发布协议》')
  await page.getByRole('checkbox').click()
  await submit.click()

  await expect(app.top).toHaveAttribute('data-page', 'pages/index/real')
  await app.tap('望江小筑')
  await expect(app.top.getByText('+3')).toBeVisible()

  await app.tap('更多', '物业编辑')
  await app.fill({ 请输入物业名称: '望江小筑二期' })
  await submit.click()
  await app.says('请选择省市区')
  await app.field('请选择省市区').click()
  await app.tap('浙江省', '杭州市', '滨江区')
  await submit.click()
  await expect(app.top.getByRole('heading', { name: '望江小筑二期' })).toBeVisible()

  await app.tap('更多', '收款设置')
  await expect(app.title).toHaveText('设置物业收款方式')
  await app.fill({ 请输入微信账号: 'wangjiang' })
  await app.tap('线上支付', '账户选择', '个人收款')
  await app.says('此账户是待审核状态')
  await app.tap('租金收款', '确定')
  await expect(page.getByRole('textbox', { name: '账户选择' })).toHaveValue('杭州澄湖物业服务部')
  await page.getByRole('checkbox').click()
  await app.tap('确认')
  await expect(app.button('更多')).toBeVisible()
})

test('a lock is unbound from a vacant room, the room is deleted, and a leased one shows its contract', async ({
  app,
}) => {
  await app.start('pages/realbox/vacancyf?property_id=458&fangjData_value=1', '13800000001', 'owner')
  const rooms = app.top.locator('.room')
  await expect(rooms).toHaveCount(5)
  const name = await rooms.first().getByRole('heading').textContent()
  await rooms.first().click()
  await expect(app.top.getByText('点击添加合同')).toBeVisible()
  await app.top.getByRole('tab', { name: '门锁' }).click()
  await app.tap('解绑')
  await app.answerDialog()
  await app.says('解绑成功')
  await expect(app.top.getByText('暂无门锁')).toBeVisible()
  await app.mockReply('room.getRoomList', { code: 500, msg: '房间暂不可查' })
  await app.tap('删除房间')
  await app.answerDialog()
  await expect(app.top.getByRole('alert')).toContainText('房间暂不可查')
  await expect(app.top.locator('.disabled')).toContainText(name!)
  await app.tap('点击重试')
  await expect(rooms).toHaveCount(4)
  await expect(app.top.getByRole('heading', { name: name!, exact: true })).toHaveCount(0)

  await app.tap('待出租', '租赁中')
  await app.top.getByText('待签署').first().click()
  await expect(app.button(/待签署.*租金.*押金/)).toBeVisible()
  await expect(app.top.getByText(/通电中|离线中/)).toBeVisible()
  await expect(app.top.getByText('删除房间')).toHaveCount(0)
})

test('a property and its rooms are updated after changes to a lease and a bill', async ({ app }) => {
  await app.start('pages/realbox/resldata?property_id=150', '13800000001', 'owner')
  const reviewCount = app.button(/^待审核/)
  const reviewCountBefore = (await reviewCount.textContent())!
  await app.tap('已租')
  const room = app.top.locator('.room', { hasText: '待审核' }).first()
  const name = (await room.getByRole('heading').textContent())!
  await room.click()
  await app.tap('待审核', '审核通过')
  await app.answerDialog()
  await app.tap('合同续租', '修改日期', '2030年')
  await app.top.getByRole('dialog').last().getByRole('button', { name: '确认' }).click()
  await app.answerDialog('确认')
  await expect(app.top).toContainText('至 2030')
  await app.goBack('房间详情')
  await app.goBack('房间')
  await expect(app.top.locator('.room', { hasText: name })).toContainText(/进行中.*2030/)
  await app.goBack('物业详情')
  await expect(reviewCount).not.toHaveText(reviewCountBefore)

  const pending = app.button(/^待收/)
  const pendingBefore = (await pending.textContent())!
  await pending.click()
  await app.top.locator('.bill').first().click()
  await app.tap('确认收款', '现金', '确认收款')
  await expect(app.title).toHaveText('账单详情')
  await app.goBack('澄湖公寓')
  await app.goBack('物业详情')
  await expect(pending).not.toHaveText(pendingBefore)
})

test('only verified landlords add properties; a verification counts as soon as the service knows it', async ({
  app,
  page,
}) => {
  await app.start('pages/realbox/addproperty', '13800000001', 'owner')
  const submit = app.button('提交')
  await expect(submit).toBeEnabled()
  await page.evaluate(() => {
    const user = JSON.parse(localStorage.getItem('app_user_info')!)
    localStorage.setItem('app_user_info', JSON.stringify({ ...user, personal_auth: 1 }))
  })
  await app.mockReply('user.getUserInfo', { code: 500, times: 2 })
  await page.reload()
  await expect(app.button('未实名认证')).toBeDisabled()
  await app.tap(/点击前往实名认证/)
  await expect(app.title).toHaveText('实名认证')
  await page.goBack()
  await expect(submit).toBeEnabled()
})

test("a form works without a list of choices, but can't be saved without its record", async ({
  app,
  page,
}) => {
  await app.start('pages/realbox/editproperties?property_id=150', '13800000001', 'owner')
  await expect(app.field('请输入物业名称')).toHaveValue('澄湖公寓')
  await app.mockReply('base.propertyType', { code: 500 })
  await page.reload()
  await expect(page.getByRole('textbox', { name: '物业类型' })).toHaveValue('公寓')
  // A city that has no districts.
  await page.getByRole('textbox', { name: '省/市/区' }).click()
  await page.getByRole('tab', { name: '浙江省' }).click()
  for (const name of ['广东省', '东莞市']) await page.getByRole('menuitemradio', { name }).click()
  await app.tap('提交')
  await app.says('修改成功')

  await page.goto('about:blank')
  await app.mockReply('property.wygetPaymentMethod', { code: 500 })
  await app.mockReply('huifu.huifuLlist', { code: 500 })
  await page.goto('/#/pages/realbox/collection_set?property_id=150')
  await expect(app.top.getByText('点击重试')).toBeVisible()
  await expect(app.top.getByRole('button', { name: /确认|修改/ })).toHaveCount(0)
  await app.tap('点击重试')
  const account = page.getByRole('textbox', { name: '账户选择' })
  await expect(account).toHaveValue('收款账户加载失败，点击重试')
  await app.tap('修改')
  await app.says('收款账户尚未加载，请稍后重试')
  await account.click()
  await expect(account).toHaveValue('杭州澄湖物业服务部')
})

test('income is shown by year, and energy usage by month', async ({ app, page }) => {
  await app.start('pages/realbox/month_sr?property_id=150', '13800000001', 'owner')
  await expect(app.top.getByText(/\d+\.\d\dw/).first()).toBeVisible()
  const year = new Date().getFullYear()
  await app.tap(`${year}年`, `${year - 3}年`, '确认')
  await expect(app.top.getByText('暂无数据')).toBeVisible()

  await page.evaluate(() => (location.hash = '#/pages/realbox/enermag_list?propertyId=150'))
  await page.reload()
  await app.tap('月份搜索')
  const request = page.waitForRequest(/dayCountList/)
  await app.tap('确认')
  const query = new URL((await request).url()).searchParams
  const month = query.get('day')!
  expect(month).toMatch(/^\d{4}-\d\d$/)
  await expect(app.top.getByText(`${month.replace('-', '年')}月`)).toBeVisible()
  // The same month loads again.
  const repeated = page.waitForRequest(/dayCountList/)
  await app.tap(`${month.replace('-', '年')}月`, '确认')
  await repeated
})

test('the property picker leads to a contract or to new rooms, depending on `tzhuanflg`', async ({
  app,
  page,
}) => {
  await app.start('pages/roombox/selectproperty?tzhuanflg=3', '13800000001', 'owner')
  await app.button(/柳岸青年公寓.*已有房间：40/).click()
  await expect(app.title).toHaveText('录入合同')
  await page.evaluate(() => (location.hash = '#/pages/roombox/selectproperty?tzhuanflg=4'))
  await page.reload()
  await app.top.getByRole('button', { name: '添加多个房间' }).first().click()
  await expect(app.title).toHaveText('添加多个房间')
})

test('the dashboard of a property counts a new meter', async ({ app }) => {
  await app.start('pages/realbox/resldata?property_id=150', '13800000001', 'owner')
  const count = app.top.locator('.line', { hasText: '电表正常' }).locator('b')
  const before = Number(await count.textContent())
  expect(before).toBeGreaterThan(0)
  await app.tap('更多', '电表管理', '添加电表')
  await app.fill({ 请输入电表名称: '门厅电表', 请输入电表编号: '990001' })
  await app.tap('提交')
  await expect(app.title).toHaveText('电表管理')
  await app.goBack('物业详情')
  await expect(count).toHaveText(String(before + 1))
})

test('new names of a property, a tenant and a lock appear on the pages below', async ({ app }) => {
  await app.start('pages/realbox/vacancyf?property_id=150&fangjData_value=2', '13800000001', 'owner')
  await app.tap(/详情/, '更多', '物业编辑')
  await app.fill({ 请输入物业名称: '澄湖新居' })
  await app.tap('提交')
  await expect(app.title).toHaveText('物业详情')
  await app.goBack('房间')
  await expect(app.top.getByRole('heading', { name: '澄湖新居' })).toBeVisible()

  const room = app.top.locator('.room', { hasText: '进行中' }).first()
  const name = (await room.getByRole('heading').textContent())!
  await room.click()
  await app.tap(/进行中/)
  await app.top.getByRole('tab', { name: '住户' }).click()
  await app.button(/^编辑/).first().click()
  await app.fill({ 请输入姓名: '顾南星' })
  await app.tap('编辑')
  await expect(app.title).toHaveText('合同详情')
  await app.goBack('房间详情')
  await expect(app.button(/进行中/)).toContainText('顾南星')

  await app.top.getByRole('tab', { name: '门锁' }).click()
  await app.top.locator('.lock button').first().click()
  await app.tap('设置', '基本信息', '锁名称')
  await app.fill({ 请输入锁名称: '新门锁' })
  await app.tap('修改')
  await expect(app.title).toHaveText('基本信息')
  for (const title of ['锁设置', '锁详情', '房间详情']) await app.goBack(title)
  await expect(app.top.locator('.lock')).toContainText('新门锁')
  await app.goBack('房间')
  await expect(app.top.locator('.room', { hasText: name })).toContainText('顾南星')
})
