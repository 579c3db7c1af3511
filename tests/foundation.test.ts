import { isOpen } from '../stand-in/leases/contracts'
import { expect, test } from './app'
import { first, seededWorld } from './visit'

test('a landlord logs in and stays logged in', async ({ app, page }) => {
  await app.start()
  await expect(app.title).toHaveText('登录')
  await app.fill({ 请输入手机号或账号: '13800000001', 请输入登录密码: 'wrong', 图形验证码: '1234' })
  await app.tap('登录')
  await app.says('请阅读并同意《用户协议》和《隐私政策》')
  await page.getByRole('checkbox').click()
  await app.tap('登录')
  await app.says(/密码/)
  await app.fill({ 请输入登录密码: '123456' })
  await app.tap('登录')
  await expect(app.title).toHaveText('身份选择')
  expect(await app.stored('user_shenfId')).toEqual({ identityName: 'owner' })
  await page.reload()
  await expect(app.title).toHaveText('身份选择')
})

test('the room list loads more when scrolled, keeps its place while a room is open, and is filtered by state', async ({
  app,
  page,
}) => {
  await app.start('pages/realbox/vacancyf?property_id=150', '13800000001', 'owner')
  const rooms = app.top.locator('.room')
  await expect(rooms).toHaveCount(20)
  await rooms.last().scrollIntoViewIfNeeded()
  await expect(rooms).toHaveCount(40)
  await rooms.nth(30).click()
  await expect(app.title).toHaveText('房间详情')
  await page.goBack()
  await expect(rooms.nth(30)).toBeInViewport()

  await app.tap('房间状态', '待出租')
  await expect(app.top.getByText(/空置\d+天/).first()).toBeInViewport()
  await expect(app.top.getByText('进行中')).toHaveCount(0)
})

test('a property is edited with a new picture, and the page below shows the changes', async ({
  app,
  page,
}) => {
  await app.start('pages/realbox/resldata?property_id=150', '13800000001', 'owner')
  await app.tap('更多', '物业编辑')
  await page.getByLabel('删除图片').first().click()
  await app.answerDialog()

  const release = await app.hold(/uploadImageFile/)
  await app.upload(page.getByLabel('添加图片'))
  await app.fill({ 请输入物业名称: '澄湖公寓二期' })
  await app.tap('提交')
  await release()

  await expect(app.title).toHaveText('物业详情')
  await expect(app.top.getByRole('heading', { name: '澄湖公寓二期' })).toBeVisible()
  await expect(app.top.getByText('+3')).toBeVisible()
})

test('a list that failed to load offers a retry, a lost connection is reported, and an expired login leads to the login page', async ({
  app,
  page,
  context,
}) => {
  await app.start('pages/realbox/resldata?property_id=150', '13800000001', 'owner')
  await expect(app.top.getByText('财务统计')).toBeVisible()
  const openRooms = () => app.tap('房间管理')

  await app.mockReply('room.getRoomList', { code: 500 })
  await openRooms()
  await app.tap('点击重试')
  await expect(app.top.locator('.room').first()).toBeVisible()
  await page.goBack()

  await context.setOffline(true)
  await app.tap('更多', '删除物业')
  await app.answerDialog()
  await app.says('网络连接失败，请检查网络后重试')
  await context.setOffline(false)

  await app.mockReply('property.delProperty', { code: 1004 })
  await app.tap('更多', '删除物业')
  await app.answerDialog()
  await expect(app.title).toHaveText('登录')
  expect(await app.stored('app_token')).toBeNull()
})

const { gates, meters, rooms, contracts } = seededWorld()
const vacantRoom = first(rooms, ({ id }) => !contracts.some((lease) => lease.room_id === id && isOpen(lease)))
const spareMeter = first(meters, { kind: 'electric', room_id: null })
for (const [endpoint, address, ...taps] of [
  ['entrancemj.guarDdelete', `pages/guardbox/guard_data?guardId=${first(gates).id}`, '删除门禁'],
  [
    'hardware.dbdelElectricMeter',
    `pages/smartyjbox/electricitylog?electric_meter_id=${spareMeter.id}`,
    '更多',
    '删除',
  ],
  ['property.delProperty', 'pages/realbox/resldata?property_id=150', '更多', '删除物业'],
  ['room.roomdelRoom', `pages/realbox/realdeta?room_id=${vacantRoom.id}`, '删除房间'],
] as const) {
  test(`after ${endpoint} the page of the deleted record ignores taps`, async ({ app, page }) => {
    await page.clock.install()
    await app.start(address, '13800000001', 'owner')
    await app.tap(...taps)
    await app.says(/删除/)
    await app.mockReply(endpoint, { data: null })
    await app.stopClock()
    await app.answerDialog()
    await expect(app.top.locator('.page-scroller')).toHaveCSS('pointer-events', 'none')
  })
}

test.describe('with page transitions', () => {
  test.use({ contextOptions: { reducedMotion: 'no-preference' } })

  test('a double tap on the back arrow closes only one page', async ({ app }) => {
    await app.start('pages/index/myinfo', '13800000001', 'owner')
    await app.tap('系统设置', '登录密码')
    await expect(app.title).toHaveText('修改登录密码')
    await app.tapTwice(app.top.getByLabel('返回'), () => expect(app.title).toHaveText('设置'))
    await expect(app.title).toHaveText('设置')
  })
})
