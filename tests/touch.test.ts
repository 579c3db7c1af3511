import type { Page } from '@playwright/test'
import { expect, test } from './app'

test.use({ contextOptions: { reducedMotion: 'no-preference' } })

type Finger = { id?: number; x: number; y: number; radiusX?: number; radiusY?: number }

/** Returns a function that moves fingers on the screen. */
async function fingersOn(page: Page) {
  const client = await page.context().newCDPSession(page)
  return (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...touchPoints: Finger[]) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints })
}

test('a swipe from the edge moves the page with the finger, and closes only this page', async ({
  app,
  page,
}) => {
  await app.start('pages/index/real', '13800000001', 'owner')
  await app.top.getByText('澄湖公寓').click()
  await app.tap('更多', '物业编辑')
  await expect(app.title).toHaveText('编辑物业')
  await expect(page.locator('[class*=page-push]')).toHaveCount(0)

  const touch = await fingersOn(page)
  async function swipe(to: number) {
    await touch('touchStart', { x: 8, y: 400 })
    for (let x = 20; x <= to; x += 20) await touch('touchMove', { x, y: 400 })
    await touch('touchEnd')
  }
  const left = () => app.top.evaluate((element) => element.getBoundingClientRect().left)

  const secondFinger = { x: 200, y: 600 }
  for (const x of [8, 90]) {
    await touch('touchStart', { x: 8, y: 400 })
    await touch('touchMove', { x, y: 400 })
    await touch('touchStart', { x, y: 400 }, secondFinger)
    await touch('touchMove', { x: x + 150, y: 400 }, secondFinger)
    await touch('touchEnd')
    await expect.poll(left, 'a second finger cancels the swipe').toBe(0)
    await expect(app.title).toHaveText('编辑物业')
  }

  await swipe(80)
  await expect.poll(left).toBe(0)
  await expect(app.title).toHaveText('编辑物业')

  await touch('touchStart', { x: 8, y: 400 })
  for (const x of [90, 250, 200, 130]) await touch('touchMove', { x, y: 400 })
  await touch('touchEnd')
  await expect.poll(left, 'a finger that moves back cancels the swipe').toBe(0)
  await expect(app.title).toHaveText('编辑物业')

  await page.evaluate(() => {
    const positions: number[] = []
    const closing = document.querySelector('[data-top]')!
    const track = () => {
      positions.push(closing.getBoundingClientRect().left)
      if (closing.isConnected) requestAnimationFrame(track)
    }
    track()
    Object.assign(window, { positions })
  })
  await swipe(240)
  await expect(app.title).toHaveText('物业详情')
  await expect(page.locator('[class*=page-pop]')).toHaveCount(0)
  const positions = await page.evaluate(() => (window as unknown as { positions: number[] }).positions)
  const countToFurthest = positions.indexOf(Math.max(...positions)) + 1
  expect(positions.slice(0, countToFurthest), 'the page never moves back').toEqual(
    positions.slice(0, countToFurthest).sort((a, b) => a - b),
  )

  await app.tap('更多', '物业编辑')
  await expect(page.locator('[class*=page-push]')).toHaveCount(0)
  await touch('touchStart', { x: 8, y: 400 })
  await touch('touchMove', { x: 240, y: 400 })
  await page.goBack()
  await expect(app.title).toHaveText('物业详情')
  await touch('touchEnd')
  await app.tap('更多')
  await expect(app.title, "the end of the swipe doesn't close a second page").toHaveText('物业详情')
})

