import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { expect, type App } from './app'
import { showCode, test } from './camera'
import { first, landlord, seededWorld, visit } from './visit'

const LIST = 'pages/yfprepaid_he/index'
const meter = (app: App, name: string) => app.top.getByRole('article').filter({ hasText: name })

test('a landlord adds meters by scanning their code and by typing', async ({ app }) => {
  await app.start(LIST, '13800000001', 'owner')
  showCode('https://x/?code=DM2001')
  await app.tap('扫一扫')
  await app.says('未绑定管理端')
  await app.fill({ '请输入单价 单位:元/度': '0.9' })
  await app.tap('提交')
  await app.says('请输入设备名称')
  await app.fill({ 请输入设备名称: '庭院电表' })
  await app.tap('提交')
  await expect(meter(app, '庭院电表')).toContainText('0.90电费单价')

  await app.tap('添加电表', '选择物业', '确认')
  await app.fill({ 请输入电表名称: '一号电表' })
  showCode(' 12 0099 ')
  await app.tap('扫描编号')
  await expect(app.field('请输入电表编号')).toHaveValue(' 12 0099 ')
  await app.tap('多加一个电表', '多加一个电表')
  await app.field('请输入电表名称').fill('二号电表')
  await app.top.getByRole('button', { name: '添加电表' }).first().click()
  await app.answerDialog()
  await app.tap('提交')
  await app.says('请完善信息')
  await app.top.getByPlaceholder('请输入电表编号').nth(1).fill('120100')
  await app.tap('提交')
  await expect(meter(app, '一号电表')).toContainText('12 0099')
  await expect(meter(app, '二号电表')).toContainText('1.00电费单价')
})

test('a tab searches for the typed words, also if it is the chosen one', async ({ app }) => {
  await app.start(LIST, '13800000001', 'owner')
  await expect(app.top.getByRole('article')).not.toHaveCount(1)
  await app.fill({ 关键字搜索: '门面房' })
  for (const [tab, name] of [
    ['预付电表', '门面房电表'],
    ['预付水表', '门面房水表'],
  ] as const) {
    await app.top.getByRole('tab', { name: tab }).click()
    await expect(app.top.getByRole('article')).toHaveCount(1)
    await expect(meter(app, name)).toBeVisible()
  }
})

test('the log and the list of a meter show a top-up and a refund', async ({ app, page }) => {
  await app.start(`${LIST}?dhxuanz=2`, '13800000001', 'owner')
  await expect(meter(app, '门面房水表')).toContainText('201.70剩余金额')
  await meter(app, '门面房水表').getByRole('button', { name: '预存/退款' }).click()
  await app.fill({ 请输入预存金额: '80' })
  await app.tap('提交')
  await expect(app.title).toHaveText('明细')
  await expect(app.top.getByRole('article').first()).toContainText('余额:281.70元')

  await page.goBack()
  await page.getByRole('radio', { name: '退费' }).click()
  await app.fill({ 请输入退费金额: '281.71' })
  await app.tap('提交')
  await app.says('退费金额不能大于剩余金额')
  await app.fill({ 请输入退费金额: '281' })
  await app.tap('提交')
  await expect(app.top.getByRole('article').first()).toContainText('-281.00元')
  await page.goBack()
  await page.goBack()
  await expect(meter(app, '门面房水表')).toContainText('0.70剩余金额')
})

test('a meter has either a unit price or a price scheme', async ({ app, page }) => {
  await app.mockReply('programfan.electricPlanList', { code: 500 })
  await app.start(LIST, '13800000001', 'owner')
  const row = meter(app, '阁楼电表')
  await row.getByText('居民用电').click()
  await page.getByRole('radio', { name: '电费单价' }).click()
  await app.fill({ 请输入电费单价: '2.5' })
  await app.tap('设置')
  await row.getByText('2.50').click()
  await app.fill({ 请输入电费单价: '0.5383' })
  await app.tap('设置')
  await row.getByText('0.5383').click()
  expect(await app.sentBy(app.button('设置'))).toMatchObject({ price: '0.5383' })

  await row.getByText('0.5383').click()
  await app.fill({ 请输入电费单价: '' })
  await app.tap('设置')
  await row.getByText('暂未设置').click()
  await page.getByRole('radio', { name: '计费方案' }).click()
  await app.tap('设置')
  await app.says('请选择计费方案')
  await app.tap('计费方案', '点击重试', '尖峰平谷电价', '设置')
  await expect(row).toContainText('尖峰平谷电价电费方案')
})

