import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Bill } from '../stand-in/bills/records'
import { today } from '../stand-in/dates'
import { App, expect, test } from './app'
import { first, seededWorld } from './visit'

const LANDLORD = '13800000001'
const RESIDENT = '13800000003'

const world = seededWorld()

/** One of the landlord's bills from a running lease. */
function seededBill(isWanted: (bill: Bill) => unknown) {
  const { bills, contracts, properties, users } = world
  const { id } = first(users, { mobile: LANDLORD })
  return first(
    bills,
    (bill) =>
      isWanted(bill) &&
      first(contracts, { id: bill.contract_id }).status === '2' &&
      first(properties, { id: bill.property_id }).owner_id === id,
  )
}
const hasWorkingMeter = (rows: Bill['water_fee_list']) =>
  rows.length === 1 && first(world.meters, { id: rows[0]!.device_id }).status === 1
const overdueBill = () =>
  seededBill(
    (bill) =>
      bill.status === '1' &&
      bill.cutoff_date < today() &&
      hasWorkingMeter(bill.electricity_fee_list) &&
      hasWorkingMeter(bill.water_fee_list),
  )

/** The resident's unpaid bill in a property without online payments. */
function offlineBill() {
  const { contracts, properties } = world
  return seededBill(
    (bill) =>
      bill.status === '1' &&
      bill.cutoff_date >= today() &&
      first(properties, { id: bill.property_id }).collection?.is_online === '0' &&
      first(contracts, { id: bill.contract_id }).lessee_info.some(({ mobile }) => mobile === RESIDENT),
  )
}

const openBill = (app: App, { id }: Bill, page = 'billdeta') =>
  app.start(`pages/billbox/${page}?bill_id=${id}&pay_type=1`, LANDLORD, 'owner')

const group = (app: App, name: string) => app.top.getByRole('group', { name, exact: true })
const charge = (app: App, name: string) =>
  app.top.locator('.charge').filter({ hasText: new RegExp(`^${name}`) })

async function expectParts(app: App, parts: Record<string, string>) {
  for (const [name, amount] of Object.entries(parts))
    await expect(app.button(RegExp(`${name} ${amount}元`))).toBeVisible()
}

