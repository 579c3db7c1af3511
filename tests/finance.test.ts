import { expect, test } from './app'

test('payments are filtered by kind and by date', async ({ app, page }) => {
  await app.start('pages/index/myinfo', '13800000001', 'owner')
  await app.tap('财务报表', '财务流水')
  await expect(app.title).toHaveText('财务流水')
  const payments = app.top.locator('.list .card')
  await expect(payments).toHaveCount(25)
  await payments.last().scrollIntoViewIfNeeded()
  await expect(payments).toHaveCount(50)

  await app.tap('财务类型', '线下收款')
  await expect(payments).toHaveCount(25)
  await expect(payments.filter({ hasText: '线下收款' })).toHaveCount(25)

  // First tries to set the end before the start, which must not be possible.
  const year = new Date().getFullYear()
  await app.tap('日期搜索')
  const start = app.button(/开始日期/)
  const end = app.button(/结束日期/)
  await app.tap(`${year + 1}年`)
  await expect(end).toContainText(String(year + 1))
  await app.tap(`${year - 1}年`)
  await expect(start).toContainText(String(year - 1))
  await expect(end).toContainText(String(year))
  await end.click()
  await expect(app.top.getByText(`${year - 2}年`)).toHaveCount(0)
  const request = page.waitForRequest(/financial\/list/)
  await app.tap('确认')
  const sent = new URL((await request).url()).searchParams
  expect(sent.get('financial_type')).toBe('bill_confirm_receive')
  expect(sent.get('time')).toMatch(new RegExp(`^${year - 1}-\\d\\d-\\d\\d - ${year}-\\d\\d-\\d\\d$`))
  await expect(app.top.getByText(/^\d\d-\d\d\/\d\d-\d\d$/)).toBeVisible()
  await expect(payments).toHaveCount(25)
})

test('payments add up by day and by month, for all properties or for one', async ({ app }) => {
  await app.start('pages/billbox/finance_nav', '13800000001', 'owner')
  await app.tap('财务日统计')
  await expect(app.top.locator('.card', { hasText: '线上支付' }).first()).toContainText('合计：')
  await app.top.page().goBack()

  await app.tap('财务月统计')
  const month = app.top.locator('.list .card').first()
  const total = async () => Number(await month.locator('b').textContent())
  await expect(month).toBeVisible()
  const all = await total()
  await app.tap('全部物业', '梧桐里小院')
  await expect.poll(total).toBeLessThan(all)
  expect(await total()).toBeGreaterThan(0)

  await app.tap('时间搜索', '确认')
  await expect(app.top.getByText(/^\d{4}-\d\d\/\d{4}-\d\d$/)).toBeVisible()
})

test("this month's receipts are requested without a leading zero in the month", async ({ app, page }) => {
  await page.clock.setFixedTime('2026-03-10T12:00:00')
  const request = page.waitForRequest(/financial\/list/)
  await app.start('pages/billbox/financialstatlist', '13800000001', 'owner')
  expect(new URL((await request).url()).searchParams.get('time')).toBe('2026-3')
})
