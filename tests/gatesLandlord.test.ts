import { expect, test, type App } from './app'

const choose = (app: App, field: string, name: string) =>
  app.top.locator('.van-field', { hasText: field }).getByText(name, { exact: true }).click()

async function openGate(app: App) {
  await app.start('pages/guardbox/guard_list', '13800000001', 'owner')
  await app.top.getByText('A座大门入口').first().click()
}

test('a landlord adds a gate, configures it, adds a person, opens the door and finds it in the logs', async ({
  app,
  page,
}) => {
  test.slow()
  await app.start('pages/guardbox/guard_list', '13800000001', 'owner')
  await app.tap('添加门禁')
  await app.top.getByRole('dialog').getByText('澄湖公寓').click()
  await app.fill({ 请输入设备注册号: 'MJ2046', 请输入设备名称: '车库门' })
  await app.tap('提交')
  await app.fill({ 输入门禁设备名称搜索: '车库' })
  const narrowed = page.waitForRequest(/bind_status=2/)
  await app.tap('全部状态', '未绑定')
  expect(new URL((await narrowed).url()).searchParams.get('name')).toBe('车库')
  await app.tap('车库门')

  await app.tap('配置门禁信息')
  await expect(app.field('请输入安装位置')).toHaveValue('一楼门厅')
  await app.fill({ 请输入设备名称: '车库出口' })
  await choose(app, '进出标识', '出口')
  await choose(app, '口罩检测', '启用')
  await app.fill({ 请输入识别阈值: '' })
  await app.tap('定时重启时间', '周二', '确认')
  expect(await app.sentBy(app.button('提交'), 'setConfig')).toEqual({
    name: '车库出口',
    throughType: '1',
    detectMasks: true,
    threshold: null,
    rebootTime: '020400',
  })
  await app.says('配置项不能为空')
  await app.fill({ 请输入识别阈值: '85' })
  await app.tap('提交')
  await expect(app.top.getByText('车库出口')).toBeVisible()

  await app.tap('人员列表', '添加人员')
  await app.fill({ 请输入人员姓名: '林可', 请输入证件号: '330106199001011234' })
  for (const field of ['通行起始时间', '通行截止时间']) await app.pick(field)
  await app.tap('出生日期')
  await expect(app.top.getByText('1950年')).toBeAttached()
  await app.tap('关闭')
  const release = await app.hold(/uploadImageFile/)
  await app.upload(app.top.getByLabel('添加图片'))
  const created = page.waitForRequest(/user\/create/)
  await expect(app.top.locator('.pictures li')).toHaveCount(2)
  await app.tap('提交')
  await release()
  expect((await created).postDataJSON()).toMatchObject({
    person_id: '',
    person_type: 1,
    sex: 0,
    through_moment_from: '00:00:00',
    through_moment_to: '23:59:59',
    template_img_url: [expect.any(String)],
  })
  await app.top.locator('.card', { hasText: '林可' }).filter({ hasText: '待下发' }).click()
  await expect(app.button('编辑')).toBeDisabled()
  expect(await page.evaluate(() => location.href + JSON.stringify(history.state))).not.toMatch(/330106|files/)
  await page.goBack()
  await expect(app.title).toHaveText('人员列表')
  await page.goBack()

  await app.tap('门禁开门')
  await app.answerDialog()
  await app.says('开门成功')
  await app.tap('操作记录')
  await expect(app.top.locator('.entry')).toHaveText([
    /门禁开门.*执行成功/,
    /同步人员信息.*执行成功/,
    /配置门禁信息/,
    /获取设备信息/,
  ])
  await page.goBack()
  await app.tap('出入记录')
  await expect(app.top.locator('.entry')).toHaveText([/远程开门.*成功/])
  const filtered = page.waitForRequest(
    /getRecordList.*cmp_type=&capture_status=0&capture_time=&page=1&limit=25/,
  )
  await app.tap('全部状态', '失败')
  await filtered
  await expect(app.top.getByText('暂无数据')).toBeVisible()
})

