import type { Page } from '@playwright/test'
import { expect, test } from './app'

/** Collects the URLs that the app would open in another window. */
async function collectOpened(page: Page) {
  const opened: string[] = []
  await page.exposeFunction('open', (url: string) => void opened.push(url))
  return opened
}

test('questions are found by category and by keyword, and keywords are remembered', async ({ app, page }) => {
  await app.start('pages/user/faqbox/commonwt', '13800000003', 'tenant')
  await app.tap('智能设备')
  await expect(app.title).toHaveText('智能设备')
  await page.goBack()

  await app.field('请输入您的问题').click()
  await expect(app.top.getByText('暂无搜索记录')).toBeVisible()
  const keyword = app.field('输入搜索关键词')
  for (const [text, found] of [
    ['账单', '逾期账单会收取滞纳金吗？'],
    ['月亮', '暂无搜索信息'],
    ['账单', '逾期账单会收取滞纳金吗？'],
  ] as const) {
    await keyword.fill(text)
    await keyword.press('Enter')
    await expect(app.top.getByText(found)).toBeVisible()
  }
  expect(await app.stored('search_kwd')).toEqual(['月亮', '账单'])
  await app.tap('逾期账单会收取滞纳金吗？')
  await expect(app.title).toHaveText('逾期账单会收取滞纳金吗？')
  await page.goBack()

  await keyword.fill('')
  await keyword.press('Enter')
  await app.tap('月亮')
  await expect(keyword).toHaveValue('月亮')
  await keyword.fill('')
  await keyword.press('Enter')
  await app.top.getByLabel('删除搜索记录').click()
  await app.answerDialog()
  await expect(app.top.getByText('暂无搜索记录')).toBeVisible()
  expect(await app.stored('search_kwd')).toBeNull()
  await app.goBack('常见问题')
})

test('feedback is sent with a picture and appears in the list of earlier feedback', async ({ app }) => {
  await app.start('pages/user/feedbackbox/feedback', '13800000003', 'tenant')
  const text = app.field('反馈内容不少于6个字')
  const send = app.button('提交反馈')
  await expect(app.field('反馈类型')).toHaveValue('功能建议')
  await text.fill('五个字的话')
  await send.click()
  await app.says('反馈内容不少于6个字')
  await text.fill('希望可以导出账单')
  await app.upload(app.top.getByLabel('添加图片'))
  await send.click()
  await app.says('已收到您的反馈内容,我们会及时跟进!')
  await expect(text).toHaveValue('')
  await expect(app.top.getByLabel('删除图片')).toHaveCount(0)

  await app.tap('我的反馈')
  await app.button(/功能建议.*待处理/).click()
  await expect(app.top.getByText('希望可以导出账单')).toBeVisible()
  await expect(app.top.getByLabel('查看图片1')).toBeVisible()
  await app.button(/功能建议.*已处理/).click()
  await expect(app.top.getByText(/^回复：感谢您的建议/)).toBeVisible()
  await expect(app.top.getByText('希望可以导出账单')).toBeHidden()
})

test('the nearest branch comes first, and can be called and opened on a map', async ({
  app,
  page,
  context,
}) => {
  const opened = await collectOpened(page)
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 29.87, longitude: 121.56 })
  await app.start('pages/user/branch_he/branchlist', '13800000003', 'tenant')
  const branches = app.top.locator('.card')
  await expect(branches.first()).toContainText(/宁波鄞州服务点.*距\d+m/)

  await app.fill({ 请输入关键字搜索: '杭州' })
  await app.tap('搜索')
  await expect(branches).toHaveCount(2)
  await branches.first().getByRole('button', { name: '导航' }).click()
  await expect.poll(() => opened).toEqual([expect.stringContaining('position=120.2076,30.1872')])

  expect(await app.urlOpenedBy(branches.first().getByRole('button', { name: '立即联系' }))).toMatch(
    /^tel:0571-/,
  )
})

test('the about page offers a newer version, which can be postponed', async ({ app, page }) => {
  const opened = await collectOpened(page)
  const checks = app.requestsTo('checkUpdate')
  await app.start('pages/user/aboutus', '13800000001', 'owner')
  await expect(app.top.getByText('最新版本')).toBeVisible()
  await app.tap('版本更新')
  await app.says('已是最新版本！')
  // The page sends one request, the app's start another. Waits for both, or the later one would get the answer below.
  await expect.poll(() => checks).toHaveLength(2)

  const data = { force: 1, download_url: 'https://www.example.com/download' }
  await page.route('**/version/checkUpdate', (route) => route.fulfill({ json: { code: 200, msg: '', data } }))
  await app.tap('用户协议')
  await expect(app.title).toHaveText('用户协议')
  await page.goBack()
  await expect(app.top.getByText('有新版本')).toBeVisible()
  await app.tap('版本更新')
  await app.answerDialog('暂不更新')
  await app.tap('版本更新')
  await app.answerDialog('立即更新')
  await expect.poll(() => opened).toEqual([data.download_url])
})

test('a tap on a contact copies it', async ({ app, page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await app.start('pages/user/contactkf', '13800000001', 'owner')
  await app.tap('service@example.com')
  await app.says('已复制')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('service@example.com')
})

test('each part of the service centre shows its own error', async ({ app }) => {
  await app.mockReply('business.faqList', { code: 500, msg: '服务繁忙' })
  await app.mockReply('business.operateGuideList', { data: null })
  await app.start('pages/servicebox/index', '13800000003', 'tenant')
  const questions = app.top.locator('.card', { hasText: '常见问题' })
  await expect(questions).toContainText('服务繁忙')
  await expect(app.top.locator('.card', { hasText: '操作指南' })).toContainText('暂无数据')
  await questions.getByRole('button', { name: '点击重试' }).click()
  await expect(questions.locator('button.line').first()).toBeVisible()
})

test('feedback types that were refused or missing can be loaded again', async ({ app }) => {
  await app.mockReply('feedback.getFeedbackType', { code: 500 })
  await app.start('pages/user/feedbackbox/feedback', '13800000003', 'tenant')
  await app.mockReply('feedback.getFeedbackType', { data: null })
  await app.field('加载失败，点击重试').click()
  await app.field('暂无数据').click()
  await expect(app.field('反馈类型')).toHaveValue('功能建议')
})

test('opening an article raises its read count by one, even if the count is text', async ({ app, page }) => {
  await app.mockReply('business.getNewsList', { data: { list: [{ id: 1, title: '新闻', click: '12' }] } })
  await app.start('pages/user/notice/newslist', '13800000003', 'tenant')
  await app.top.locator('.article').click()
  await expect(page).toHaveURL(/newsdata/)
  await page.goBack()
  await expect(app.top.locator('.article')).toContainText('13')
})