test('a bill is added, seen by the resident, corrected, and collected in two parts', async ({
  app,
  page,
}) => {
  test.slow()
  const { id, contract_id, property_id } = offlineBill()
  await app.start('', LANDLORD, 'owner')
  const pending = async () => parseFloat(await app.button(/待收总金额/).innerText())
  await expect.poll(pending).toBeGreaterThan(0)
  const pendingBefore = await pending()
  const goTo = async (address: string) => {
    await page.goto('about:blank')
    await page.goto(`/#/${address}`)
  }

  await goTo(`pages/billbox/billdeta?bill_id=${id}`)
  await app.tap('更多', '添加账单', '确认')
  await app.says('请至少添加一项费用')

  await charge(app, '电费').click()
  await app.fill({ 电费单价: '9' })
  await app.top.getByRole('switch', { name: '尖峰平谷' }).click()
  await app.fill({ 尖: '1.5', 峰: '1.25', 平: '0.75', 谷: '0.505' }, group(app, '电费单价'))
  await app.fill({ 尖: '100.1', 峰: '200', 平: '300', 谷: '400' }, group(app, '初始读数'))
  await app.fill({ 尖: '110.3', 峰: '220', 平: '330', 谷: '399' }, group(app, '结束读数'))
  await app.fill({ 谷: '41' }, group(app, '用电量'))
  await app.tap('添加自定义费用')
  await app.fill({ 尖: '0.1', 峰: '0.1', 平: '0.1', 谷: '0.1' }, group(app, '服务费'))
  await expect(app.field('电费总额')).toHaveValue('93.63')
  await app.tap('下一步')
  await charge(app, '电费').click()
  await expect(app.field('谷', group(app, '用电量'))).toHaveValue('41')
  await app.tap('下一步')

  await charge(app, '水费').click()
  await app.fill({ 水费单价: '4.2', 初始读数: '10.1', 结束读数: '15.4' })
  await app.tap('下一步', '添加自定义费用')
  const feeName = group(app, '其它费用').getByPlaceholder('费用名称')
  for (const typed of ['清洁', '费']) {
    await feeName.click()
    await page.keyboard.insertText(typed)
    await group(app, '其它费用').getByPlaceholder('请输入').fill('30.1')
  }
  await app.tap('添加可优惠费用')
  await group(app, '优惠费用').getByPlaceholder('请输入').fill('5.2')
  await expect(app.field('账单总额')).toHaveValue('140.79')
  await expect(app.top.getByText('共140.79元')).toBeVisible()
  expect(await app.sentBy(app.button('确认'), 'bill/create')).toMatchObject({
    contract_id: String(contract_id),
    amount: 140.79,
    electricity_fee_list: [{ electricity_mode: 2, price: '', use_num_j: 10.2, use_num_g: '41' }],
    water_fee_list: [{ use_num: 5.3, amount: '22.26' }],
    other_fee_info: [{ fee_name: '清洁费', fee_amount: '30.1' }],
  })
  await expect(app.title).toHaveText('账单详情')

  const resident = await app.openResidentApp('', RESIDENT)
  await resident.top.locator('.bill').filter({ hasText: '￥140.79' }).click()
  await expectParts(resident, { 电费: '93.63', 水费: '22.26', 其它费用: '30.10', 优惠费用: '-5.20' })
  await expect(resident.top.getByText('账单总额:140.79')).toBeVisible()
  await resident.page.close()

  await goTo(`pages/billbox/billlist?property_id=${property_id}`)
  await app.top.locator('.bill').filter({ hasText: '￥140.79' }).click()
  await app.tap('更多', '编辑账单')
  await expect(app.field('账单总额')).toHaveValue('140.79')
  await app.fill({ 租金: '100' })
  await expect(charge(app, '电费')).toHaveText('电费93.63')
  await charge(app, '水费').click()
  await app.fill({ 结束读数: '16.1' })
  expect(Object.keys(await app.sentBy(app.button('保存'), 'bill/update'))).toEqual(['water_fee_list'])
  await expect(app.field('账单总额')).toHaveValue('243.73')
  await app.tap('确认')
  await expectParts(app, { 租金: '100.00', 电费: '93.63', 水费: '25.20' })

  await app.tap('确认收款')
  await expect(app.title).toHaveText('确认收款')
  for (const [amount, message] of [
    ['-', '请输入收款金额'],
    ['243.74', '收款金额不能大于待支付金额'],
    ['43.7', '请选择收款方式'],
  ] as const) {
    await app.fill({ 请输入收款金额: amount })
    await app.tap('确认收款')
    await app.says(message)
  }
  await app.tap('现金')
  expect(await app.sentBy(app.button('确认收款'), 'confirmReceipt')).toEqual({
    pay_method: '4',
    amount: '43.7',
  })
  await expect(app.top.getByText('待支付：￥200.03')).toBeVisible()
  await app.tap('更多', '作废账单')
  await app.says(/已支付43.70元/)
  await app.answerDialog('取消')
  await goTo('')
  await expect.poll(pending).toBeCloseTo(pendingBefore + 200.03)

  await app.tap(/待收总金额/)
  await app.top.locator('.bill').filter({ hasText: '待支付:￥200.03' }).click()
  await app.tap('确认收款', '银行', '确认收款')
  await expect(app.top.getByText('已收：￥243.73')).toBeVisible()
  await expect(app.top.getByText('线下(银联)')).toBeVisible()
  await page.goBack()
  await expect(app.title).toHaveText('待处理账单')
  await expect(app.top.getByText('￥243.73')).toBeHidden()
  await page.goBack()
  await expect.poll(pending).toBeCloseTo(pendingBefore)
  await goTo('pages/billbox/financelist')
  for (const amount of ['43.70', '200.03']) await expect(app.top.getByText(amount)).toBeVisible()
})

test('a part payment whose response was lost is not collected again before the landlord has seen the rest', async ({
  app,
  page,
}) => {
  await openBill(app, overdueBill())
  await Promise.all([page.waitForResponse(/bill\/detail/), app.tap('确认收款', '现金')])
  await app.fill({ 请输入收款金额: '10' })
  await app.mockReply('bill.confirmReceive', { lost: true })
  const collections = app.requestsTo('confirmReceipt')
  await app.tap('确认收款')
  await app.says(/结果未知/)
  await app.tap('确认收款')
  await app.says('请选择收款方式')
  expect(collections).toHaveLength(1)

  await app.mockReply('bill.confirmReceive', { lost: true })
  await page.route(/bill\/detail/, (route) => route.fulfill({ json: { code: 500, msg: '服务繁忙' } }))
  await app.tap('现金', '确认收款')
  await app.answerDialog()
  await expect(app.top.getByText('服务繁忙')).toBeVisible()
  await expect(app.button('确认收款'), 'the rest to pay is unknown').toBeDisabled()
  await page.unroute(/bill\/detail/)
  await app.tap('点击重试')
  await expect(app.button('确认收款')).toBeEnabled()
})

