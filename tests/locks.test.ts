import { expect, test, type App } from './app'
import { first, seededWorld } from './visit'

const HOME_LOCK = 'A座-8层-806门锁'
const { locks } = seededWorld()
const idOf = (lock_name: string) => first(locks, { lock_name }).id

const sides = {
  owner: { mobile: '13800000001', list: 'pages/doorlockbox/locklist', paths: 'landlord/hardware' },
  tenant: { mobile: '13800000003', list: 'pages/index/real', paths: 'tenant/property/room/device' },
} as const

const helpers = ({ page, top }: App) => ({
  row: (text: string) => top.locator('.list-row, .van-cell').filter({ hasText: text }),
  /** Runs a step, waits for the response, and returns the body of its request. */
  async sent(path: string, step: () => Promise<unknown>) {
    const answer = page.waitForResponse((response) => response.url().includes(path))
    await step()
    await expect(page.locator('.loading-mask')).toBeHidden()
    await (await answer).finished()
    return (await answer).request().postDataJSON()
  },
  /** Advances the clock past the delay after a success message, and long enough for a long press. */
  passTime: () => page.clock.fastForward(1500),
})

async function startAt(app: App, route: string, lock = HOME_LOCK) {
  await app.page.clock.install()
  await app.start(`pages/doorlockbox/${route}?doorLockId=${idOf(lock)}`, '13800000001', 'owner')
  return helpers(app)
}

/** Collects the paths of all further POST requests to locks. */
function collectPosts({ page }: App) {
  const paths: string[] = []
  page.on('request', (request) => {
    const [, path] = /doorLock\/(.+?)(?:\/\d+)?$/.exec(request.url()) ?? []
    if (path && request.method() === 'POST') paths.push(path)
  })
  return paths
}

