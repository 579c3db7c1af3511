import { expect, test } from './app'

test('a resident issues a QR code for a visitor and shares it as a picture', async ({ app, page }) => {
  await app.start('pages/index/real', '13800000003', 'tenant')
  await app.tap('门禁管理', 'A座大门入口', '添加二维码')

  const name = app.field('请输入姓名')
  const submit = app.button('提交')
  await name.fill('  ')
  await submit.click()
  await app.says('请输入姓名')
  await name.fill('张阿姨')

  const nextYear = new Date().getFullYear() + 1
  for (const [field, year] of [
    ['有效起始', nextYear],
    ['有效结束', nextYear + 1],
  ] as const) {
    await app.pick(field, `${year}年`)
  }
  expect(await app.sentBy(submit, 'qrcode/create')).toEqual({
    name: '张阿姨',
    start_time: expect.stringMatching(RegExp(`^${nextYear}-\\d\\d-\\d\\d \\d\\d:\\d\\d:\\d\\d$`)),
    end_time: expect.stringMatching(RegExp(`^${nextYear + 1}-`)),
  })

  await app.top.locator('.code').filter({ hasText: '张阿姨' }).click()
  await app.tap('生成二维码')
  await expect(app.top.getByRole('img', { name: '二维码' })).toBeVisible()
  const picture = page.waitForEvent('download')
  await app.tap('分享给访客')
  expect((await picture).suggestedFilename()).toMatch(/\.jpg$/)
})

test('a voided code shows the reason and can no longer be opened', async ({ app }) => {
  await app.start('pages/tenantbox/guardbox/guard_list', '13800000003', 'tenant')
  await app.tap('A座大门入口')
  const code = app.top.locator('.code').filter({ hasText: '妈妈' })
  await code.click()
  await app.tap('作废', '确认')
  await app.says('请输入作废原因')
  await app.fill({ 请输入作废原因: '改期了' })
  await app.tap('确认')
  await expect(code).toContainText('已作废')
  await expect(code).toContainText('作废原因：改期了')
  await code.click()
  await app.says('二维码已作废')
  await expect(app.title).toHaveText('二维码列表')
})

test('after a code was added, the list scrolls up to it', async ({ app, page }) => {
  await app.start('pages/tenantbox/guardbox/guard_list', '13800000003', 'tenant')
  const list = Array.from({ length: 14 }, (_, index) => ({ id: index + 1, name: `访客${index}`, status: 1 }))
  await app.mockReply('tenantlink.guarDqrcodelist', { data: { list } })
  await app.tap('A座大门入口')
  const codes = app.top.locator('.code')
  await codes.nth(13).scrollIntoViewIfNeeded()
  await expect(codes.first()).not.toBeInViewport()

  await app.tap('添加二维码')
  await app.fill({ 请输入姓名: '张阿姨' })
  await app.mockReply('tenantlink.guarDqrcodelist', {
    data: { list: [{ id: 99, name: '张阿姨', status: 1 }, ...list.slice(1)] },
  })
  await app.tap('提交')
  await expect(codes.filter({ hasText: '张阿姨' })).toBeInViewport()

  await codes.first().click()
  await expect(app.title).toHaveText('二维码信息')
  expect(await page.evaluate(() => location.hash + JSON.stringify(history.state))).not.toMatch(/qrcode/)

  // Opened by URL, the page has no record.
  await page.goto('/#/pages/tenantbox/guardbox/qrcode_he/edit_qrcode')
  await app.tap('生成二维码')
  await app.says('页面信息有误，请返回重试')
})
