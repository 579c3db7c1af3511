import { expect, test } from './app'

test('a resident requests a repair, the landlord handles it, and the resident sees the progress', async ({
  app,
  page,
}) => {
  await app.start('pages/tenantbox/repairsbox/repairslist', '13800000003', 'tenant')
  await app.tap('新增报修')
  const submit = app.button('提交')
  await app.fill({ 请输入住户姓名: '李晓雯', 请输入联系电话: '13800000003' })
  await app.optionsLoaded()
  await submit.click()
  await app.says('请选择维修时间')
  await app.field('请选择时间').click()
  await app.tap('确认')
  await app.fill({ 请输入维修说明: '厨房水龙头漏水' })
  await app.upload(app.top.getByLabel('添加图片'))
  await submit.click()
  await app.says('提交成功')
  const repair = app.top.locator('.card', { hasText: '厨房水龙头漏水' })
  await expect(repair).toContainText(/希望维修时间：\d{4}\/\d\d\/\d\d 08:00-10:00/)
  await expect(repair.getByLabel('查看图片1')).toBeVisible()

  await app.restart('pages/user/repairsbox/repairslist', '13800000001', 'owner')
  const dialog = page.getByRole('dialog').filter({ hasText: '维修进度' })
  await expect(repair).toContainText('李晓雯 13800000003')
  await repair.getByRole('button', { name: '处理报修' }).click()
  await app.answerDialog('确认')
  await app.says('请输入处理备注')
  await dialog.getByPlaceholder('请输入备注').fill('师傅下午到')
  await app.answerDialog('确认')
  await expect(app.top.getByRole('tab', { name: '处理中' })).toHaveAttribute('aria-selected', 'true')
  await repair.getByRole('button', { name: '处理报修' }).click()
  await expect(dialog.getByRole('radio')).toHaveCount(0)
  await dialog.getByPlaceholder('请输入备注').fill('已换新龙头')
  await app.answerDialog('确认')
  await expect(app.top.getByRole('tab', { name: '已处理' })).toHaveAttribute('aria-selected', 'true')

  await app.restart('pages/tenantbox/repairsbox/repairslist', '13800000003', 'tenant')
  await app.top.getByRole('tab', { name: '已处理' }).click()
  await repair.getByRole('button', { name: '报修进度' }).click()
  await expect(app.top.getByRole('listitem')).toHaveText([
    /已处理.*已换新龙头.*王承安/,
    /处理中.*师傅下午到.*王承安/,
    /提交报修.*厨房水龙头漏水.*自己/,
  ])
})

test('a repair request can be cancelled with a reason until somebody handles it', async ({ app, page }) => {
  await app.start('pages/messagebox/message', '13800000004', 'tenant')
  await app.tap('工单消息')
  const cancel = app.button('取消报修')
  const dialog = page.getByRole('dialog').filter({ hasText: '取消原因' })
  const confirm = dialog.getByRole('button', { name: '确认' })
  await cancel.click()
  await confirm.click()
  await app.says('请输入取消原因')
  await page.goBack()
  await expect(dialog).toBeHidden()
  await expect(app.title).toHaveText('报修列表')

  await cancel.click()
  await dialog.getByPlaceholder('请输入取消原因').fill('自己修好了')
  await app.mockReply('tenantlink.tencancelRepair', { code: 400, msg: '报修已开始处理，无法取消' })
  await confirm.click()
  await app.says('报修已开始处理，无法取消')
  await cancel.click()
  await dialog.getByPlaceholder('请输入取消原因').fill(' ')
  await confirm.click()
  await app.says('取消成功')
  await expect(app.top.getByRole('tab', { name: '已取消' })).toHaveAttribute('aria-selected', 'true')
  await expect(app.top.locator('.card')).toHaveCount(2)
  await expect(cancel).toHaveCount(0)
})

test("a resident without rooms can't request a repair", async ({ app }) => {
  await app.start('pages/tenantbox/repairsbox/repairsshq', '13800000005', 'tenant')
  await expect(app.field('维修房间')).toHaveValue('暂无可维修房间')
  await app.optionsLoaded()
  await app.fill({ 请输入住户姓名: '刘晓禾', 请输入联系电话: '13800000005' })
  await app.tap('提交')
  await app.says('请选择维修房间')
})

test('if the rooms fail to load, a retry is offered', async ({ app }) => {
  await app.mockReply('tenantlink.tenDataStatistics', { code: 500 })
  await app.start('pages/tenantbox/repairsbox/repairsshq', '13800000004', 'tenant')
  await app.field('加载失败，点击重试').click()
  await expect(app.field('维修房间')).toHaveValue(/502/)
})