for (const side of ['owner', 'tenant'] as const) {
  test(`as ${side}, a lock is opened and closed, and its passcode, card, passage mode and freezing are changed`, async ({
    app,
    page,
  }) => {
    test.slow()
    const { mobile, list, paths } = sides[side]
    const { row, sent, passTime } = helpers(app)
    const backTo = async (title: string) => {
      await page.goBack()
      await expect(app.title).toHaveText(title)
    }
    await page.clock.install()
    await app.start(list, mobile, side)
    if (side === 'owner') {
      await app.fill({ 输入锁名称搜索: 'A座-8层-806' })
      await app.tap('搜索')
    }
    await app.tap(HOME_LOCK)

    await app.tap('开关锁')
    await sent(`${paths}/doorLock/open/${idOf(HOME_LOCK)}`, () => app.answerDialog('远程开锁'))
    await app.says('开锁成功')
    await app.button('开关锁').hover()
    await sent('doorLock/close/', () => page.mouse.down())
    await app.says('关锁成功')
    await page.mouse.up()

    await app.tap('密码管理', '获取密码')
    await app.top.getByRole('tab', { name: '限期' }).click()
    const year = new Date().getFullYear()
    await app.pick('生效时间', `${year + 1}年`)
    await app.pick('失效时间', `${year + 2}年`)
    await app.fill({ 请给密码命名: '王师傅' })
    const terms = await sent('getRandPwd', () => app.tap('获取密码'))
    expect(terms).toMatchObject({ password_type: 3, password_name: '王师傅' })
    expect([terms.start_date, terms.end_date].map((at) => new Date(at).getFullYear())).toEqual([
      year + 1,
      year + 2,
    ])
    await passTime()

    const card = app.top.locator('.pass')
    await expect(card).toContainText(
      RegExp(`王\\*\\d{8}生效时间：${year + 1}-.*:00密码类型：限期密码锁名称：${HOME_LOCK}`),
    )
    const digits = await card.getByRole('heading').innerText()
    const picture = page.waitForEvent('download')
    await app.tap('分享')
    expect((await picture).suggestedFilename()).toMatch(/\.jpg$/)
    const traces = () => page.evaluate(() => JSON.stringify([location.href, history.state, localStorage]))
    expect(await traces()).not.toContain(digits)
    await backTo('获取密码')
    await expect(app.field('请给密码命名')).toHaveValue('')
    await backTo('密码')
    expect(await traces()).not.toContain('lockFormData')

    await expect(row('王师傅')).toContainText('未生效')
    await app.tap('王师傅')
    const field = app.field('请输入密码')
    await expect(field).toHaveValue(digits)
    await expect(app.button('修改')).toBeDisabled()
    // The same period can be sent to the lock again.
    await app.pick('生效时间')
    await expect(app.button('修改')).toBeEnabled()
    await field.fill('24681357')
    expect(await sent('password/change', () => app.tap('修改'))).toEqual({
      password_id: expect.any(Number),
      password_name: '王师傅',
      password: '24681357',
      start_date: terms.start_date,
      end_date: terms.end_date,
      change_type: 2,
    })
    await passTime()
    await field.fill('999999')
    await app.tap('操作记录')
    await expect(app.top.locator('.list-row')).toHaveText([/密码开锁.*用密码24681357开锁/])
    expect(await traces()).not.toContain('24681357')
    await backTo('密码详情')
    await app.tap('删除')
    await sent('password/delete', () => app.answerDialog())
    await passTime()
    await expect(row('家人')).toBeVisible()
    await expect(row('王师傅')).toBeHidden()
    await backTo('锁详情')

    await app.tap('磁卡管理', '蓝色门卡', '有效期')
    await expect(app.button('修改')).toBeDisabled()
    await app.pick('生效时间', `${year + 1}年`)
    expect(await sent('changePeriod', () => app.tap('修改'))).toMatchObject({
      end_date: '',
      change_type: 2,
    })
    await app.says('请选择失效时间')
    await app.tap('失效时间')
    await expect(app.top.locator('.van-picker-column__item--selected:visible').first()).toHaveText(
      `${year + 1}年`,
    )
    await app.tap('关闭')
    await expect(app.top.getByRole('dialog')).toBeHidden()
    await app.pick('失效时间', `${year + 2}年`)
    await sent('changePeriod', () => app.tap('修改'))
    // Going back by hand must lead to the same page as waiting.
    await (side === 'owner' ? passTime() : page.goBack())
    await expect(row('蓝色门卡')).toContainText(RegExp(`未生效\\s*${year + 1}-.*/\\s*${year + 2}-`))
    await backTo('锁详情')

    await app.tap('设置')
    await expect(row('常开模式')).toContainText('已关闭')
    await app.tap('常开模式')
    await app.top.getByRole('switch', { name: '常开模式' }).click()
    await expect(app.button('保存')).toBeDisabled()
    await app.tap('一', '日')
    expect(await sent('configPassageMode', () => app.tap('保存'))).toEqual({
      passageMode: 1,
      startDate: 0,
      endDate: 0,
      isAllDay: 1,
      weekDays: [7, 1],
      autoUnlock: 2,
      type: 2,
    })
    await app.says('设置成功')
    await backTo('锁设置')
    await expect(row('常开模式')).toContainText('已开启')

    await app.tap('未冻结')
    await app.top.getByRole('switch', { name: '锁冻结' }).click()
    await app.tap('冻结锁')
    await expect(app.top).toContainText('当前模式：已冻结')
    await backTo('锁设置')
    await expect(row('锁冻结状态')).toContainText('已冻结')
    await backTo('锁详情')
    await app.tap('开关锁')
    await app.answerDialog('远程开锁')
    await app.says('门锁已冻结，无法使用')
  })
}

