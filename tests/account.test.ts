import { expect, test } from './app'

test('verifying a new user also updates the stored user record', async ({ app }) => {
  await app.start('pages/user/realname', '13800000005', 'tenant')
  const submit = app.button('确认')
  await submit.click()
  await app.says('请输入姓名')
  await app.fill({ 请输入姓名: '刘晓禾', 请输入身份证号: '330100199001010002' })
  for (const side of ['正面', '反面']) {
    await app.upload(app.top.getByText(`上传身份证${side}`))
  }
  await submit.click()
  await app.says('提交成功，请完成短信验证')

  const code = app.field('请输入短信验证码')
  await app.tap('重新录入信息')
  await expect(code).toBeHidden()
  await submit.click()
  await app.tap('重新获取')
  await app.says('验证码已发送！注意查收')
  await code.fill('123456')
  await app.tap('提交')
  await app.says(/^提交成功$/)
  expect(await app.stored('app_user_info')).toMatchObject({ personal_auth: 2 })
})

for (const [mobile, state, button] of [
  ['13800000006', '状态：待审核', '重新认证'],
  ['13800000007', '失败原因：姓名与身份证号码不一致', '重新认证'],
  ['13800000010', '身份证照片', '认证成功'],
] as const) {
  test(`the verification page of ${mobile} shows "${state}"`, async ({ app }) => {
    await app.start('pages/user/realname', mobile, 'tenant')
    await expect(app.top.getByText(state)).toBeVisible()
    await app.button(button).click()
    if (button !== '重新认证') return
    await expect(app.field('请输入短信验证码')).toBeVisible()
    await expect(app.top.getByText(state)).toBeHidden()
  })
}

test('a pending verification is checked again at the start, on the tab "我的" and on its page', async ({
  app,
  page,
}) => {
  await app.mockReply('user.getUserInfo', { code: 500, msg: '服务繁忙', times: 2 })
  await app.start('', '13800000006', 'owner')
  await page.getByRole('button', { name: '我的' }).click()
  await app.says('服务繁忙')
  await app.mockReply('user.getPersonalAuthentication', { data: { status: 2 } })
  await app.mockReply('user.getUserInfo', { data: { id: 6, personal_auth: 2 } })
  await app.tap('实名审核中')
  await expect(app.button('认证成功')).toBeVisible()
})

test('the payment password is set with an SMS code first, and changed afterwards', async ({ app, page }) => {
  await app.start('pages/user/set', '13800000004', 'tenant')
  await expect(app.top.getByText('通断密码')).toHaveCount(0)
  await app.tap('支付密码')
  await expect(app.title).toHaveText('设置支付密码')
  const confirm = app.button('确认')
  await app.fill({ 请设置新支付密码: '246810', 请确认支付密码: '246811' })
  await confirm.click()
  await app.says('两次输入支付密码不一致')

  await app.fill({ 请确认支付密码: '246810' })
  await app.tap('获取验证码')
  await page.getByPlaceholder('请输入图形验证码').fill('1234')
  await app.answerDialog('确认')
  await app.says('验证码已发送！注意查收')
  await app.fill({ 请输入手机验证码: '123456' })
  await confirm.click()
  await app.says('设置成功')
  await expect(app.title).toHaveText('设置')
  await app.tap('支付密码')
  await expect(app.title).toHaveText('修改支付密码')
})

test('the response to a code request leaves the cursor where the user is typing', async ({ app, page }) => {
  await app.start('pages/user/mobpsdbox/paymentcode', '13800000004', 'tenant')
  const release = await app.hold(/sendPhoneVerifyCode/)
  await app.tap('获取验证码')
  await page.getByPlaceholder('请输入图形验证码').fill('1234')
  await app.answerDialog('确认')
  const repeated = app.field('请确认支付密码')
  await repeated.click()
  await release()
  await app.says('验证码已发送！注意查收')
  await expect(repeated).toBeFocused()
})

