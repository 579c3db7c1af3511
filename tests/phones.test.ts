import { expect, test } from './app'
import { simulatePhone, refuse } from './phone'

for (const platform of ['android', 'ios'] as const)
  test(`the ${platform} package works with the phone's plugins`, async ({ app, page }) => {
    const phone = await simulatePhone(page, platform)
    const { Camera, CapacitorBarcodeScanner: scanner } = phone.plugins
    await phone.start()
    const viewport = await page.locator('meta[name=viewport]').getAttribute('content')
    expect(viewport!.includes('cover')).toBe(platform === 'ios')
    if (platform === 'ios') await app.tap('同意并接受')
    else await page.getByRole('checkbox').click()
    await app.fill({ 请输入手机号或账号: '13800000001', 请输入登录密码: '123456', 图形验证码: '1234' })
    await app.tap('登录', /我是物业/)
    await expect(app.button(/空置房源/)).toBeVisible()
    expect([...phone.secrets.keys()]).toEqual(['app_token'])
    const elsewhere = await page.evaluate(() => Object.values(localStorage))
    const token = JSON.parse(phone.secrets.get('app_token')!)
    expect([...phone.preferences.values(), ...elsewhere].join()).not.toContain(token)

    await phone.start()
    await page.getByRole('button', { name: '我的' }).click()
    await app.tap('服务中心', '意见反馈')
    for (const [index, source] of ['拍照', '从相册选择'].entries()) {
      await app.tap('添加图片')
      await page.getByText(source).click()
      await expect(app.top.locator('li img')).toHaveCount(index + 1)
    }
    await expect.poll(() => phone.files.size).toBe(0)
    Camera!.getPhoto = () => refuse('User denied access to camera')
    await app.tap('添加图片')
    await page.getByText('拍照').click()
    await app.says('请在手机设置中允许访问相机')

    const isPicking = () => phone.preferences.has('picking')
    await expect.poll(isPicking).toBe(false)
    Camera!.pickImages = () => new Promise(() => {})
    await app.tap('添加图片')
    await page.getByText('从相册选择').click()
    await expect.poll(isPicking).toBe(true)
    await phone.start()
    await app.says(/照片和未保存的内容已丢失/)
    await app.tap('更多', '电表集中器', '添加电表集中器', '扫描编号')
    await expect(app.field('请输入集中器编号')).toHaveValue('860012345678')
    scanner!.scanBarcode = () => refuse('The scan was cancelled', 'OS-PLUG-BARC-0006')
    await app.tap('扫描编号')
    await app.fill({ 请输入集中器名称: '新集中器' })
    await app.optionsLoaded()
    await phone.setOnline(false)
    await app.tap('提交')
    await app.says('网络连接失败，请检查网络后重试')
    await phone.setOnline(true)
    await app.tap('提交')
    await expect(app.top.getByText('860012345678')).toBeVisible()
    expect(isPicking()).toBe(false)
    if (platform === 'android') {
      // The app ignores "back" for 500 ms after a page has closed by itself, so try again.
      await expect(async () => {
        await phone.emit('App.backButton', { canGoBack: false })
        await expect(app.top).toHaveAttribute('data-page', 'pages/index/morenav', { timeout: 1000 })
      }).toPass()
    }

    await phone.start()
    await app.tap('合同')
    await app.top.getByText('进行中').first().click()
    await app.tap('合同形式', '电子合同')
    await app.top.locator('.record').first().click()
    await app.tap('查看合同')
    await expect.poll(() => phone.viewed).toEqual(['document.pdf'])

    const scanned = encodeURIComponent('https://q.cn/?code=DM1001')
    await phone.emit('App.appUrlOpen', { url: `domolia://pages/index/trafe_tation?q=${scanned}` })
    await app.says(/外部链接/)
    await app.answerDialog()
    await expect(app.title).toHaveText('用电量')
    expect(phone.errors).toEqual([])
  })
