import { expect, test, type App } from './app'

const HOME = 'pages/tenantbox/zhinligene_he/index'

const turn = (app: App, label: string, name: '开' | '关') =>
  app.top.locator('.switch-row', { hasText: label }).getByRole('button', { name }).click()
const expectText = (app: App, text: string) => expect(app.top.getByText(text).first()).toBeVisible()

async function backTo(app: App, title: string) {
  await app.page.goBack()
  await expect(app.title).toHaveText(title)
}

async function openForGateway(app: App, tile: string) {
  await app.start(HOME, '13800000003', 'tenant')
  await app.tap(tile, '客厅网关')
}

test('a resident adds a gateway and a switch, builds a scene, runs it and sets a timer on it', async ({
  app,
  page,
}) => {
  test.slow()
  await app.start(HOME, '13800000003', 'tenant')
  await app.tap('绑定设备', '+ 新增')
  await app.fill({ 请输入网关名称: '卧室网关', 请输入网关编号: 'ZG777' })
  await app.tap('提交', '卧室网关')

  await app.tap('开始搜索')
  const stopped = page.waitForRequest(/stopSearchDevice/)
  const found = app.top.locator('.found', { hasText: '两路开关' }).first()
  await found.getByRole('button', { name: '添加' }).click()
  await stopped
  const device_sn = await app.field('设备编号').inputValue()
  await app.fill({ 请输入设备名称: '卧室灯' })
  await app.tap('房间选择')
  await app.top.getByRole('radio', { name: 'A座-8层-806' }).click()
  await app.tap('提交')
  await expect(app.title).toHaveText('搜索设备')
  await expect(app.top.getByText(device_sn)).toHaveCount(0)
  await backTo(app, '智能家居')

  await app.tap('场景管理', '添加场景')
  await app.fill({ 请输入场景名称: '起床' })
  await app.tap('提交', '起床', '前往关联设备', '卧室灯')
  await turn(app, '二路', '关')
  await app.tap('确定关联')
  await app.says('关联成功')
  await backTo(app, '场景详情')
  await expectText(app, '一开 二关')
  await backTo(app, '场景管理')
  await app.mockReply('znsmartHome.sceneExecute', { data: { status: 1 } })
  await app.tap('执行')
  await app.says('执行失败')
  await app.tap('执行')
  await app.says('执行成功')
  await backTo(app, '智能家居')
  await app.tap('卧室灯')
  await expectText(app, '一路 (开)')
  await expectText(app, '二路 (关)')
  await backTo(app, '智能家居')

  await app.tap('定时管理', '添加定时器')
  await app.fill({ 请输入定时器名称: '叫早' })
  await app.field('请选择时间').click()
  await app.tap('确认', '执行周期')
  await app.top.getByRole('checkbox', { name: '周一' }).click()
  await app.answerDialog()
  await app.tap('添加任务', '场景执行', '起床')
  await expectText(app, '场景控制：起床')
  expect(await app.sentBy(app.button('提交'), 'timer/create')).toEqual({
    gateway_id: String(await app.stored('hq_gatewayId')),
    timer_name: '叫早',
    type: '1',
    obj_id: expect.any(Number),
    obj_info: null,
    timer_hour: expect.any(Number),
    timer_minutes: expect.any(Number),
    timer_seconds: '0',
    repeate_times: '0',
    repeate_type: '0',
    week_repeat_info: { 0: '0', 1: '1', 2: '0', 3: '0', 4: '0', 5: '0', 6: '0' },
    remark: '',
  })
  await expect(app.top.locator('.card', { hasText: '情景执行：叫早' })).toContainText('重复 周一')
})

test('switching one channel sends the current state of the other, asks if it is unknown, and is undone if refused', async ({
  app,
}) => {
  await app.start(HOME, '13800000003', 'tenant')
  await app.tap('客厅灯')
  await expectText(app, '一路 (开)')
  const sent = app.requestsTo('/control/')

  await app.mockReply('znsmartHome.deviceDatas', { data: { switch_1: 0, switch_2: 0 } })
  await turn(app, '二路', '开')
  await app.says('操作成功')
  await expectText(app, '一路 (关)')

  await app.mockReply('znsmartHome.deviceDatas', { code: 400 })
  await turn(app, '一路', '开')
  await app.says('无法读取二路的状态')
  await app.answerDialog('取消')
  await expectText(app, '一路 (关)')
  expect(sent).toEqual([{ params: { switch_1: '0', switch_2: '1' } }])

  await app.mockReply('znsmartHome.znsbControl', { code: 400, msg: '设备忙' })
  await turn(app, '一路', '开')
  await app.says('设备忙')
  await expectText(app, '一路 (关)')

  await app.mockReply('znsmartHome.znsbControl', { lost: true })
  await turn(app, '一路', '开')
  await app.says('操作结果未知')
  await expectText(app, '一路 (开)')
})