test('a part payment that a colleague has just recorded is not recorded again unseen', async ({
  app,
  page,
}) => {
  const colleague = new App(await page.context().newPage(), app.session)
  for (const one of [app, colleague]) {
    await openBill(one, overdueBill())
    await one.tap('确认收款', '现金')
    await one.fill({ 请输入收款金额: '10' })
  }
  await colleague.tap('确认收款')
  await expect(colleague.title).toHaveText('账单详情')

  const collections = app.requestsTo('confirmReceipt')
  await app.tap('确认收款')
  await app.says('待支付金额已变化，请核对后再收款')
  expect(collections).toEqual([])
  await app.tap('现金', '确认收款')
  await expect(app.title).toHaveText('账单详情')
  expect(collections).toHaveLength(1)
})

test('an offline payment is sent back, declared again, confirmed, and the bill deleted', async ({
  app,
  page,
}) => {
  const bill = offlineBill()
  const resident = await app.openResidentApp(`pages/tenantbox/billbox/billdeta?bill_id=${bill.id}`, RESIDENT)
  async function declare() {
    await resident.tap('确认支付')
    await resident.tap('现金')
    await resident.tap('确认支付')
    await resident.says('提交成功')
  }
  await declare()

  await openBill(app, bill)
  await app.tap('账单退回', '确认')
  await app.says('请输入退回原因')
  await app.fill({ 请输入退回原因: '未到账' })
  await app.tap('确认')
  await expect(app.button('催收账单')).toBeVisible()

  await resident.page.goto('about:blank')
  await resident.page.goto(`/#/pages/tenantbox/billbox/billdeta?bill_id=${bill.id}`)
  await expect(resident.top.getByText('未到账')).toBeVisible()
  await declare()
  await resident.page.close()

  await page.reload()
  await app.tap('确认收款', '现金')
  expect(await app.sentBy(app.button('确认收款'), 'confirmReceipt')).toEqual({
    pay_method: '4',
    amount: '0.00',
  })
  for (const paper of ['收据', '发票']) {
    await app.tap(`开${paper}`)
    await app.answerDialog()
    await expect(app.top.getByText(`已开${paper}`)).toBeVisible()
  }
  await app.tap('删除账单')
  await app.answerDialog()
  await app.says('删除成功')
  await expect(page.getByText('账单不存在')).toBeHidden()
  await expect(app.top).toHaveAttribute('data-page', 'pages/index/index')
})

test('a bill is reviewed, postponed and voided, and then leaves the list of pending bills', async ({
  app,
  page,
}) => {
  await app.start('pages/billbox/pendbilllist', LANDLORD, 'owner')
  const row = app.top.locator('.bill').filter({ hasText: '待审核' }).first()
  const amount = (await row.locator('b').textContent())!
  await row.click()
  for (const action of ['审核账单', '催收账单']) {
    await app.button(action).click()
    await app.answerDialog()
  }
  await expect(app.top.getByText('已催收')).toBeVisible()

  await app.tap('延期账单', '3日', '确认')
  await app.says(/延期3日/)
  expect(await app.sentBy(() => app.answerDialog(), 'postpone')).toEqual({ day: 3 })

  await app.tap('更多', '作废账单')
  await app.answerDialog()
  await app.tap('确认作废')
  await app.says('请输入作废原因')
  await app.fill({ 请输入作废原因: '金额有误' })
  await app.tap('确认作废')
  await expect(app.top.getByText('已作废')).toBeVisible()
  await expect(app.button('分享')).toBeHidden()
  await page.goBack()
  await expect(app.title).toHaveText('待处理账单')
  await expect(app.top.getByText(amount, { exact: true })).toBeHidden()
})

