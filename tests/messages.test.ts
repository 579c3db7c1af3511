import { expect, test } from './app'

test('reading the last message removes the dot from the tab', async ({ app, page }) => {
  await app.start('pages/messagebox/message', '13800000010', 'owner')
  const dot = page.locator('.tab-icon.dot')
  await expect(dot).toBeVisible()
  const system = app.button(/系统消息/)
  await expect(system).toContainText('1')
  await system.click()

  const unread = app.top.getByLabel('未读')
  await expect(unread).toHaveCount(1)
  await app.top
    .locator('.message')
    .filter({ has: page.getByLabel('未读') })
    .click()
  await expect(app.top.getByText('【系统消息】')).toBeVisible()
  await page.goBack()
  await expect(unread).toHaveCount(0)
  await page.goBack()
  await expect(system).not.toContainText('1')
  await expect(dot).toHaveCount(0)
})

test('all messages are marked as read at once, and selected ones are deleted', async ({ app }) => {
  await app.start('pages/messagebox/messagelist?message_type=3', '13800000001', 'owner')
  const rows = app.top.locator('.message')
  await expect(rows).toHaveCount(3)
  await app.tap('一键已读')
  await app.answerDialog()
  await app.says('操作成功')
  await expect(app.top.getByLabel('未读')).toHaveCount(0)

  await app.tap('消息管理')
  // After the lost response the list reloads, without the message that was selected.
  await app.top.getByRole('checkbox', { name: '本月账单已生成' }).click()
  await app.mockReply('business.delMessage', { lost: true })
  await app.tap('删除')
  await expect(rows).toHaveCount(2)
  await app.tap('删除')
  await app.says('请选择需要删除的消息！')
  await app.top.getByRole('checkbox', { name: '全选' }).click()
  await app.top.getByRole('checkbox', { name: '住户已付款' }).click()
  await app.tap('删除')
  await expect(rows).toHaveCount(1)
  await expect(rows).toContainText('住户已付款')
  await expect(app.button('消息管理')).toBeVisible()
})

test('scripts in a message are not run', async ({ app, page }) => {
  const content =
    '<p>您好<img src="/none" onerror="window.ran = true"></p><a href="javascript:ran=1">查看</a>'
  await page.route(/message\/(list|detail)/, async (route) => {
    const answer = await (await route.fetch()).json()
    for (const message of answer.data.list ?? [answer.data]) Object.assign(message, { content })
    await route.fulfill({ json: answer })
  })
  await app.start('pages/messagebox/messagelist?message_type=1', '13800000003', 'tenant')
  await expect(app.top.locator('.message').first()).toContainText('您好查看')
  await app.top.locator('.message').first().click()
  await app.tap('查看')
  expect(await page.evaluate(() => 'ran' in window)).toBe(false)
})

test('a message keeps merged table cells and the controls of a video', async ({ app }) => {
  const content =
    '<table><tr><td colspan="2" rowspan="3">合计</td></tr></table><video controls src="/a.mp4"></video>'
  await app.mockReply('tenantlink.messageDetail', { data: { id: 1, title: null, content } })
  await app.start('pages/messagebox/messagedata?message_id=1', '13800000003', 'tenant')
  await expect(app.top.locator('td[colspan="2"][rowspan="3"]')).toHaveText('合计')
  await expect(app.top.locator('video[controls]')).toHaveAttribute('src', /^http.*a\.mp4$/)
  await expect(app.title).toHaveText('消息')
})

test('a table that is too wide scrolls, and the text around it stays', async ({ app, page }) => {
  const content =
    '<p>新价格</p><table width="900" style="table-layout: fixed"><tr><td width="600">型号</td><td width="300">价格</td></tr></table>'
  await app.mockReply('tenantlink.messageDetail', { data: { id: 1, title: null, content } })
  await app.start('pages/messagebox/messagedata?message_id=1', '13800000003', 'tenant')
  await app.top.getByText('型号').hover()
  await page.mouse.wheel(900, 0)
  await expect(app.top.getByText('价格', { exact: true })).toBeInViewport()
  await expect(app.top.getByText('新价格')).toBeInViewport()
})

test('refused counts show the reason, and counts and states may be numbers or text', async ({
  app,
  page,
}) => {
  await app.mockReply('business.messageCount', { code: 500, msg: '服务繁忙' })
  await app.start('pages/messagebox/message', '13800000001', 'owner')
  await expect(app.top.getByRole('alert')).toContainText('服务繁忙')
  await app.mockReply('business.messageCount', {
    data: {
      system_message_info: { unread_num: '0' },
      contract_message_info: { unread_num: '12' },
      bill_message_info: null,
      private_chat_info: [],
    },
  })
  await app.tap('点击重试')
  await expect(app.top.locator('.van-badge')).toHaveText(['12'])
  await expect(page.locator('.tab-icon.dot')).toBeVisible()

  await app.mockReply('business.messageList', {
    data: { list: [{ id: '1', title: '新合同', content: null, status: '1' }] },
  })
  await app.button(/合同消息/).click()
  await expect(app.top.getByLabel('未读')).toHaveCount(1)
  await expect(app.top.locator('.message')).toHaveText('新合同')

  await app.mockReply('business.messageCount', { data: null })
  await page.goBack()
  await expect(page.locator('.tab-icon.dot')).toHaveCount(0)
})