test('repeated taps at the same place after a deletion do not delete the row that moves up', async ({
  app,
  page,
}) => {
  await app.start('pages/smartyjbox/publicbox/index', '13800000001', 'owner')
  const rows = app.top.locator('.list-row')
  await expect(rows.nth(2)).toBeVisible()
  const before = await rows.count()
  const [second, third] = [await rows.nth(1).innerText(), await rows.nth(2).innerText()]
  const button = (await rows.nth(1).getByText('删除').boundingBox())!

  await rows.first().getByText('删除').tap()
  // A question ignores touches for the first 300 ms.
  await page.waitForTimeout(600)
  // Dispatched by a script in the page, since on a busy machine real touches would come late.
  await page.evaluate(
    async ({ x, y }) => {
      function touch(touched: Element) {
        touched.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true, clientX: x, clientY: y }))
        touched.dispatchEvent(new Event('touchend', { bubbles: true, cancelable: true }))
        ;(touched as HTMLElement).click()
      }
      touch(document.querySelector('.van-dialog__confirm')!)
      for (let taps = 0; taps < 3; taps++) {
        touch(document.elementFromPoint(x, y)!)
        await new Promise((resolve) => setTimeout(resolve, 200))
      }
    },
    { x: button.x + button.width / 2, y: button.y + button.height / 2 },
  )
  await expect(page.locator('.van-dialog:visible')).toHaveCount(0)
  await expect(rows).toHaveCount(before - 1)
  expect([await rows.first().innerText(), await rows.nth(1).innerText()]).toEqual([second, third])

  await page.waitForTimeout(1000)
  await rows.first().getByText('删除').tap()
  await app.answerDialog()
  await expect(rows).toHaveCount(before - 2)
})

test('a dialog opens with its confirm button beside the finger', async ({ app, page }) => {
  await page.setViewportSize({ width: 375, height: 667 })
  await app.start('pages/user/repairsbox/repairslist', '13800000001', 'owner')
  const opener = app.top.getByText('处理报修').nth(1)
  await opener.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  await opener.tap()
  const confirm = page.locator('.van-dialog__confirm:visible')
  // Waits until the dialog has stopped moving.
  await confirm.click({ trial: true })
  const [finger, button] = [(await opener.boundingBox())!, (await confirm.boundingBox())!]
  expect(button.y - (finger.y + finger.height / 2)).toBeGreaterThan(40)
})

test('a form scrolls to the field that its message names, and a dialog takes the focus', async ({
  app,
  page,
}) => {
  await app.start('pages/contractbox/entercontract?luruFlg=2&property_id=150', '13800000001', 'owner')
  const room = app.field('选择房间')
  await page.getByLabel('添加图片').scrollIntoViewIfNeeded()
  await expect(room).not.toBeInViewport()
  await app.tap('提交')
  await app.says('请选择房间')
  await expect(room).toBeInViewport()

  await room.click()
  await app.top.getByRole('radio').first().click()
  await expect(app.title).toHaveText('录入合同')
  await page.getByLabel('添加图片').scrollIntoViewIfNeeded()
  await expect(app.field('住户信息')).not.toBeInViewport()
  await app.tap('提交')
  await app.says('请完善住户信息')
  await expect(app.field('住户信息')).toBeInViewport()

  await app.start('pages/smartyjbox/publicbox/index', '13800000001', 'owner')
  await app.top.getByText('删除').first().click()
  const question = page.getByRole('dialog', { name: /是否删除公摊方案/ })
  await expect(question).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(question).toBeVisible()
})

test('a tap anywhere in a form row focuses its field, not the picker of the next row', async ({
  app,
  page,
}) => {
  await app.start('pages/roombox/addoneroom?property_id=150', '13800000001', 'owner')
  const touch = await fingersOn(page)
  for (const label of ['房间租金', '面积']) {
    const field = app.field(label)
    const row = app.top.locator('.van-field', { hasText: label })
    await row.evaluate((element) => element.scrollIntoView({ block: 'center' }))
    const { x, y, width, height } = (await row.boundingBox())!
    for (const [name, right, below] of [
      ['the upper edge', width / 2, 3],
      ['the lower edge', width / 2, height - 3],
      ['the unit', width - 30, height / 2],
      ['the left edge', 3, height / 2],
    ] as const) {
      // Browsers move a tap to a neighbour only if the finger has a size.
      const finger = { x: x + right, y: y + below, radiusX: 12, radiusY: 12 }
      await touch('touchStart', finger)
      await touch('touchEnd')
      await expect(field, `${name} of ${label}`).toBeFocused()
      await field.blur()
    }
  }
  await expect(app.top.getByRole('dialog')).toHaveCount(0)
})

