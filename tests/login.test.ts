import { expect, test } from './app'

test('the Enter key moves through the login form, and a refusal keeps what was typed', async ({
  app,
  page,
  context,
}) => {
  await app.start()
  const [account, password, captcha] = ['请输入手机号或账号', '请输入登录密码', '图形验证码'].map((text) =>
    page.getByPlaceholder(text),
  )
  await app.tap('登录')
  await app.says('请输入手机号或账号')
  await expect(account!).toBeFocused()
  for (const text of ['13800000004', 'wrong', '1234']) {
    await page.keyboard.type(text)
    await page.keyboard.press('Enter')
  }
  await app.says('请阅读并同意《用户协议》和《隐私政策》')

  await page.getByRole('checkbox').click()
  await context.setOffline(true)
  await app.tap('登录')
  await app.says('网络连接失败，请检查网络后重试')
  await context.setOffline(false)

  const picture = await page.getByAltText('图形验证码').getAttribute('src')
  const release = await app.hold(/createVerifyCode/)
  await app.tap('登录')
  await app.says('账号或密码错误')
  await expect(page.getByAltText('图形验证码'), 'the old picture').toHaveCount(0)
  await release()
  await expect(page.getByAltText('图形验证码')).not.toHaveAttribute('src', picture!)
  await expect(account!).toHaveValue('13800000004')
  await expect(password!).toHaveValue('wrong')

  await password!.fill('123456')
  await captcha!.click()
  await page.keyboard.type('9999')
  await page.keyboard.press('Enter')
  await app.says('图形验证码错误')
  await captcha!.click()
  await page.keyboard.type('1234')
  await page.keyboard.press('Enter')
  await expect(app.title).toHaveText('身份选择')

  await app.tap('我是住户')
  await expect(page.locator('.tab-bar')).toContainText('门锁')
  expect(await app.stored('user_shenfId')).toEqual({ identityName: 'tenant' })
})

test('a new number logs in with an SMS code, which needs a captcha', async ({ app, page }) => {
  await app.start('pages/login/cellphonelogin')
  await expect(app.title).toHaveText('登录')
  await app.tap('验证码登录')
  const codeButton = app.button('获取验证码')
  await codeButton.click()
  await app.says('未输入手机号')
  await app.fill({ 请输入手机号: '13712345678' })

  await codeButton.click()
  await expect(page.getByPlaceholder('请输入图形验证码')).toBeVisible()
  await page.goBack()
  await expect(page.getByPlaceholder('请输入图形验证码')).toBeHidden()
  await expect(app.title).toHaveText('手机验证码登录')

  await codeButton.click()
  await page.getByPlaceholder('请输入图形验证码').fill('1234')
  await app.answerDialog('确认')
  await app.says('验证码已发送！注意查收')
  await expect(app.field('请输入手机验证码')).toBeFocused()
  await app.top.getByText(/请查收5\dS/).click()
  await app.says('短信已发送,请稍等!')

  await app.top.getByRole('checkbox').click()
  await app.fill({ 请输入手机验证码: '000000' })
  await app.tap('登录')
  await app.says('短信验证码错误')
  await app.fill({ 请输入手机验证码: '123456' })
  await app.tap('登录')
  await expect(page.locator('.tab-bar')).toContainText('门锁')
  expect(await app.stored('app_user_info')).toMatchObject({ mobile: '13712345678' })
})

test('an SMS code needs its captcha even if the settings failed to load at first', async ({ app, page }) => {
  await app.mockReply('login.getSmsConfig', { code: 500, msg: '服务繁忙' })
  await app.start('pages/user/mobpsdbox/paymentcode', '13800000004', 'tenant')
  await app.says('服务繁忙')
  await app.tap('获取验证码')
  await expect(page.getByPlaceholder('请输入图形验证码')).toBeVisible()
})

test('if no captcha is needed, the SMS code is sent at once', async ({ app, page }) => {
  await page.route('**/config/getSmsConfig', (route) =>
    route.fulfill({ json: { code: 200, msg: '', data: { send_sms_time_out: 2, verify_img_code: 2 } } }),
  )
  const sent = page.waitForRequest('**/code/sendPhoneVerifyCode')
  await page.route('**/code/sendPhoneVerifyCode', (route) =>
    route.fulfill({ json: { code: 200, msg: '', data: null } }),
  )
  await app.start()
  await app.tap('验证码登录')
  await app.fill({ 请输入手机号: '13800000004' })
  await app.tap('获取验证码')
  expect((await sent).postDataJSON()).toEqual({ mobile: '13800000004', type: '1', verify_code: null })
  await expect(app.button('重新获取')).toBeVisible()
})

test('an update is offered to logged-out users, too, even above the captcha', async ({ app, page }) => {
  const data = { force: 0, download_url: 'https://www.example.com/download' }
  await page.route('**/version/checkUpdate', (route) => route.fulfill({ json: { code: 200, msg: '', data } }))
  const release = await app.hold(/checkUpdate/)
  await app.start()
  await app.tap('验证码登录')
  await app.fill({ 请输入手机号: '13800000004' })
  await app.tap('获取验证码')
  await expect(page.getByPlaceholder('请输入图形验证码')).toBeVisible()
  await release()
  await app.answerDialog('暂不更新')
  await expect(page.getByPlaceholder('请输入图形验证码')).toBeVisible()
})

test("a link can't bind a WeChat account to the user's mobile number", async ({ app, page }) => {
  await app.start()
  await page.goto('/#/pages/login/bindingmobile?access_token=a&openid=b')
  await expect(page).toHaveURL(/login\/login$/)
  await expect(app.top).toHaveAttribute('data-page', 'pages/login/login')
})

test('a login can be sent again without a question after a lost or empty response', async ({ app, page }) => {
  await app.start()
  await app.fill({ 请输入手机号或账号: '13800000004', 请输入登录密码: '123456', 图形验证码: '1234' })
  await page.getByRole('checkbox').click()
  await page.route('**/login/passwordLogin', (route) => route.abort(), { times: 1 })
  await app.tap('登录')
  await app.says('网络连接失败，请检查网络后重试')
  await app.mockReply('login.passwordLogin', { data: null })
  await app.tap('登录')
  await app.says('登录失败')
  await app.tap('登录')
  await expect(app.title).toHaveText('身份选择')
})

test('neither the login nor the first choice of an identity has a home button', async ({ app, page }) => {
  const home = app.top.locator('.title-bar button')
  await app.start('', '13800000001')
  await expect(app.title).toHaveText('身份选择')
  await expect(home).toHaveCount(0)

  await app.tap('我是物业')
  await page.goto('/#/pages/user/set')
  await page.reload()
  await expect(home).toHaveCount(1)
  await app.tap('退出当前账号')
  await app.answerDialog()
  await expect(app.title).toHaveText('登录')
  await expect(home).toHaveCount(0)
})