test('a shared lock gives a resident a one-time passcode', async ({ app, page }) => {
  const { row, sent, passTime } = helpers(app)
  await page.clock.install()
  await app.start('pages/doorlockbox/locklist', '13800000001', 'owner')
  await app.fill({ 输入锁名称搜索: '车棚' })
  await app.tap('全部状态', '未绑定', '车棚门锁', '前往设置', 'A座')
  await app.says('您确认要将该锁设置为‘A座’的公共锁吗?')
  await sent('setPublic', () => app.answerDialog())
  await passTime()
  await expect(app.button('前往解绑')).toBeVisible()
  await page.goBack()
  await expect(row('车棚门锁')).toContainText('【公共设备】')

  const { token, userInfo } = await app.request('landlord/login/passwordLogin', {
    account: '13800000003',
    password: '123456',
    verify_code: '1234',
  })
  await page.evaluate(
    (values) =>
      Object.entries(values).forEach(([key, value]) => localStorage.setItem(key, JSON.stringify(value))),
    { app_token: token, app_user_info: userInfo, user_shenfId: { identityName: 'tenant' } },
  )
  // The added query makes the browser load the app anew.
  await page.goto('/?resident#/pages/index/real')
  await app.tap('车棚门锁', '获取单次密码')
  await page.clock.fastForward('02:00:00')
  const tapped = await page.evaluate(() => Date.now())
  const sentPaths = collectPosts(app)
  const request = await sent('getRandPwd', () => app.button('获取密码').dblclick())
  expect(request).toMatchObject({ password_type: 1, password_name: '', end_date: '' })
  expect(request.start_date).toBeGreaterThanOrEqual(tapped)
  await passTime()
  await expect(app.top.locator('.pass')).toContainText(/密\*\d{8}.*单次密码锁名称：车棚门锁.*不做记录储存/)
  expect(sentPaths).toEqual(['password/getRandPwd'])
})

test('a lock of which it is unknown whether it is still public offers no change until it has reloaded', async ({
  app,
}) => {
  await startAt(app, 'lock_data', 'A座单元门')
  await app.tap('前往解绑')
  await app.mockReply('doorLock.doorLockUnsetPublic', { lost: true })
  await app.mockReply('doorLock.doorLockDetail', { code: 500, msg: '服务繁忙' })
  await app.mockReply('doorLock.doorLockDetail', { data: { lock_name: 'A座单元门', is_public: null } })
  await app.answerDialog()
  await expect(app.top.getByText('服务繁忙')).toBeVisible()
  await expect(app.button('前往解绑')).toBeDisabled()
  await app.tap('点击重试')
  await expect(app.button('前往设置')).toBeVisible()
})

test('repeated taps create only one passcode', async ({ app, page }) => {
  await app.start(
    `pages/doorlockbox/pasmanag_he/paslist?doorLockId=${idOf(HOME_LOCK)}`,
    '13800000001',
    'owner',
  )
  await app.tap('获取密码')
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  const sentPaths = collectPosts(app)
  // Waits until the page has stopped moving.
  await app.button('获取密码').click({ trial: true })
  const { x, y } = (await app.button('获取密码').boundingBox())!
  // At the left edge, which the new page covers last when it slides in.
  await page.evaluate(
    async ([x, y]) => {
      const touched = () => document.elementFromPoint(x, y)
      while (!touched()?.closest('[data-page$=lock_share]')) {
        touched()?.closest('button')?.click()
        await new Promise(requestAnimationFrame)
      }
    },
    [x + 10, y + 10] as const,
  )
  await expect(app.top.locator('.pass')).toBeVisible()
  expect(sentPaths).toEqual(['password/getRandPwd'])
})

test('a long press that is cancelled or too short, or whose page is left, does not close the lock', async ({
  app,
  page,
}) => {
  const { passTime } = await startAt(app, 'locklist')
  const sentPaths = collectPosts(app)
  await app.fill({ 输入锁名称搜索: '车棚' })
  await app.tap('搜索', '车棚门锁')
  await app.button('开关锁').hover()
  await app.stopClock()

  await page.mouse.down()
  await app.button('开关锁').dispatchEvent('pointercancel')
  await passTime()
  await page.mouse.up()
  await expect(page.locator('.van-dialog')).toBeHidden()

  await page.mouse.down()
  await page.clock.runFor(999)
  await page.mouse.up()
  await page.clock.resume()
  await app.says('是否要远程开锁?')
  await app.answerDialog('取消')

  await app.button('开关锁').hover()
  await app.stopClock()
  await page.mouse.down()
  await page.goBack()
  await passTime()
  await page.clock.resume()
  await expect(app.title).toHaveText('门锁列表')
  expect(sentPaths).toEqual([])
})

