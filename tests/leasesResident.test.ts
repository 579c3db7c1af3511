import { expect, test } from './app'

const contracts = 'pages/tenantbox/contractbox/contractlist'

test('a resident finds a contract, reads its terms and opens its document', async ({ app, page }) => {
  await app.start('', '13800000003', 'tenant')
  await app.tap('合同')
  const rows = app.top.locator('.record')
  await expect(rows).toHaveCount(4)
  await app.tap('合同状态', '将到期')
  await expect(app.top.getByText('暂无数据')).toBeVisible()
  await app.top.getByText('将到期').first().click()
  await app.top.getByText('进行中').last().click()
  await expect(rows).toHaveCount(2)
  await app.tap('合同形式', '电子合同')
  await expect(rows).toHaveCount(1)

  await rows.click()
  await expect(app.top.getByText('个人电子合同')).toBeVisible()
  await expect(app.top.getByText('电费方案：尖峰平谷电价')).toBeVisible()
  const opened = page.waitForEvent('popup')
  await app.tap('查看合同PDF')
  const document = await page.request.get((await opened).url())
  expect((await document.body()).subarray(0, 5).toString()).toBe('%PDF-')
})

test('the people of a contract in force are added, changed and deleted', async ({ app }) => {
  await app.start(contracts, '13800000003', 'tenant')
  await app.top.locator('.record', { hasText: 'A座-8层-806' }).click()
  await app.top.getByRole('tab', { name: '住户信息' }).click()
  const people = app.top.locator('.card', { hasText: '手机号码' })
  await expect(people).toHaveCount(2)

  await app.tap('+同住住户')
  await app.fill({ 请输入姓名: '  ' })
  await app.tap('提交')
  await app.says('请输入姓名')
  await app.fill({ 请输入姓名: '何雨桐', 请输入手机号码: '139' })
  await app.tap('提交')
  await app.says('请输入正确的手机号码')
  await app.fill({ 请输入手机号码: '13912345678' })
  await app.tap('提交')
  await app.says('提交成功')
  await expect(people).toHaveCount(3)

  await app.tap('编辑何雨桐')
  await expect(app.title).toHaveText('编辑住户信息')
  await expect(app.field('请输入手机号码')).toHaveValue('13912345678')
  await app.tap('证件类型', '港澳通行证', '确认', '编辑')
  await expect(people.last()).toContainText('港澳通行证')

  await app.tap('编辑李晓雯')
  await app.fill({ 请输入手机号码: '13800000030' })
  await app.tap('编辑')
  await app.says(/改为13800000030后，您可能无法再查看本合同和开门/)
  await app.answerDialog('取消')
  await app.goBack()

  const remove = async (name: string) => {
    await app.tap(`删除${name}`)
    await app.answerDialog()
  }
  await remove('何雨桐')
  await expect(people).toHaveCount(2)
  await remove('李晓雯')
  await app.says('房主信息不能删除')
  await expect(people).toHaveCount(2)
})

test('a contract that is not in force can only be read', async ({ app }) => {
  await app.start(contracts, '13800000003', 'tenant')
  await app.top.locator('.record', { hasText: '待签署' }).click()
  await expect(app.top.getByText('合同编号')).toBeVisible()
  await expect(app.button('查看合同PDF')).toHaveCount(0)
  await app.top.getByRole('tab', { name: '住户信息' }).click()
  await expect(app.top.getByText('李晓雯')).toBeVisible()
  await expect(app.top.getByRole('button', { name: /同住住户|编辑|删除/ })).toHaveCount(0)
})

test('a link with `identityName=tenant` switches to the resident side', async ({ app }) => {
  await app.start(`${contracts}?identityName=tenant`, '13800000003', 'owner')
  await expect(app.top.locator('.record')).toHaveCount(4)
  expect(await app.stored('user_shenfId')).toEqual({ identityName: 'tenant' })
})

test("prices without a scheme are shown, and a document's URL that is not http is not opened", async ({
  app,
}) => {
  await app.mockReply('tenantlink.tenContractDetail', {
    data: {
      id: '1',
      status: 2,
      pay_method_y: null,
      electricity_charge_scheme_id: 0,
      electricity_charge_scheme_info: [],
      electricity_price: '0.65',
      water_charge_scheme_id: 0,
      water_charge_scheme_info: { scheme_name: '旧方案' },
      water_price: 4,
      other_fee: null,
      pdf_url: 'java\tscript:alert(1)',
    },
  })
  await app.start('pages/tenantbox/contractbox/contractdeta?contract_id=1', '13800000003', 'tenant')
  await expect(app.top.locator('.card', { hasText: '能源详情' })).toContainText(
    '电费单价0.65元/度水费单价4元/吨',
  )
  await expect(app.top).not.toContainText(/undefined|null|无押金/)
  await app.tap('查看合同PDF')
  await app.says('链接无法打开')
})
