import { expect, test } from './app'

for (const [title, address, options, texts, path, field] of [
  [
    'a room',
    'pages/roombox/addoneroom?property_id=458',
    /getRoomDirection/,
    { 房间号: '特价房' },
    'room/create',
    'room_direction',
  ],
  [
    'feedback',
    'pages/user/feedbackbox/feedback',
    /feedbackType/,
    { 反馈内容不少于6个字: '登录时总是提示错误' },
    'feedback/commit',
    'feedback_type',
  ],
] as const) {
  test(`${title} that is sent at once has the default that was still loading`, async ({ app }) => {
    const release = await app.hold(options)
    await app.start(address, '13800000001', 'owner')
    await app.fill(texts)
    const sent = app.sentBy(app.top.getByRole('button', { name: /^提交/ }), path)
    await expect(app.page.getByText('loading')).toBeVisible()
    await release()
    expect((await sent)[field]).toBeTruthy()
  })
}

test('a repair is not sent for a home that the resident has not seen yet', async ({ app, page }) => {
  const [release, releaseUpload] = [await app.hold(/room\/list/), await app.hold(/uploadImageFile/)]
  await app.start('pages/tenantbox/repairsbox/repairsshq', '13800000003', 'tenant')
  await app.fill({ 住户姓名: '李晓雯', 联系电话: '13800000003' })
  await app.tap('提交')
  await app.says('请选择维修房间')

  await app.upload(page.getByLabel('添加图片'))
  await app.tap('提交')
  await release()
  await app.optionsLoaded()
  await releaseUpload()
  await app.says('请选择维修房间')
  await expect(app.field('维修房间')).toHaveValue('')
})

test('a tap on options that are still loading opens their picker once they have arrived', async ({ app }) => {
  const release = await app.hold(/room\/list/)
  await app.start('pages/tenantbox/repairsbox/repairsshq', '13800000003', 'tenant')
  await app.tap('维修房间')
  await release()
  await expect(app.top.getByRole('dialog')).toContainText('A座')
})