test('a long press closes the lock, a tap asks before opening it, and a finger that slides does neither', async ({
  app,
  page,
}) => {
  const { passTime } = await startAt(app, 'lock_data')
  const sentPaths = collectPosts(app)
  const { x, y, width, height } = (await app.button('开关锁').boundingBox())!
  const touchPoints = [{ x: x + width / 2, y: y + height - 20 }]
  const client = await page.context().newCDPSession(page)
  const down = () => client.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
  const up = () => client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  async function slideTo(y: number) {
    await down()
    const moved = [{ ...touchPoints[0]!, y }]
    await client.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: moved })
  }

  for (const end of [y + height + 30, y + height / 2]) {
    await slideTo(end)
    await passTime()
    await up()
    await slideTo(end)
    await up()
  }

  await down()
  await app.says('关锁成功')
  await up()
  await expect(page.locator('.van-dialog')).toBeHidden()

  await down()
  await up()
  await app.says('是否要远程开锁?')
  await app.answerDialog('取消')
  await expect(page.locator('.van-overlay:visible')).toHaveCount(0)
  expect(sentPaths).toEqual(['close'])
})

test('a lock offers only what its feature bits allow, even if its lock data is broken', async ({
  app,
  page,
}) => {
  const { passTime } = await startAt(app, 'lock_data', '天台门锁')
  await expect(app.top.getByText('点击开锁，长按闭锁')).toBeVisible()
  await expect(app.button('密码管理')).toBeHidden()

  await app.mockReply('doorLock.doorLockGetLockData', { data: 'bm8gY2lwaGVy' })
  const sentPaths = collectPosts(app)
  await page.goto(`/#/pages/doorlockbox/lock_data?doorLockId=${idOf('')}`)
  await expect(app.top.getByRole('heading', { name: '未知' })).toBeVisible()
  await expect(app.button('密码管理')).toBeVisible()
  await app.button('开关锁').hover()
  await page.mouse.down()
  await passTime()
  await page.mouse.up()
  await app.says('尚未开启远程开关锁功能')
  expect(sentPaths).toEqual([])
})

test("after a passcode was changed, the list can't be used until it has reloaded", async ({ app, page }) => {
  const { row, sent } = await startAt(app, 'pasmanag_he/paslist')
  const passcode = app.top.locator('.list-row').first()
  await passcode.click()
  const digits = app.field('请输入密码')
  await digits.fill('246810')
  await app.mockReply('doorLock.passwordList', { code: 500, msg: '网关忙' })
  await sent('password/change', () => app.tap('修改'))
  await page.goBack()
  await expect(app.top.getByText('网关忙')).toBeVisible()
  await expect(row('').first()).toHaveCSS('pointer-events', 'none')
  await app.tap('点击重试')
  await passcode.click()
  await expect(digits).toHaveValue('246810')
})

test('after a passcode was added, the list scrolls to it', async ({ app, page }) => {
  const list = Array.from({ length: 12 }, (_, at) => ({
    keyboardPwdId: at + 1,
    keyboardPwdName: `密码${at}`,
  }))
  await app.mockReply('doorLock.passwordList', { data: { list } })
  const { row, sent, passTime } = await startAt(app, 'pasmanag_he/paslist')
  await row('密码11').scrollIntoViewIfNeeded()
  await app.tap('获取密码')
  await app.fill({ 请给密码命名: '快递员' })
  await sent('getRandPwd', () => app.tap('获取密码'))
  await passTime()
  await expect(app.top.locator('.pass')).toBeVisible()
  await page.goBack()
  await page.goBack()
  await expect(row('快递员')).toBeInViewport({ ratio: 1 })
})