test("a tap on the upper edge of a room's name focuses it, and opens no templates for the row above", async ({
  app,
  page,
}) => {
  await app.start('pages/roombox/addmultiplerooms?property_id=150', '13800000001', 'owner')
  await app.tap('添加新楼层', '确认')
  await app.top.locator('.van-stepper__plus').last().click()
  await app.tap('下一步')
  await expect(page.locator('[class*=page-push]')).toHaveCount(0)
  const name = app.field('房间名称')
  const { x, y } = (await name.boundingBox())!
  const touch = await fingersOn(page)
  await touch('touchStart', { x: x + 5, y: y + 1, radiusX: 12, radiusY: 12 })
  await touch('touchEnd')
  await expect(name).toBeFocused()
  await expect(app.title).toHaveText('设置房间信息')
})

test('a tap near the edge of a form row opens its own picker or page, and turns no switch beside it', async ({
  app,
  page,
}) => {
  await app.start('pages/contractbox/entercontract?luruFlg=2&property_id=150', '13800000001', 'owner')
  await app.optionsLoaded()
  const touch = await fingersOn(page)
  async function tapEdge(label: string, edge: 'upper' | 'lower') {
    const row = app.top.getByRole('button').filter({ has: page.getByText(label, { exact: true }) })
    await row.evaluate((element) => element.scrollIntoView({ block: 'center' }))
    const { x, y, width, height } = (await row.boundingBox())!
    const finger = { x: x + width / 2, y: edge === 'upper' ? y + 3 : y + height - 3 }
    await touch('touchStart', { ...finger, radiusX: 12, radiusY: 12 })
    await touch('touchEnd')
  }

  for (const [label, edge] of [
    ['合同起始日期', 'lower'],
    ['合同结束日期', 'upper'],
  ] as const) {
    await tapEdge(label, edge)
    const sheet = app.top.getByRole('dialog')
    await expect(sheet).toContainText(label)
    await sheet.getByRole('button', { name: '关闭' }).tap()
    await expect(sheet).toHaveCount(0)
  }
  await tapEdge('账单模板', 'upper')
  await expect(app.title).toHaveText('账单模板')
  await app.goBack('录入合同')
  await expect(app.top.getByRole('radio', { name: '纸质合同' })).toBeChecked()
})

test('the tap that focuses a field puts the cursor after its text, wherever it is', async ({ app, page }) => {
  await app.start('pages/roombox/addoneroom?property_id=150', '13800000001', 'owner')
  const field = app.field('房间号')
  await field.fill('450')
  await field.press('Home')
  await field.blur()
  await field.tap({ position: { x: 4, y: 10 } })
  await page.keyboard.type('9')
  await expect(field).toHaveValue('4509')
})

test('typing replaces a number whenever its field gets the focus, and then goes on, wherever the user taps', async ({
  app,
  page,
}) => {
  await app.start('pages/contractbox/editenergy?property_id=150', '13800000001', 'owner')
  const price = app.field('水费单价')
  // The unit is not tapped last: the next touch, right beside it, would make that a double tap.
  for (const place of [price, ...['元/吨', '水费单价'].map((text) => app.top.getByText(text).first())]) {
    await page.reload()
    await expect(price).toHaveValue('4.20')
    await place.tap({ position: { x: 4, y: 10 } })
    await page.keyboard.type('3')
    await expect(price).toHaveValue('3')
  }
  const touch = await fingersOn(page)
  const { x, y, width, height } = (await price
    .locator('xpath=ancestor::*[contains(@class, "van-field")][last()]')
    .boundingBox())!
  for (const [right, below] of [
    [width - 60, height / 2],
    [20, height / 2],
    [width / 2, 3],
    [width / 2, height - 3],
  ] as const) {
    await touch('touchStart', { x: x + right, y: y + below, radiusX: 12, radiusY: 12 })
    await touch('touchEnd')
    await page.keyboard.type('5')
  }
  await expect(price).toHaveValue('35555')
  await app.field('热水费单价').tap()
  await price.tap()
  await page.keyboard.type('7')
  await expect(price).toHaveValue('7')
})

test('a dialog forgets what was typed when it was open before', async ({ app, page }) => {
  await app.start('pages/yfprepaid_he/index?property_id=150', '13800000001', 'owner')
  const price = app.field('请输入电费单价')
  for (const digits of ['0.95', '1.2']) {
    await app.tap('电费单价')
    await price.tap()
    await page.keyboard.type(digits)
    await expect(price).toHaveValue(digits)
    await app.answerDialog('设置')
    await expect(price).toBeHidden()
  }
})