test('a late fee is waived only once, and outdated charges can be neither opened nor saved', async ({
  app,
}) => {
  await openBill(app, overdueBill(), 'editbill')
  const total = app.field('账单总额')
  const before = Number(await total.inputValue())
  const lateFee = parseFloat(await app.top.getByLabel('已产生滞纳金').first().inputValue())
  const lateSwitch = app.top.getByRole('switch', { name: '滞纳金' })
  await lateSwitch.click()
  await app.answerDialog('优惠')
  await expect(total).toHaveValue((before - lateFee).toFixed(2))

  await charge(app, '热水费').click()
  await app.fill({ 水费单价: '3', 用水量: '2' })
  await app.mockReply('bill.billInfo', { code: 500, msg: '服务繁忙' })
  await app.tap('保存')
  await expect(app.top.getByText('服务繁忙')).toBeVisible()
  await expect(charge(app, '电费')).toBeDisabled()
  await expect(app.button('确认')).toBeDisabled()
  await app.tap('点击重试')
  await expect(total).toHaveValue((before - lateFee + 6).toFixed(2))

  await lateSwitch.click()
  await app.tap('确认')
  await app.says('请输入滞纳金')
  await lateSwitch.click()
  expect(await app.sentBy(app.button('确认'), 'bill/update')).toMatchObject({
    overdue_fine: '',
    amount: (before - lateFee + 6).toFixed(2),
    other_derate_info: [{ fee_name: '优惠滞纳金', fee_amount: lateFee.toFixed(2) }],
  })
})

test('saving a new charge first reloads the bill and keeps its other charges', async ({ app }) => {
  const bill = overdueBill()
  await app.start(`pages/billbox/electriccharge_1?bill_id=${bill.id}&indexnum=-1`, LANDLORD, 'owner')
  await app.fill({ 电费单价: '1', 用电量: '5' })
  await app.mockReply('bill.billInfo', { code: 500, msg: '服务繁忙' })
  await app.tap('保存')
  await app.says('服务繁忙')
  expect(await app.sentBy(app.button('保存'), 'bill/update')).toMatchObject({
    electricity_fee_list: [
      { id: bill.electricity_fee_list[0]!.id },
      { id: '', use_num: '5', pfjsflg_1: false },
    ],
  })
})

test('a usage below 0 is confirmed at a single rate and by bands, but not again if it stays', async ({
  app,
}) => {
  await openBill(app, overdueBill(), 'editbill')
  const sent = app.requestsTo('bill/update')
  await charge(app, '电费').click()
  await app.fill({ 初始读数: '1250', 结束读数: '1100' })
  await app.tap('保存')
  await app.says(/用电量为负数/)
  await app.answerDialog('取消')

  await app.top.getByRole('switch', { name: '尖峰平谷' }).click()
  await app.fill({ 尖: '1', 峰: '1', 平: '1', 谷: '1' }, group(app, '电费单价'))
  await app.fill({ 谷: '1250' }, group(app, '初始读数'))
  await app.fill({ 谷: '1100' }, group(app, '结束读数'))
  await app.tap('保存')
  await app.says(/用电量为负数/)
  expect(sent).toEqual([])
  await app.answerDialog()

  await expect(app.title).toHaveText('编辑账单')
  await charge(app, '电费').click()
  expect(await app.sentBy(app.button('保存'), 'bill/update')).toMatchObject({
    electricity_fee_list: [{ use_num_g: -150 }],
  })
})

test('a move-out with remote readings ends the lease and leaves a last bill', async ({ app, page }) => {
  const { contract_id, property_id, electricity_fee_list, water_fee_list } = overdueBill()
  await app.start(
    `pages/contractbox/contractdeta?contract_id=${contract_id}&property_id=${property_id}`,
    LANDLORD,
    'owner',
  )
  await app.tap('合同退租', '退租结算')
  await app.answerDialog()
  await app.fill({ 退租原因: '工作调动', 押金: '0' })

  let total = 0
  for (const [kind, [billed], amount] of [
    ['电费', electricity_fee_list, '电费总额'],
    ['水费', water_fee_list, '水费金额'],
  ] as const) {
    await charge(app, kind).click()
    await app.fill({ 结束读数: '0' })
    await app.tap('抄表')
    await expect(app.field('结束读数')).toHaveValue(first(world.meters, { id: billed!.device_id }).read_num)
    const cost = await app.field(amount).inputValue()
    expect(Number(cost)).toBeGreaterThan(0)
    total += Number(cost)
    await app.tap('下一步')
    await expect(charge(app, kind)).toContainText(cost)
  }
  expect(await app.sentBy(app.button('确认'), 'throwALease/')).toMatchObject({
    is_settlement: '1',
    end_remark: '工作调动',
    bill_info: { amount: total.toFixed(2), water_fee_list: [{ device_id: water_fee_list[0]!.device_id }] },
  })
  await expect(app.top.getByText('已结束').first()).toBeVisible()
  await page.getByRole('tab', { name: '账单' }).click()
  await expect(app.top.locator('.bill').filter({ hasText: '退租账单' })).toContainText(
    `￥${total.toFixed(2)}`,
  )
})