test('each kind of passcode is sent with its own start and end', async ({ app, page }) => {
  const { sent } = await startAt(app, 'pasmanag_he/paslist')
  await app.tap('获取密码')
  const tab = (name: string) => app.top.getByRole('tab', { name }).click()
  // The service refuses, so that the page stays open.
  await app.mockReply('doorLock.getRandPwd', { code: 400, times: 9 })
  const generate = () => sent('getRandPwd', () => app.tap('获取密码'))
  // A Wednesday.
  await page.clock.setSystemTime(new Date(2031, 0, 1, 12))
  const at = (day: number, hour: number) => new Date(2031, 0, day, hour).getTime()

  await tab('循环')
  await app.pick('生效时间', '08时')
  await app.pick('失效时间', '10时')
  expect(await generate()).toMatchObject({ password_type: 5, start_date: at(4, 8), end_date: at(4, 10) })
  await app.pick('循环方式', '每日')
  // Today's hours are over.
  expect(await generate()).toMatchObject({ password_type: '6', start_date: at(2, 8), end_date: at(2, 10) })

  await tab('单次')
  await page.clock.fastForward('03:00:00')
  const once = await generate()
  expect(once).toMatchObject({ password_type: 1, end_date: '' })
  expect(once.start_date).toBeGreaterThanOrEqual(at(1, 15))

  await tab('自定义')
  await app.fill({ '请输入6-9位数字': '123 456 7890' })
  await app.tap('设置密码')
  await app.says('请输入6-9位数字')
  await app.fill({ '请输入6-9位数字': '135790' })
  expect(await sent('password/create', () => app.tap('设置密码'))).toEqual({
    password: '135790',
    password_name: '',
    start_date: 0,
    end_date: 0,
    add_type: 2,
  })
  await expect(app.top.locator('.pass')).toContainText(/135790密码类型：自定义密码/)

  await page.goBack()
  await app.pick('生效时间')
  await app.pick('失效时间', '2032年')
  await tab('自定义')
  await app.fill({ '请输入6-9位数字': '246810' })
  const period = { start_date: at(1, 15), end_date: new Date(2032, 0, 1, 23).getTime() }
  expect(await sent('password/create', () => app.tap('设置密码'))).toMatchObject(period)
  // For the next guest the period stays.
  await expect(app.top.locator('.pass')).toContainText('246810')
  await page.goBack()
  await app.fill({ '请输入6-9位数字': '975310' })
  expect(await sent('password/create', () => app.tap('设置密码'))).toMatchObject(period)
})

test('a settings page shows the last known state of the lock, or that it is unknown', async ({
  app,
  page,
}) => {
  const { row, sent, passTime } = await startAt(app, 'set_he/index')
  const save = () => sent('updateSetting', () => app.tap('保存'))

  await app.tap('锁声音')
  const sound = app.top.getByRole('switch')
  await app.mockReply('doorLock.updateSetting', { code: 400, msg: '网关忙' })
  await sound.click()
  expect(await save()).toEqual({ type: 6, value: 2, changeType: 2 })
  await expect(sound).toBeChecked()
  await expect(app.button('保存')).toBeDisabled()
  await sound.click()
  await sound.click()
  expect(await save()).toMatchObject({ value: 1 })
  await app.says('设置成功')
  await expect(sound).toBeChecked()
  await page.goBack()
  await expect(row('锁声音')).toContainText('已开启')

  await app.tap('防撬报警')
  await app.mockReply('doorLock.updateSetting', { lost: true })
  await app.tap('关闭')
  await expect(app.top).toContainText('当前模式：未知')
  expect(await sent('updateSetting', () => app.tap('关闭'))).toEqual({ type: 3, value: 2, changeType: 2 })
  await expect(app.top).toContainText('当前模式：已关闭')
  await page.goBack()
  await expect(row('防撬报警')).toContainText('已关闭')

  await app.tap('开门方向')
  await app.top.getByRole('radio', { name: '右开' }).click()
  expect(await save()).toEqual({ type: 7, value: '2', changeType: 2 })
  await passTime()
  await expect(app.title).toHaveText('锁设置')
  await expect(row('开门方向')).toContainText('右开')

  await app.tap('锁时间')
  const clock = app.top.locator('.face h1')
  const lag = async () => Math.round((Date.now() - new Date(await clock.innerText()).getTime()) / 60_000)
  await expect.poll(lag).toBe(7)
  await app.tap('校准时间')
  await expect.poll(lag).toBe(0)
  await page.goBack()

  await app.tap('未冻结')
  await app.mockReply('doorLock.freeze', { lost: true })
  await app.top.getByRole('switch').click()
  await app.tap('冻结锁')
  await expect(app.top).toContainText('当前模式：未知')
  await page.goBack()
  await expect(row('锁冻结状态')).toContainText('已冻结')
})