test("scanning a meter's QR code opens that meter", async ({ app, page }) => {
  await app.start(LIST, '13800000001', 'owner')
  await meter(app, '阁楼电表').getByRole('button', { name: '日志明细' }).click()
  const meterId = /meterId=(\d+)/.exec(page.url())?.[1]
  const route = 'pages/yfprepaid_he/electric_he/eleqr_code'
  await visit(page, { route, as: landlord, query: () => ({ eleMeterId: meterId! }) })

  prepareZXingModule({
    overrides: {
      wasmBinary: readFileSync(fileURLToPath(import.meta.resolve('zxing-wasm/reader/zxing_reader.wasm')))
        .buffer as ArrayBuffer,
    },
  })
  await expect(page.getByRole('img', { name: '二维码' })).toBeVisible()
  const [code] = await readBarcodes(await page.screenshot())
  showCode(code!.text)

  await page.goto(`/#/${LIST}`)
  await app.tap('扫一扫')
  await expect(app.title).toHaveText('用电量')
  expect(page.url()).toContain(`electric_meter_id=${meterId}`)
})

test('scanning a QR code without a device code shows a message', async ({ app }) => {
  await app.start(LIST, '13800000001', 'owner')
  showCode('https://x/?no=1')
  await app.tap('扫一扫')
  await app.says('二维码获取数据失败')
})

test('after a top-up with a lost response, both lists ask before sending it again', async ({ app, page }) => {
  await app.start(`${LIST}?dhxuanz=2`, '13800000001', 'owner')
  await meter(app, '阁楼水表').getByRole('button', { name: '预存/退款' }).click()
  await app.fill({ 请输入预存金额: '50' })
  await app.mockReply('watermeterhe.waterMeterRecharge', { lost: true })
  await app.tap('提交')
  await app.says(/操作结果未知/)
  await expect(app.top.getByRole('article').first()).toContainText('余额:103.75元')
  await app.goBack()
  await app.tap('提交')
  await app.says('请填入金额')
  await app.fill({ 请输入预存金额: '50' })
  await app.tap('提交')
  await app.says(/确定再次提交吗/)
  await app.answerDialog('取消')
  await page.goBack()
  await expect(meter(app, '阁楼水表')).toContainText('103.75剩余金额')

  await page.goto('/#/pages/user/prepaymentbox/prepaymentlist')
  await page.getByRole('tab', { name: '水表', exact: true }).click()
  await meter(app, '阁楼水表').getByRole('button', { name: '预存' }).click()
  await app.fill({ 请输入预存金额: '50', 请输入支付密码: '123456' })
  await app.tap('确认')
  await app.says(/确定再次提交吗/)
  await app.mockReply('hardware.deviceBalancePrestore', { lost: true })
  await app.answerDialog()
  await expect(app.top.getByRole('article').first()).toContainText('余额:153.75元')
})

test('the price of one meter is not offered for another', async ({ app }) => {
  const list = [
    { id: 1, device_name: '有价', price: 0.8 },
    { id: 2, device_name: '无价', price: null, charge_scheme_id: '0', chargeSchemeInfo: [] },
    { id: 3, device_name: '零价', price: '0.00' },
  ]
  await app.mockReply('hardware.getElectricMeterList', { data: { list } })
  await app.start(LIST, '13800000001', 'owner')
  const price = app.field('请输入电费单价')
  await meter(app, '有价').getByText('0.8').click()
  await expect(price).toHaveValue('0.8')
  for (const name of ['无价', '零价']) {
    await app.answerDialog('取消')
    await meter(app, name).getByText('暂未设置').click()
    await expect(price).toHaveValue('')
  }
})

test("the list shows changes made on a meter's page", async ({ app, page }) => {
  const updatedMeter = { ...first(seededWorld().meters, { device_name: '阁楼电表' }), read_num: '4321.00' }
  await app.start(LIST, '13800000001', 'owner')
  await meter(app, '阁楼电表').getByRole('heading').click()
  await expect(app.top.getByText('当前读数：')).toBeVisible()
  await app.mockReply('hardware.dbElectricMeterDetail', { data: updatedMeter })
  await app.mockReply('hardware.getElectricMeterList', { data: { list: [updatedMeter] } })
  await app.tap('更多', '电表抄表')
  await expect(app.top.getByText('当前读数：4321.00度')).toBeVisible()
  await app.tap('关闭')
  await page.goBack()
  await expect(meter(app, '阁楼电表')).toContainText('4321.00当前读数')

  await meter(app, '阁楼电表').getByRole('heading').click()
  await app.tap('更多', '改后付费', '确认')
  await app.says('修改成功！')
  await page.goBack()
  await expect(meter(app, '门面房电表')).toBeVisible()
  await expect(meter(app, '阁楼电表')).toHaveCount(0)
})

test('after a meter was bound, the list scrolls to it, even when going back at once', async ({
  app,
  page,
}) => {
  const list = Array.from({ length: 10 }, (_, id) => ({ id: id + 1, device_name: `电表${id}` }))
  await app.mockReply('hardware.getElectricMeterList', { data: { list } })
  await app.start(LIST, '13800000001', 'owner')
  await meter(app, '电表9').scrollIntoViewIfNeeded()
  showCode('https://x/?code=DM2001')
  await app.tap('扫一扫')
  await app.fill({ 请输入设备名称: '庭院电表' })
  await app.tap('提交')
  await app.says('添加成功')
  await page.goBack()
  await expect(meter(app, '庭院电表')).toBeInViewport({ ratio: 1 })
})