test('a move-out can be confirmed only after its charges have been shown for a second', async ({
  app,
  page,
}) => {
  await page.clock.install()
  const release = await app.hold(/getThrowALeaseBillInfo/)
  await app.start(`pages/billbox/ofsettlement?contract_id=${overdueBill().contract_id}`, LANDLORD, 'owner')
  await expect(app.button('确认')).toBeDisabled()
  await app.stopClock()
  await release()
  await expect(charge(app, '水费')).toBeVisible()
  await expect(app.button('确认')).toBeDisabled()
  await page.clock.fastForward(1000)
  await expect(app.button('确认')).toBeEnabled()
})

test('a refund at move-out is confirmed by the landlord, and the resident has nothing to pay', async ({
  app,
  page,
}) => {
  const { contract_id, property_id } = offlineBill()
  await app.start(
    `pages/contractbox/contractdeta?contract_id=${contract_id}&property_id=${property_id}`,
    LANDLORD,
    'owner',
  )
  await app.tap('合同退租', '退租结算')
  await app.answerDialog()
  await app.fill({ 押金: '-1460' })
  await app.tap('添加可优惠费用')
  await group(app, '优惠费用').getByPlaceholder('请输入').fill('9000')
  await expect(app.button('确认'), 'the meters have loaded').toBeEnabled()
  const due = await app.field('账单总额').inputValue()
  expect(Number(due)).toBeLessThan(0)
  await app.tap('确认')
  await page.getByRole('tab', { name: '账单' }).click()
  await app.top.locator('.bill').filter({ hasText: '退租账单' }).click()
  await expect(app.top.getByText(`待支付：￥${due}`)).toBeVisible()
  await app.tap('更多', '编辑账单')
  await app.fill({ 押金: '1460' })
  await app.tap('确认')
  await app.says(/^押金由-1460(.00)?元改为1460元（退还请填负数）。确定保存吗？$/)
  await app.answerDialog('取消')
  await app.goBack('账单详情')

  const resident = await app.openResidentApp('pages/tenantbox/billbox/billlist', RESIDENT)
  await resident.top.locator('.bill').filter({ hasNotText: '￥' }).first().click()
  await expect(resident.top.getByText(`账单总额:${due}`)).toBeVisible()
  await expect(resident.button('确认支付')).toHaveCount(0)
  await resident.page.close()

  await app.tap('确认收款', '现金')
  expect(await app.sentBy(app.button('确认收款'), 'confirmReceipt')).toEqual({ pay_method: '4', amount: due })
  await expect(app.top.getByText(`已收：￥${due}`)).toBeVisible()
})

test('the second tap of a double tap does nothing on a charge or fee that has moved under the finger', async ({
  app,
}) => {
  await app.start(`pages/billbox/ofsettlement?contract_id=${overdueBill().contract_id}`, LANDLORD, 'owner')
  const sent = app.requestsTo('throwALease/')
  await app.tap('添加自定义费用', '添加自定义费用')
  const fees = app.top.getByPlaceholder('费用名称')
  await app.tapTwice(app.top.getByLabel('删除').first(), () => expect(fees).toHaveCount(1))
  await charge(app, '水费').click()
  await app.fill({ 结束读数: '9000' })
  const confirm = app.button('确认')
  await app.tapTwice(app.button('下一步'), () => confirm.waitFor())
  await expect(charge(app, '水费')).toContainText(/\d\.\d\d/)
  await expect(confirm).toBeEnabled()
  await expect(fees).toHaveCount(1)
  expect(sent).toEqual([])
})