test('the log is filtered by kind and by date', async ({ app }) => {
  await startAt(app, 'lock_data')
  await app.tap('开关锁')
  await app.answerDialog('远程开锁')
  await app.says('开锁成功')
  await app.tap('操作记录')
  const entries = app.top.locator('.list-row')
  await expect(entries).toHaveCount(25)
  await app.tap('全部状态')
  await app.button('网关开锁').click()
  await expect(entries).toHaveText([/网关开锁/, /网关开锁/, /网关开锁/])
  await app.tap('日期搜索')
  await app.button(/确[认定]/).click()
  await expect(entries).toHaveCount(1)
})

test('in January, the log offers last December but not the next', async ({ app, page }) => {
  await startAt(app, 'set_he/lock_czlog')
  await page.clock.setSystemTime(new Date(2027, 0, 1, 12))
  await app.tap('日期搜索')
  await expect(app.button('1月')).toBeVisible()
  await expect(app.button('12月')).toHaveCount(0)
  const request = page.waitForRequest(/getRecordList/)
  await app.tap('2026年', '12月', '31日', '确认')
  expect(new URL((await request).url()).searchParams.get('time')).toBe('2026-12-31 - 2027-01-01')
})

test('the wheels of passcodes and cards offer no day before today, except to a period that has begun', async ({
  app,
  page,
}) => {
  await startAt(app, 'lock_data')
  const offersOnlyDecember = async () => {
    await expect(app.button('12月')).toBeVisible()
    await expect(app.button('11月')).toHaveCount(0)
    await app.tap('关闭')
  }
  await app.tap('密码管理', '获取密码')
  await app.top.getByRole('tab', { name: '限期' }).click()
  for (const field of ['生效时间', '失效时间']) {
    await app.tap(field)
    await offersOnlyDecember()
  }
  await page.goBack()
  await page.goBack()
  // This card is valid from November to February.
  await app.tap('磁卡管理', '保洁卡', '有效期', '失效时间', '2026年')
  await offersOnlyDecember()
  await app.tap('生效时间', '12月', '确认', '生效时间')
  await expect(app.button('11月')).toBeVisible()
})

test('an expired passcode gets its old times back after others were picked', async ({ app }) => {
  await startAt(app, 'lock_data')
  await app.tap('密码管理', '装修师傅')
  for (const [field, time] of [
    ['生效时间', '2026-11-16 08:00'],
    ['失效时间', '2026-11-26 18:00'],
  ] as const) {
    await expect(app.field(field)).toHaveValue(time)
    await app.pick(field, '12月')
    await expect(app.field(field)).not.toHaveValue(time)
    await app.pick(field, '11月')
    await expect(app.field(field)).toHaveValue(time)
  }
})