test('a device search is stopped even if its page closes while it is starting', async ({ app, page }) => {
  await openForGateway(app, '绑定设备')
  const release = await app.hold(/startSearchDevice/)
  const order: string[] = []
  page.on('response', (response) =>
    order.push(
      ...(response
        .url()
        .match(/(start|stop)SearchDevice/)
        ?.slice(1) ?? []),
    ),
  )
  await app.tap('开始搜索')
  await page.goto('/#/pages/index/myinfo')
  await expect(app.top).toHaveAttribute('data-page', 'pages/index/myinfo')
  await release()
  await expect.poll(() => order).toEqual(['start', 'stop'])
})

test('a double tap starts a search without stopping it, and leaving the page stops it', async ({
  app,
  page,
}) => {
  await openForGateway(app, '绑定设备')
  await page.clock.setFixedTime(Date.now())
  await app.tap('开始搜索', '停止搜索')
  await expectText(app, '两路开关')
  const stopped = page.waitForRequest(/stopSearchDevice/)
  await backTo(app, '智能家居')
  await stopped
})

test('cancelling keeps the days of a timer, a new time resets its seconds, and a deleted target can be replaced', async ({
  app,
  page,
}) => {
  await page.route(/timer\/list/, async (route) => {
    const json = await (await route.fetch()).json()
    Object.assign(json.data.list[0], { timer_seconds: 45, ass_info: [] })
    await route.fulfill({ json })
  })
  await openForGateway(app, '定时管理')
  await app.tap('06:30:45', '执行周期')
  await app.top.getByRole('checkbox', { name: '周一' }).click()
  await app.tap('取消')
  await app.field('请选择时间').click()
  await app.tap('7时', '确认')
  await expectText(app, '设备已删除')
  await app.tap('移除任务', '添加任务', '设备控制')
  await expect(app.top.locator('.card')).toHaveText([/客厅灯/, /电视插座/, /热水器/, /阳台插座/])
  await app.tap('阳台插座')
  await turn(app, '插座', '关')
  await app.tap('关闭', '电视插座', '确定选择')
  await expectText(app, '设备控制：电视插座 关')
  expect(await app.sentBy(app.button('编辑'), 'timer/update')).toMatchObject({
    timer_hour: 7,
    timer_minutes: 30,
    timer_seconds: '0',
    obj_info: { power_switch: '0' },
    week_repeat_info: { 0: '0', 1: '1', 5: '1' },
  })
  await app.says('编辑成功')
})

test("a scene's devices are changed and removed", async ({ app }) => {
  await openForGateway(app, '场景管理')
  await app.tap('回家', '客厅灯')
  await turn(app, '一路', '关')
  await app.tap('编辑')
  await expect(app.top.locator('.disabled')).toContainText('客厅灯')
  await expectText(app, '一关 二开')
  await app.tap('热水器', '删除')
  await app.answerDialog()
  await expectText(app, '已绑定1个设备')
})

test('the chosen gateway is forgotten when it is deleted and at logout', async ({ app, page }) => {
  await openForGateway(app, '场景管理')
  await backTo(app, '智能家居')
  await app.tap('网关管理', '客厅网关', '删除网关')
  await app.answerDialog()
  await expect(app.title).toHaveText('网关管理')
  expect(await app.stored('hq_gatewayId')).toBeNull()
  await backTo(app, '智能家居')
  await expect(app.top.getByText('客厅灯')).toBeHidden()
  await app.tap('请选择网关')
  await expect(app.top.getByRole('dialog').locator('.van-cell')).toHaveText([/书房网关/])
  await app.tap('书房网关')
  expect(await app.stored('hq_gatewayId')).not.toBeNull()

  await page.goto('/#/pages/user/set')
  await app.tap('退出当前账号')
  await app.answerDialog()
  await expect.poll(() => app.stored('hq_gatewayId')).toBeNull()
})