test('the fees of a move-out keep their place when the meter charges arrive above them', async ({ app }) => {
  const release = await app.hold(/getThrowALeaseBillInfo/)
  await app.start(`pages/billbox/ofsettlement?contract_id=${overdueBill().contract_id}`, LANDLORD, 'owner')
  const addFee = app.button('添加自定义费用')
  const before = await addFee.boundingBox()
  await release()
  await expect(charge(app, '水费')).toContainText(/\d\.\d\d/)
  expect(await addFee.boundingBox()).toEqual(before)
})

test('a failed or late meter reading changes nothing, and an immediate result is used', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await app.start(`pages/billbox/ofsettlement?contract_id=${overdueBill().contract_id}`, LANDLORD, 'owner')
  await charge(app, '电费').click()
  await app.fill({ 电费单价: '0.561', 初始读数: '100', 结束读数: '110' })

  await app.mockReply('hardware.processResult', { data: { status: 2, msg: '设备无响应' } })
  await app.tap('抄表')
  await app.says('设备无响应')

  await app.mockReply('hardware.processResult', { data: { status: 0 }, times: 99 })
  const polled = page.waitForResponse(/queryOperateResult/)
  await app.tap('抄表')
  await polled
  await page.clock.fastForward(61_000)
  await app.says('操作超时，请重新操作！')
  await expect(app.field('结束读数')).toHaveValue('110')

  await app.mockReply('hardware.dbcallEleReading', { data: { status: 1, data: { read_num: 136.657 } } })
  await app.tap('抄表')
  await app.says('抄表成功')
  await expect(app.field('用电量')).toHaveValue('36.66')
  await expect(app.field('电费总额')).toHaveValue('20.57')
})

test('if the meters fail to load, a move-out is settled by hand, and a retry keeps what was typed', async ({
  app,
}) => {
  await app.mockReply('contract.getThrowALeaseBillInfo', { code: 500, msg: '服务繁忙' })
  await app.start(`pages/billbox/ofsettlement?contract_id=${overdueBill().contract_id}`, LANDLORD, 'owner')
  await charge(app, '电费').click()
  await app.fill({ 电费单价: '1', 用电量: '5' })
  await app.tap('下一步', '点击重试')
  await expect(charge(app, '水费')).toContainText(/\d\.\d\d/)
  await expect(charge(app, '电费')).toHaveText('电费[人工抄表]5.00')
})

test('a move-out that skips the refused readings asks before it bills no water and electricity', async ({
  app,
}) => {
  await app.mockReply('contract.getThrowALeaseBillInfo', { code: 400, msg: '暂无数据' })
  await app.start(`pages/billbox/ofsettlement?contract_id=${overdueBill().contract_id}`, LANDLORD, 'owner')
  await app.tap('跳过')
  await app.fill({ 租金: '100' })
  await app.tap('确认')
  await app.says(/确定不计水电费/)
})

test('a room without meters is settled by hand at the prices of its contract', async ({ app }) => {
  const { contract_id, property_id } = overdueBill()
  const contractInfo = { electricity_price: 0.8, water_price: '3.5', hot_water_price: '20' }
  await app.mockReply('contract.getThrowALeaseBillInfo', { data: { contractInfo, roomDevice: [] }, times: 2 })
  await app.start(
    `pages/billbox/ofsettlement?contract_id=${contract_id}&property_id=${property_id}`,
    LANDLORD,
    'owner',
  )
  for (const [kind, usage] of [
    ['电费', '用电量'],
    ['水费', '用水量'],
    ['热水费', '用水量'],
  ] as const) {
    await charge(app, kind).click()
    await app.field(usage).fill('10')
    await expect(app.button('抄表')).toBeHidden()
    await app.tap('下一步')
  }
  await expect(charge(app, '电费')).toHaveText('电费[人工抄表]8.00')
  await expect(app.field('账单总额')).toHaveValue('243.00')

  await charge(app, '水费').click()
  await app.fill({ 用水量: '0' })
  await app.tap('下一步')
  await expect(app.field('账单总额')).toHaveValue('208.00')
})