test("a passage mode that fails to load is not shown as off and can't be saved", async ({ app }) => {
  await app.mockReply('doorLock.getPassageModeConfig', { code: 400, msg: '网关离线' })
  await startAt(app, 'set_he/open_mode')
  await expect(app.top.getByRole('alert')).toContainText('网关离线')
  await expect(app.top.getByRole('switch').or(app.button('保存'))).toHaveCount(0)
  await app.tap('点击重试')
  await expect(app.top.getByRole('switch')).not.toBeChecked()
})

test('a nameless lock gets a name and a battery level', async ({ app, page }) => {
  const { row, sent, passTime } = await startAt(app, 'lock_data', '')
  await app.tap('设置', '基本信息', '锁名称')
  const name = app.field('请输入锁名称')
  await expect(name).toHaveValue('')
  await name.fill('后门')
  await sent('rename', () => app.tap('修改'))
  await passTime()
  await expect(row('锁名称')).toContainText('后门')

  await app.mockReply('doorLock.queryElectricQuantity', { code: 400 })
  await app.tap('锁电量')
  await expect(app.button('点击重试')).toBeVisible()
  await app.tap('更新')
  await app.says('请稍后更新')
  await sent('queryElectricQuantity', () => app.tap('点击重试'))
  await app.tap('更新')
  await expect(row('锁电量')).toContainText('57%')
  await page.goBack()
  await page.goBack()
  await expect(app.top.getByRole('heading', { name: '后门' })).toBeVisible()
})

test('a resident can rename only their own locks, and can rename and delete their gateway', async ({
  app,
  page,
}) => {
  const { row, sent, passTime } = helpers(app)
  await page.clock.install()
  await app.start(
    `pages/tenantbox/doorlockbox/set_he/index?doorLockId=${idOf(HOME_LOCK)}`,
    '13800000003',
    'tenant',
  )
  await app.tap('基本信息', '锁名称')
  await expect(app.title).toHaveText('基本信息')

  await page.goto('/#/pages/tenantbox/doorlockbox/lockaddgateway')
  await app.tap('网关管理', '客厅网关', '附近锁数量')
  await app.button(/门锁.*信号/).click()
  await app.tap('设置', '基本信息', '锁名称')
  await expect(app.title).toHaveText('修改锁名称')
  for (const title of ['基本信息', '锁设置', '锁详情', '网关', '网关详情']) {
    await page.goBack()
    await expect(app.title).toHaveText(title)
  }

  await app.tap('网关')
  await app.fill({ 请输入网关名称: '玄关网关' })
  expect(await sent('gateway/rename', () => app.answerDialog('确认'))).toEqual({ gateway_name: '玄关网关' })
  await expect(app.top.getByRole('textbox', { name: '网关' }).first()).toHaveValue('玄关网关')
  await page.goBack()
  await row('玄关网关').click()
  await app.tap('删除')
  await sent('gateway/delete', () => app.answerDialog())
  await passTime()
  await expect(app.top.getByText('暂无网关')).toBeVisible()
})

test('pages that need a record stay empty without one', async ({ app, page }) => {
  const errors: Error[] = []
  page.on('pageerror', (error) => errors.push(error))
  page.on('console', (message) => message.type() === 'error' && errors.push(new Error(message.text())))
  await app.start('pages/doorlockbox/add_lock', '13800000003', 'tenant')
  const routes = [
    'pasmanag_he/paswddata',
    'icka_he/ickadata',
    'icka_he/ickaperiod',
    'gateway_he/gateway_data',
  ]
  for (const route of [...routes, 'set_he/upelectric', 'set_he/lock_gateway', 'lock_share']) {
    await page.goto(`/#/pages/tenantbox/doorlockbox/${route}`)
    await expect(app.top).toHaveAttribute('data-page', `pages/tenantbox/doorlockbox/${route}`)
    await page.waitForLoadState('networkidle')
    await expect(app.top.locator('.page-scroller, .page-foot')).toHaveText(['', ''])
  }
  expect(errors).toEqual([])
})