test('settings that the device sends late neither delay a save nor replace what was typed', async ({
  app,
}) => {
  await openGate(app)
  const release = await app.hold(/getConfig/)
  await app.tap('配置门禁信息')
  await app.fill({ 请输入安装位置: '东门' })
  await choose(app, '口罩检测', '禁用')
  await app.mockReply('entrancemj.guarDsetConfig', { code: 400, msg: '设备忙' })
  const typed = { location: '东门', detectMasks: false }
  expect(await app.sentBy(app.button('提交'), 'setConfig')).toEqual(typed)
  await app.says('设备忙')
  await choose(app, '定时重启', '启用')
  await app.tap('定时重启时间', '周三', '确认')
  await app.tap('提交')
  await app.says('请选择重启时刻')
  await release()
  await expect(app.field('请输入设备名称')).toHaveValue('A座大门入口')
  await expect(app.field('请输入安装位置')).toHaveValue('东门')
  const restart = { rebootEnable: true, rebootTime: '030400' }
  expect(await app.sentBy(app.button('提交'), 'setConfig')).toEqual({ ...typed, ...restart })
})

test('a second command shows no tick while it runs, although the success of the first is still on the screen', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await openGate(app)
  await app.tap('配置门禁信息')
  await expect(app.field('请输入安装位置')).toHaveValue('一楼门厅')
  await app.stopClock()
  await app.mockReply('entrancemj.guarDsetConfig', { data: {} })
  await app.tap('提交')
  await app.says('success')
  const release = await app.hold(/setConfig/)
  await app.tap('提交')
  await expect(app.top).toHaveClass(/submitting/)
  await expect(app.top).not.toHaveClass(/succeeded/)
  await release()
})

test('the message about a missing photo of a person scrolls to it', async ({ app, page }) => {
  await page.setViewportSize({ width: 390, height: 600 })
  await openGate(app)
  await app.tap('人员列表', '添加人员')
  for (const field of ['通行起始时间', '通行截止时间']) await app.pick(field)
  await app.fill({ 请输入人员姓名: '林可' })
  await app.field('请输入人员姓名').scrollIntoViewIfNeeded()
  const photo = app.top.getByLabel('添加图片')
  await expect(photo).not.toBeInViewport()
  await app.tap('提交')
  await app.says('请上传人员照片')
  await expect(photo).toBeInViewport()
})

test('the restart time defaults to midnight if only a weekday is chosen', async ({ app }) => {
  await openGate(app)
  await app.mockReply('entrancemj.guarDqueryOperateResult', {
    data: { status: 1, data: { rebootEnable: true } },
  })
  await app.tap('配置门禁信息')
  await expect(app.field('重启时刻')).toHaveValue('00:00')
  await app.mockReply('entrancemj.guarDsetConfig', { code: 400, times: 2 })
  for (const [day, rebootTime] of [
    ['每天', '000000'],
    ['周三', '030000'],
  ] as const) {
    await app.pick('定时重启时间', day)
    expect(await app.sentBy(app.button('提交'), 'setConfig')).toEqual({ rebootTime })
  }
})

test('cancelling drops a new direction, and a refused change keeps the new name', async ({ app }) => {
  await openGate(app)
  await app.tap('修改信息')
  await choose(app, '出入口', '出口')
  await app.tap('取消', '修改信息')
  await app.fill({ 请输入门禁名称: '大门' })
  await app.mockReply('entrancemj.guarDupdate', { code: 400, msg: '名称已存在' })
  expect(await app.sentBy(app.button('确认'))).toEqual({ name: '大门', through_type: '2' })
  await app.says('名称已存在')
  await app.tap('修改信息')
  await expect(app.field('请输入门禁名称')).toHaveValue('大门')
  await choose(app, '出入口', '出口')
  expect(await app.sentBy(app.button('确认'))).toEqual({ name: '大门', through_type: '1' })
})