test('a new mobile number is confirmed with an SMS code and stored', async ({ app }) => {
  await app.start('pages/user/accountbd', '13800000003', 'tenant')
  await app.top.page().goto('/#/pages/user/mobpsdbox/xgmobile')
  await app.fill({ 请输入手机号码: '13787654321', 请输入手机验证码: '123456' })
  await app.tap('确认')
  await app.says('修改成功')
  await expect.poll(() => app.stored('app_user_info')).toMatchObject({ mobile: '13787654321' })
})

for (const fault of [{ code: 1004 }, { silent: true }, { delay: 20000 }]) {
  test(`a logout takes effect at once, even with the fault ${JSON.stringify(fault)}`, async ({
    app,
    page,
  }) => {
    await app.start('pages/user/set', '13800000001', 'owner')
    await app.mockReply('login.dllogout', fault)
    await app.tap('退出当前账号')
    const sent = page.waitForRequest('**/login/logout')
    await app.answerDialog()
    expect((await sent).headers().token).toBe('demo-token-1')
    await expect(app.title).toHaveText('登录')
    expect(await app.stored('app_token')).toBeNull()
    expect(await app.stored('user_shenfId')).toEqual({ identityName: 'owner' })
  })
}

test('if the user record fails to load, the login is kept; only an expired login ends it', async ({
  app,
  page,
}) => {
  await app.mockReply('user.getUserInfo', { code: 500, msg: '服务繁忙' })
  await app.start('pages/user/accountbd', '13800000010', 'tenant')
  await expect(app.top.getByRole('alert')).toContainText('服务繁忙')
  await app.mockReply('user.getUserInfo', {
    data: { id: '3', mobile: null, personal_auth: 2, is_bind_gzh: '0' },
  })
  await app.tap('点击重试')
  await app.mockReply('user.getGzhurl', { data: { url: 'weixin://dl/official' } })
  expect(await app.urlOpenedBy(app.top.getByText('未绑定公众号'))).toBe('weixin://dl/official')

  // While the user is being loaded, another user logs in.
  const release = await app.hold(/user\/getInfo/)
  await Promise.all([page.waitForRequest(/user\/getInfo/), page.reload()])
  await page.evaluate(() => localStorage.setItem('app_token', '"demo-token-4"'))
  await release()
  await expect(app.top.getByText('微信公众号')).toBeVisible()
  expect(await app.stored('app_user_info')).toMatchObject({ id: '3' })

  await app.mockReply('user.getUserInfo', { code: 1004 })
  await page.reload()
  await expect(app.title).toHaveText('登录')
})

test('if the verification record fails to load, the empty form can still be filled in', async ({ app }) => {
  await app.mockReply('user.getPersonalAuthentication', { code: 400, msg: '未找到认证信息' })
  await app.start('pages/user/realname', '13800000005', 'tenant')
  await expect(app.top.getByRole('alert')).toContainText('未找到认证信息')
  await app.tap('确认')
  await app.says('请输入姓名')
})

test('an account is closed only with consent, and not if the service refuses', async ({ app }) => {
  await app.start('pages/user/closeaccount', '13800000010', 'tenant')
  const confirm = app.button('确认')
  await confirm.click()
  await app.says('请阅读并同意《注销协议》')
  await app.top.getByRole('checkbox').click()
  await app.mockReply('login.cancellation', { code: 400, msg: '您还有未结清的账单' })
  await confirm.click()
  await app.answerDialog()
  await app.says('您还有未结清的账单')
  expect(await app.stored('app_token')).not.toBeNull()
  await confirm.click()
  await app.answerDialog()
  await app.says('注销成功！')
  await expect(app.title).toHaveText('登录')
  expect(await app.stored('app_token')).toBeNull()
})

test('a notice opens in the app, or in another window if it has a link', async ({ app, page }) => {
  await app.start('pages/user/notice/noticelist', '13800000001', 'owner')
  await app.top.getByRole('tab', { name: '活动通知' }).click()
  await app.tap(/智能门锁以旧换新/)
  await expect(app.title).toContainText('智能门锁以旧换新')
  await expect(app.top.getByText('【活动通知】')).toBeVisible()
  await page.goBack()
  const opened = page.waitForEvent('popup')
  await app.tap(/如何降低房屋空置率/)
  await (await opened).close()
  await expect(app.title).toHaveText('公告管理')
})
