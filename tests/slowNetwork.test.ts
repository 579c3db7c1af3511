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