test('a move-out bills no usage twice, and asks before usage is free', async ({ app }) => {
  const data = {
    contractInfo: { electricity_price: '0.80', water_price: '0.00' },
    billInfo: { waterMeterList: [{ device_no: 'W1', use_num: '15.00', end_num: '0.00' }] },
    roomDevice: {
      1: [{ device_no: 'E1', charge_type: '2', start_read: '100.00', read_num: '300.00' }],
      2: [{ device_no: 'W1', start_read: '0.00', read_num: '25.00' }],
    },
  }
  await app.mockReply('contract.getThrowALeaseBillInfo', { data })
  await app.start(`pages/billbox/ofsettlement?contract_id=${overdueBill().contract_id}`, LANDLORD, 'owner')
  await app.fill({ 押金: '0' })
  await app.tap('确认')
  await app.says('请完善水费[W1]的读数')
  await charge(app, '水费').click()
  await app.fill({ 初始读数: '15' })
  await app.tap('下一步', '确认')
  await app.says('水费有用量但单价为0元，确定退租结算吗？')
  await app.answerDialog('取消')
  await charge(app, '水费').click()
  await app.fill({ 水费单价: '3' })
  await app.tap('下一步')
  expect(await app.sentBy(app.button('确认'), 'throwALease/')).toMatchObject({
    bill_info: {
      amount: '30.00',
      electricity_fee_list: [{ use_num: '' }],
      water_fee_list: [{ use_num: 10 }],
    },
  })
})

test('a move-out asks before it charges a deposit, but not before it returns one', async ({ app }) => {
  await app.mockReply('contract.getThrowALeaseBillInfo', { data: { roomDevice: [] } })
  await app.start(`pages/billbox/ofsettlement?contract_id=${overdueBill().contract_id}`, LANDLORD, 'owner')
  await app.fill({ 押金: '1460' })
  await app.tap('确认')
  await app.says('将向住户收取押金1460元（退还请填负数）。确定退租结算吗？')
  await app.answerDialog('取消')
  await app.fill({ 押金: '-1460' })
  expect(await app.sentBy(app.button('确认'), 'throwALease/')).toMatchObject({
    bill_info: { amount: '-1460.00' },
  })
})

test('a payment poster is shared with a QR code from another host, and a paid bill has no poster', async ({
  app,
  page,
}) => {
  const host = createServer((_, response) => {
    response.setHeader('access-control-allow-origin', '*').setHeader('content-type', 'image/svg+xml')
    response.end(
      '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><path d="M0 0h1v1H0" fill="#f0f"/></svg>',
    )
  })
  await new Promise<void>((resolve) => host.listen(0, resolve).unref())
  const qrcode_url = `http://127.0.0.1:${(host.address() as AddressInfo).port}/code`
  await app.mockReply('bill.billGetBillPayInfo', { data: { qrcode_url } })
  await openBill(
    app,
    seededBill(({ status }) => status === '3'),
  )
  const openPoster = async () => {
    await app.tap('分享', '线上支付')
  }

  await openPoster()
  await app.top.getByAltText('收款码').evaluate((code: HTMLImageElement) => code.decode())
  const download = page.waitForEvent('download')
  await app.tap('分享')
  const magentaRatio = await page.evaluate(
    async (bytes) => {
      const context = new OffscreenCanvas(50, 50).getContext('2d')!
      context.drawImage(await createImageBitmap(new Blob([new Uint8Array(bytes)])), 0, 0, 50, 50)
      const { data } = context.getImageData(0, 0, 50, 50)
      return data.filter((red, at) => at % 4 === 0 && red > 200 && data[at + 1]! < 50).length / 2500
    },
    Array.from(readFileSync(await (await download).path())),
  )
  expect(magentaRatio).toBeGreaterThan(0.1)
  host.close()

  await page.goBack()
  await expect(app.top.getByText('账单状态')).toBeVisible()
  await openPoster()
  await app.says('账单状态已变化，不能支付')
  await expect(app.top.getByText('账单状态')).toBeVisible()
})

test('if the figures of one property fail to load, the others are still shown', async ({ app }) => {
  await app.mockReply('property.billStatistics', { code: 500, msg: '统计失败' })
  await app.start('pages/billbox/billproperty', LANDLORD, 'owner')
  const cards = app.top.locator('section.card')
  await expect(cards.last()).toContainText(/待处理账单：\d/)
  await expect(cards.first()).toContainText('待处理账单：--')
  await expect(app.top.getByText('统计失败')).toBeVisible()
  await app.tap('点击重试')
  await expect(cards.first()).toContainText(/待处理账单：\d/)
  const name = await cards.first().locator('h3').innerText()
  await cards.first().getByText('实收').click()
  await expect(app.title).toHaveText(name)
})