test('the result of deleting a person is shown even after going back', async ({ app, page }) => {
  await openGate(app)
  await app.tap('人员列表')
  const persons = app.top.locator('.card')
  const name = await persons.first().getByRole('heading').innerText()
  async function deleteAndLeave() {
    await persons.first().click()
    await app.tap('删除')
    const release = await app.hold(/queryOperateResult/)
    await app.answerDialog()
    await expect(page.getByText('删除中···')).toBeVisible()
    await page.goBack()
    await expect(app.title).toHaveText('人员列表')
    await release()
  }
  await app.mockReply('entrancemj.guarDqueryOperateResult', { data: { status: 2 } })
  await deleteAndLeave()
  await app.says('删除失败')
  await deleteAndLeave()
  await expect(persons.first()).not.toContainText(name)
})

test('while a gate deletes all persons, its page takes no taps but lets the user leave, and the list follows', async ({
  app,
}) => {
  await openGate(app)
  await app.tap('人员列表')
  const release = await app.hold(/queryOperateResult/)
  await app.tap('清空')
  await app.sentBy(() => app.answerDialog(), 'user/deleteAll')
  await app.top.locator('.card').first().click({ force: true })
  await app.goBack('门禁详情')
  await app.mockReply('entrancemj.guarDuserlist', { data: { list: [{ id: 1, person_name: '林可' }] } })
  await app.tap('人员列表')
  await expect(app.top.locator('.card')).toContainText('林可')
  await release()
  await app.says('澄湖公寓 A座大门入口：清空成功')
  await expect(app.top.getByText('暂无人员')).toBeVisible()
})

test('a command times out after 30 seconds, and is no longer polled once its page is closed', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await openGate(app)
  await app.mockReply('entrancemj.guarDqueryOperateResult', { data: null, times: 99 })
  const started = page.waitForResponse(/queryOperateResult/)
  await app.tap('重启设备')
  await app.sentBy(() => app.answerDialog(), 'entranceGuard/restart/')
  await started
  await page.clock.fastForward(30_000)
  await app.says('操作超时，请重新操作！')

  const polled = page.waitForResponse(/queryOperateResult/)
  await app.tap('重启设备')
  await app.answerDialog()
  await polled
  await app.tap('门禁开门')
  await app.says(/^上一个操作尚未结束/)
  await page.goBack()
  await expect(app.title).toHaveText('门禁管理')
  await expect(page.getByText('重启中，请等待···')).toBeHidden()
  const polls = app.requestsTo('queryOperateResult')
  await page.clock.runFor(5000)
  await app.top.getByText('A座大门出口').first().click()
  await expect(app.top.getByText('门禁名称')).toBeVisible()
  expect(polls).toEqual([])
})

test('who keeps tapping 确定 until a gate has opened changes nothing else', async ({ app, page }) => {
  // At this size, 取消门禁公共设备 lies under 确定.
  await page.setViewportSize({ width: 375, height: 667 })
  await openGate(app)
  const changes = app.requestsTo('entranceGuard/unsetPublic')
  const openTheDoor = await app.hold(/queryOperateResult/)
  await app.tap('门禁开门')
  const confirm = page.locator('.van-dialog__confirm:visible')
  // Waits until the dialog has stopped moving.
  await confirm.click({ trial: true })
  const { x, y, width, height } = (await confirm.boundingBox())!
  const finger = { x: x + width / 2, y: y + height / 2 }
  const tapUntil = (text: string) =>
    expect(async () => {
      await page.touchscreen.tap(finger.x, finger.y)
      await expect(page.getByText(text)).toBeVisible({ timeout: 600 })
    }).toPass()
  await tapUntil('上一个操作尚未结束')
  await openTheDoor()
  await tapUntil('开门成功')
  await tapUntil('您确认要取消该门禁的公共设备设置吗?')

  const isOnButton = () =>
    page.evaluate(({ x, y }) => !!document.elementFromPoint(x, y)!.closest('button'), finger)
  expect(await isOnButton()).toBe(false)
  // The height also changes when a keyboard closes.
  await page.setViewportSize({ width: 375, height: 520 })
  await expect.poll(isOnButton).toBe(false)
  await app.answerDialog('取消')
  expect(changes).toEqual([])
})

