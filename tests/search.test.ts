import { expect, test } from './app'

test('a search shows all kinds of matching records, and a result opens its page', async ({ app, page }) => {
  await app.start('', '13800000001', 'owner')
  await app.tap('输入关键词搜索')
  await expect(app.top.getByText('暂无数据···')).toBeVisible()
  const search = async (keyword: string) => {
    await app.fill({ 关键字搜索: keyword })
    await app.tap('搜索')
  }

  await search('李晓雯')
  await expect(app.top.getByRole('heading', { level: 2 })).toHaveText(['房间管理', '合同管理', '账单管理'])
  await expect(app.top.locator('.room').getByRole('heading').first()).toHaveText(/层-\d+$/)
  await app.top.getByText('住户信息：李晓雯').first().click()
  await expect(app.title).toHaveText('账单详情')
  await page.goBack()
  await expect(app.top.getByText('住户信息：李晓雯').first()).toBeVisible()

  await search('没有这样的东西')
  await app.says('未搜索到数据')
  await expect(app.top.getByRole('heading', { level: 2 })).toHaveCount(0)
  await app.fill({ 关键字搜索: '梧桐里' })
  await app.pullDown()
  await expect(app.top.getByText('梧桐里小院').first()).toBeVisible()

  await app.mockReply('property.globalSearch', { code: 500, msg: '搜索暂不可用' })
  await search('澄湖公寓')
  await expect(app.top.getByRole('alert')).toContainText('搜索暂不可用')
  await app.tap('点击重试')
  await app.top.getByRole('heading', { name: '物业管理' }).locator('..').getByRole('button').first().click()
  await expect(app.title).toHaveText('物业详情')
})

test('a late response does not replace a newer one', async ({ app, page }) => {
  await app.start('pages/glo_search_he/index', '13800000001', 'owner')
  const keyword = app.field('关键字搜索')
  const release = await app.hold(/globalSearch/)
  const late = page.waitForResponse((answer) => decodeURI(answer.url()).includes('澄湖'))
  await keyword.fill('澄湖公寓')
  await keyword.press('Enter')
  await keyword.fill('梧桐里')
  await keyword.press('Enter')
  await expect(app.top.getByText('梧桐里小院')).toBeVisible()
  await release()
  await (await late).finished()
  await expect(app.top.getByText('梧桐里小院')).toBeVisible()
  await expect(app.top.getByText('澄湖大道268号')).toHaveCount(0)
})
