import { expect, test } from './app'

const LANDLORD = '13800000010'
const RESIDENT = '13800000005'

for (const [habit, emptyReply] of [
  ['refuses what is empty', { code: 400, msg: '暂无数据', data: null }],
  ['answers with null', { code: 200, msg: 'success', data: null }],
] as const)
  test(`if the service ${habit}, a new landlord gets from the first property to the first paid bill`, async ({
    app,
  }) => {
    test.slow()
    await app.request('stand-in/emptyReply', emptyReply)

    await app.start('', LANDLORD, 'owner')
    await app.tap('添加房源')
    if (emptyReply.code !== 200) await app.tap('跳过')
    await app.tap('暂无物业，前往添加物业')
    await app.fill({ 物业名称: '望江小筑', 详细地址: '望江路9号' })
    await app.optionsLoaded()
    await app.top.getByRole('checkbox').click()
    await app.tap('提交', '添加单个房间')
    await app.fill({ 房间号: '101' })
    await app.tap('提交')

    await app.tap('办理入住', '101', '点击添加合同', '住户信息')
    await app.fill({ 请输入姓名: '何雨桐', 请输入手机号码: RESIDENT })
    await app.tap('保存', '租金')
    await app.fill({ 房间租金: '1500' })
    await app.tap('保存', '提交', '审核通过')
    await app.answerDialog()
    await app.top.getByRole('tab', { name: '账单' }).click()
    const bill = app.top.locator('.record')
    await expect(bill).toContainText('￥1500.00')

    const resident = await app.openResidentApp('', RESIDENT)
    await resident.top.locator('.bill').click()
    // The landlord has saved no way to be paid.
    await resident.tap('确认支付')
    if (emptyReply.code !== 200) await resident.answerDialog()
    await resident.tap('现金', '确认支付')
    await resident.says('提交成功')
    await resident.page.close()

    await bill.click()
    await app.tap('确认收款', '现金', '确认收款')
    await expect(app.top.getByText('已确认')).toBeVisible()
  })