test('a picker that was cancelled while its wheel turned opens at the present value again', async ({
  app,
  page,
}) => {
  await app.start('pages/contractbox/rental', '13800000001', 'owner')
  const field = app.field('付款方式')
  const value = await field.inputValue()
  await field.click()
  const sheet = app.top.getByRole('dialog')
  await expect(sheet).toBeInViewport({ ratio: 1 })
  const { x, y, width, height } = (await sheet.boundingBox())!
  const touch = await fingersOn(page)
  const finger = { x: x + width / 4, y: y + height * 0.7 }
  await touch('touchStart', finger)
  for (const distance of [20, 50, 90]) await touch('touchMove', { ...finger, y: finger.y - distance })
  await touch('touchEnd')
  await sheet.getByRole('button', { name: '取消' }).tap()
  await expect(sheet).toBeHidden()
  await field.click()
  await expect(sheet).toBeInViewport({ ratio: 1 })
  await sheet.getByRole('button', { name: '确认' }).tap()
  await expect(sheet).toBeHidden()
  await expect(field).toHaveValue(value)
})

test('if 确认 is tapped while the hour still turns, the minutes are stored as shown', async ({
  app,
  page,
}) => {
  await app.start('pages/parkinglot_he/parkspace_he/parkspace_add?parkingId=1', '13800000001', 'owner')
  await app.field('结束时间').click()
  const sheet = app.top.getByRole('dialog')
  await expect(sheet).toBeInViewport({ ratio: 1 })
  await page.addStyleTag({ content: '.van-picker ul { transition-duration: 60s !important }' })
  const selected = sheet.locator('.van-picker-column__item--selected')
  const { x, y } = (await selected.nth(3).boundingBox())!
  const touch = await fingersOn(page)
  const finger = { x: x + 10, y: y + 10 }
  await touch('touchStart', finger)
  for (const distance of [20, 50, 90]) await touch('touchMove', { ...finger, y: finger.y + distance })
  await touch('touchEnd')
  await expect(selected.nth(4)).toHaveText('59分')
  const confirm = (await sheet.getByRole('button', { name: '确认' }).boundingBox())!
  await touch('touchStart', { x: confirm.x + 10, y: confirm.y + 10 })
  // The hour comes to rest before the finger is lifted.
  await sheet.locator('ul').nth(3).dispatchEvent('transitionend')
  await touch('touchEnd')
  await expect(app.field('结束时间')).toHaveValue(/ (?!23)\d\d:59:59$/)
})

test('a short list can also be pulled down below its last row', async ({ app, page }) => {
  await app.start('pages/messagebox/message', '13800000005', 'tenant')
  await expect(app.top.getByText('工单消息')).toBeVisible()
  const reload = page.waitForRequest(/statistics/)
  await app.pullDown(600)
  await reload
})

test('a pulled page returns to its place if the touched element is replaced, or if a second finger comes', async ({
  app,
  page,
}) => {
  await app.start('pages/index/morenav', '13800000001', 'owner')
  const release = await app.hold(/entranceGuard\/list/)
  await app.tap('门禁管理')
  await expect(page.locator('[class*=page-push]')).toHaveCount(0)
  const touch = await fingersOn(page)
  const content = app.top.locator('.van-pull-refresh__track')
  async function pull() {
    await touch('touchStart', { x: 180, y: 250 })
    for (const y of [270, 310, 360]) await touch('touchMove', { x: 180, y })
    await expect(content).toHaveAttribute('style', /translate3d/)
  }

  await pull()
  await release()
  await expect(app.top.locator('.list-row').first()).toBeVisible()
  await touch('touchEnd')
  await expect(content).not.toHaveAttribute('style', /translate3d/)

  await pull()
  await touch('touchStart', { x: 180, y: 360 }, { x: 250, y: 500 })
  await touch('touchEnd')
  await expect(content).not.toHaveAttribute('style', /translate3d/)
})

test('a finger on a sheet does not pull the page under it', async ({ app }) => {
  await app.start('pages/guardbox/guard_list', '13800000001', 'owner')
  await app.tap('添加门禁')
  const sheet = app.top.locator('.van-popup--bottom')
  await expect(sheet).toBeInViewport({ ratio: 1 })
  await app.pullDown(600)
  await expect(sheet).toBeInViewport({ ratio: 1 })
  expect(await app.top.locator('.van-pull-refresh__head').innerText()).toBe('')
})