test('a gate is moved to another building, and its persons are sent to the device and cleared', async ({
  app,
  page,
}) => {
  await openGate(app)
  await app.tap('取消门禁公共设备')
  await app.mockReply('entrancemj.guarDetail', { code: 500, msg: '服务繁忙' })
  await app.answerDialog()
  await expect(app.top.getByText('服务繁忙')).toBeVisible()
  await expect(app.button('取消门禁公共设备')).toBeDisabled()
  await app.tap('点击重试')
  const buildings = app.top.getByRole('dialog')
  await app.mockReply('room.regionRoomData', { data: [] })
  await app.tap('设置成公共设备')
  await app.says('该物业暂无楼栋，不可设置')
  await expect(buildings).toBeHidden()
  const release = await app.hold(/regionRoomData/)
  await app.tap('设置成公共设备')
  // Covers the page at once, since it would otherwise open late, over whatever the user does next.
  await expect(buildings).toContainText('选择楼栋')
  await release()
  await buildings.getByText('B座').click()
  await app.answerDialog()
  await expect(app.top.getByText('已绑定 B座')).toBeVisible()

  await app.tap('同步人员名单')
  await app.answerDialog()
  await app.says('已同步1名人员')
  await app.tap('人员列表')
  await expect(app.top.locator('.card').first()).toContainText('下发成功')
  await app.mockReply('entrancemj.guarDqueryOperateResult', { data: { status: '2' } })
  await app.tap('清空')
  await app.answerDialog()
  await app.says('清空失败')
  await expect(app.top.locator('.card').first()).toBeVisible()
  await app.tap('清空')
  await app.answerDialog()
  await expect(page.getByText('暂无人员')).toBeVisible()
})

test('a landlord finds, changes and deletes a visitor code; an expired one has no QR code', async ({
  app,
  page,
}) => {
  await app.start('pages/index/real', '13800000001', 'owner')
  const gate = await page.evaluate(async () => {
    const stored = (key: string) => JSON.parse(localStorage.getItem(key)!)
    const headers = { token: stored('app_token'), DMLSESSID: stored('session') }
    const answer = await fetch('/api/landlord/hardware/entranceGuard/list?property_id=150', { headers })
    return (await answer.json()).data.list[0].id
  })
  await page.goto(`/#/pages/guardbox/qrcode_he/qrcodelist?guardId=${gate}`)
  const codes = app.top.locator('.code')
  await expect(codes).toHaveCount(15)
  await codes.last().scrollIntoViewIfNeeded()
  await expect(codes.nth(16)).toBeAttached()

  const changeFilter = async (from: string, to: string) => {
    await app.button(from).click()
    await app.button(to).click()
  }
  await changeFilter('全部类型', '长期有效')
  await changeFilter('全部状态', '有效期内')
  await expect(codes).toHaveCount(1)
  await codes.click()
  const save = app.button('编辑')
  await expect(save).toBeDisabled()
  await app.fill({ 请输入姓名: '保洁陈阿姨' })
  await app.tap('临时一次', '生成二维码')
  await app.says(/修改尚未保存/)
  await app.answerDialog('取消')
  await app.tap('长期有效')
  await app.mockReply('entrancemj.guarDqrcodeupdate', { lost: true })
  await save.click()
  await expect(app.button('生成二维码')).toBeDisabled()
  await save.click()
  await expect(codes).toContainText('保洁陈阿姨')

  await codes.click()
  await app.tap('生成二维码')
  await expect(app.top.getByRole('heading', { name: '保洁陈阿姨' })).toBeVisible()
  await app.goBack('二维码信息')
  await app.tap('删除')
  await app.says('是否确认删除该二维码？请谨慎操作!')
  await app.answerDialog()
  await expect(app.top.getByText('暂无二维码')).toBeVisible()

  await changeFilter('长期有效', '全部类型')
  await changeFilter('有效期内', '已失效')
  await codes.first().click()
  await expect(app.button('删除')).toBeVisible()
  await expect(app.top.getByRole('button', { name: /编辑|作废/ })).toHaveCount(0)
  await app.tap('生成二维码')
  await app.says('二维码已失效')
  await expect(app.title).toHaveText('二维码信息')
})