test('a sheet that opens while the page refreshes stands at the foot of the screen', async ({
  app,
  page,
}) => {
  await app.start('pages/guardbox/guard_list', '13800000001', 'owner')
  await expect(app.top.locator('.list-row').first()).toBeVisible()
  const release = await app.hold(/entranceGuard\/list/)
  await app.pullDown()
  await expect(app.top.locator('.van-pull-refresh__head')).toContainText('加载中')
  await app.tap('添加门禁')
  const bottom = () =>
    app.top.locator('.van-popup--bottom').evaluate((sheet) => sheet.getBoundingClientRect().bottom)
  // Less than the 8 s after which the list sends a second request.
  await expect.poll(bottom, { timeout: 5000 }).toBe(page.viewportSize()!.height)
  await release()
})

test('two thumbs type a licence plate, but a finger that slides away or is cancelled types nothing', async ({
  app,
  page,
}) => {
  await app.start('pages/parkinglot_he/blacklist_he/add_black', '13800000001', 'owner')
  await app.button(/车牌第1位/).tap()
  const keyboard = app.top.getByLabel('车牌键盘')
  await keyboard.getByRole('button', { name: '浙' }).tap()
  const touch = await fingersOn(page)
  async function finger(key: string, id: number) {
    const { x, y, width, height } = (await keyboard.getByRole('button', { name: key }).boundingBox())!
    return { id, x: x + width / 2, y: y + height / 2 }
  }
  const shows = (plate: string) =>
    expect(app.top.getByRole('button', { name: /车牌第/ })).toHaveText([...plate].concat('＋新能源'))

  const [a, one, two, three] = await Promise.all([...'A123'].map((key, index) => finger(key, index % 2)))
  await touch('touchStart', a!)
  await touch('touchStart', a!, one!)
  await shows('浙A     ')
  await touch('touchEnd', a!)
  await touch('touchStart', one!, two!)
  await touch('touchEnd', two!)
  await touch('touchEnd', one!)
  await shows('浙A12   ')

  // The system takes over both touches.
  await touch('touchStart', three!)
  await touch('touchStart', three!, two!)
  await shows('浙A123  ')
  await touch('touchCancel')
  // The same while another finger scrolls, when the browser sends no pointer events.
  const scrolling = { id: 2, x: 100, y: 400 }
  await touch('touchStart', scrolling)
  for (const y of [380, 350, 320]) await touch('touchMove', { ...scrolling, y })
  await touch('touchStart', { ...scrolling, y: 320 }, one!)
  await touch('touchCancel')
  // A finger that slides away from its key, until the next one comes.
  const slid = { ...two!, x: two!.x + 60 }
  await touch('touchStart', two!)
  await touch('touchMove', slid)
  await touch('touchStart', slid, three!)
  await touch('touchEnd', slid)
  await touch('touchEnd', three!)
  await shows('浙A1233 ')
  // A finger that rests beside the keyboard.
  const resting = { id: 2, x: 100, y: 25 }
  await touch('touchStart', resting)
  await touch('touchStart', resting, one!)
  await touch('touchEnd', one!)
  await touch('touchEnd', resting)
  await shows('浙A12331')

  await keyboard.getByRole('button', { name: '完成' }).tap()
  await expect(keyboard).toBeHidden()
  // The browser sends no click for a touch that only stops the scrolling.
  await app.button(/车牌第1位/).evaluate((target) => {
    const changedTouches = [new Touch({ identifier: 0, target })]
    for (const type of ['touchstart', 'touchend'])
      target.dispatchEvent(new TouchEvent(type, { changedTouches, bubbles: true, cancelable: true }))
  })
  await expect(keyboard).toBeHidden()
})

test('a tap elsewhere ends a selection, but a right click keeps it for the menu that copies it', async ({
  app,
  page,
}) => {
  await app.start('pages/billbox/billlist', '13800000001', 'owner')
  await app.top.locator('.list-row button').first().click()
  const state = app.top.getByText('已支付', { exact: true })
  const selection = () => page.evaluate(() => String(getSelection()))
  await state.dblclick()
  await state.click({ button: 'right' })
  expect(await selection()).not.toBe('')
  await app.title.click()
  expect(await selection()).toBe('')
})
