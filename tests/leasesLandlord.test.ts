import { isOpen } from '../stand-in/leases/contracts'
import { expect, test, type App } from './app'
import { first, seededWorld } from './visit'

const world = seededWorld()
const { id: property_id } = first(world.properties, { name: '澄湖公寓' })
const propertyContracts = world.contracts.filter((contract) => contract.property_id === property_id)
const vacantRoom = first(
  world.rooms,
  (room) =>
    room.property_id === property_id &&
    !propertyContracts.some((contract) => contract.room_id === room.id && isOpen(contract)),
)
const runningContract = first(
  world.contracts,
  ({ status, lessee_info }) => status === '2' && lessee_info[0]!.certificate_picture.length,
)
const pendingContract = first(propertyContracts, { status: '1' })

const start = (app: App, page: string, query: object) =>
  app.start(`pages/${page}?${new URLSearchParams(query as Record<string, string>)}`, '13800000001', 'owner')
const idsOf = ({ property_id, id }: typeof runningContract) => ({ property_id, contract_id: id })

const sheet = (app: App) => app.top.locator('.van-popup:visible').last()

/** Opens the sub-form of a row, lets `fill` work there, and saves. */
async function inSubForm(app: App, label: string, fill?: () => Promise<unknown>) {
  const form = await app.title.innerText()
  await app.field(label).click()
  await expect(app.title).toHaveText(label)
  await fill?.()
  await app.tap('保存')
  await expect(app.title).toHaveText(form)
}
async function pickTemplate(app: App, name: string) {
  await app.top.getByRole('heading', { name }).click()
  await app.answerDialog()
  await expect(app.title).toHaveText('录入合同')
}

test('a vacant room is let from a template, and is vacant again when the lease has ended', async ({
  app,
  page,
}) => {
  test.slow()
  await start(app, 'realbox/realdeta', { property_id, room_id: vacantRoom.id })
  await app.tap('点击添加合同')
  await app.field('账单模板').click()
  const loadTemplate = await app.hold(/contract\/template\/detail/)
  await pickTemplate(app, '单间月付')
  await expect(app.top.locator('[aria-disabled=true]'), 'no entry that the template replaces').toBeVisible()
  await loadTemplate()
  await expect(app.field('租金')).toHaveValue('租金1500.00元/月、押金1500.00元')
  await expect(app.field('电费方案')).toHaveValue('公寓电价')
  await app.tap('提交')
  await app.says('请完善住户信息')

  await inSubForm(app, '住户信息', async () => {
    await app.fill({ 请输入姓名: '何雨桐', 请输入手机号码: '13800000005' })
    await app.tap('添加同住住户', '保存')
    await app.says('请完善信息')
    await app.fill({ 请输入姓名: '何雨晴', 请输入手机号码: '13912345678' })
    await app.upload(app.button('上传证件背面'))
  })
  await inSubForm(app, '租金', async () => {
    await app.pick('付款方式', '自定义押金')
    await app.fill({ '0.00': '1800' })
  })
  await app.field('热水费方案').click()
  await app.tap('+ 水费方案')
  await app.fill({ 请输入水费方案名称: '太阳能热水', 请输入水费单价: '18' })
  await app.tap('提交', '太阳能热水')
  await app.upload(app.button('添加图片'))
  await expect(app.top.locator('.pictures li')).toHaveCount(2)

  const lease = await app.sentBy(app.button('提交'))
  expect(lease).toMatchObject({
    room_id: String(vacantRoom.id),
    template_name: '单间月付',
    pay_method_y: -1,
    room_deposit: '1800',
    lessee_info: [{ certificate_picture: [] }, { certificate_picture: [null, expect.any(String)] }],
    picture: [expect.any(String)],
  })
  expect(Object.keys(lease)).toHaveLength(34)
  await expect(app.top).toContainText('1500.00元/月 自定义押金付1 押1800元')
  await expect(app.top).toContainText('热水方案：太阳能热水')
  await expect(app.top.getByRole('tab')).toHaveCount(2)

  await app.tap('审核通过')
  expect(await app.sentBy(() => app.answerDialog())).toEqual({
    sign_type: 1,
    contract_file: '',
    contract_template_id: '',
  })
  await app.top.getByRole('tab', { name: '账单' }).click()
  await expect(app.top.locator('.record')).toContainText('￥3330.00')

  const resident = await app.openResidentApp('pages/tenantbox/contractbox/contractlist', '13800000005')
  await expect(resident.top.locator('.record')).toContainText([new RegExp(`${vacantRoom.room_name}.*进行中`)])
  await resident.page.close()

  await page.goBack()
  await app.top.locator('.record', { hasText: '何雨桐' }).getByText('进行中').click()
  await app.tap('编辑合同')
  await inSubForm(app, '滞纳金', () => app.top.getByRole('switch').click())
  await expect(app.field('滞纳金')).toHaveValue('')
  await app.tap('提交')
  await expect(app.title).toHaveText('合同详情')
  await expect(app.top).not.toContainText('账单逾期')

  const year = Number(lease.end_date.slice(0, 4)) + 1
  await app.tap('合同续租', '修改日期', `${year}年`)
  await sheet(app).getByRole('button', { name: '确认' }).click()
  await app.answerDialog('确认')
  await expect(app.top).toContainText(`${lease.start_date} 至 ${year}`)

  await app.tap('合同退租')
  await expect(app.top).toContainText('手机号：13800000005')
  await app.tap('退租不结算', '确认')
  await app.says('请输入退租原因')
  await app.fill({ 请输入退租原因: '工作调动' })
  await app.tap('确认')
  await expect(app.top).toContainText('结束原因工作调动')
  await app.top.getByRole('tab', { name: '账单' }).click()
  await expect(app.top.locator('.record')).toContainText('已作废')
  await page.goBack()
  await expect(app.button('点击添加合同')).toBeVisible()
})

test('an electronic lease goes from its approval to the signed document', async ({ app, page }) => {
  test.slow()
  await start(app, 'contractbox/entercontract', { property_id, real_name: '澄湖公寓', luruFlg: 2 })
  await app.tap('提交')
  await app.says('请选择房间')
  await app.field('选择房间').click()
  await expect(app.title).toHaveText('选择房间')
  await app.top.getByRole('radio').first().click()
  await expect(app.field('选择房间')).not.toHaveValue('')
  await app.top.getByRole('radio', { name: '电子合同' }).click()
  await inSubForm(app, '住户信息', () => app.fill({ 请输入姓名: '何雨桐', 请输入手机号码: '13912345678' }))
  await app.mockReply('user.getUserOrganizeList', { code: 500, msg: '企业列表维护中' })
  await app.tap('提交')
  await app.says(/没有租金/)
  await app.answerDialog()

  await app.tap('审核通过', '企业签订')
  await app.says('企业列表维护中')
  await expect(app.top.getByText('暂无认证企业')).toHaveCount(0)
  await app.tap('点击重试', '确认')
  await app.says('请选择企业')
  await app.field('选择企业').click()
  await app.tap('杭州澄湖物业服务部', '确认', '商铺租赁合同')
  const approval = await app.sentBy(() => app.answerDialog())
  expect(approval).toEqual({
    sign_type: 2,
    organize_id: expect.any(Number),
    contract_file: '',
    contract_template_id: 2,
  })
  await expect(app.top.getByText('待签署')).toBeVisible()
  await expect(app.top.locator('.bottom-bar')).toHaveCount(0)

  await expect(async () => {
    await app.pullDown()
    await expect(app.button('查看合同')).toBeVisible({ timeout: 4000 })
  }).toPass()
  const opened = page.waitForEvent('popup')
  await app.tap('查看合同')
  const document = await page.request.get((await opened).url())
  expect((await document.body()).subarray(0, 5).toString()).toBe('%PDF-')
  await app.top.getByRole('tab', { name: '账单' }).click()
  await expect(app.top.locator('.bill'), 'the first bill has come with the signature').toHaveCount(1)
})

test('if a lease loads late, its first bill may have come after the list was empty', async ({
  app,
  page,
}) => {
  const lease = first(propertyContracts, { status: '2', electricity_charge_scheme_id: '' })
  await app.mockReply('bill.billList', { data: { list: [], count: 0 } })
  const loadLease = await app.hold(/contract\/detail/)
  await Promise.all([
    page.waitForResponse(/bill\/list/),
    start(app, 'contractbox/contractdeta', idsOf(lease)),
  ])
  await loadLease()
  await app.top.getByRole('tab', { name: '账单' }).click()
  await expect(app.top.locator('.bill')).not.toHaveCount(0)
})

test('a double tap on the preview opens the document only once', async ({ app, page }) => {
  await app.mockReply('contract.contractInfo', { data: { ...pendingContract, sign_type: '1' } })
  const release = await app.hold(/getTemplatePreviewUrl/)
  await start(app, 'contractbox/contractdeta', idsOf(pendingContract))
  await app.tap('审核通过', '个人签订')
  const requests = app.requestsTo('getTemplatePreviewUrl')
  const opened = page.waitForEvent('popup')
  await app.button('预览').dblclick()
  await release()
  const document = await page.request.get((await opened).url())
  expect((await document.body()).subarray(0, 5).toString()).toBe('%PDF-')
  expect(requests).toHaveLength(1)
})

test('a lease that is about to end can be renewed, ended and changed', async ({ app }) => {
  await app.mockReply('contract.contractInfo', { data: { ...runningContract, status: '-1' }, times: 9 })
  await start(app, 'contractbox/contractdeta', idsOf(runningContract))
  await expect(app.top.locator('.bottom-bar button')).toHaveText(['合同续租', '合同退租', '编辑合同'])
  await app.tap('合同退租')
  await expect(app.top).toContainText('将到期')
  await expect(app.button('退租结算')).toBeVisible()
})

test('a move-out with a last bill names the current deposit and leads back to the ended lease', async ({
  app,
  page,
}) => {
  const lease = first(propertyContracts, { status: '2', electricity_charge_scheme_id: '' })
  await start(app, 'contractbox/contractdeta', idsOf(lease))
  await expect(app.button('合同退租')).toBeEnabled()
  await app.mockReply('contract.contractInfo', { data: { ...lease, room_deposit: '4500.00' } })
  await Promise.all([page.waitForResponse(/contract\/detail/), app.tap('合同退租')])
  await app.tap('退租结算')
  await app.answerDialog()
  await app.fill({ 请输入退租原因: '合同到期' })
  await app.top.getByRole('textbox', { name: '租金' }).fill('300')
  // The picker also offers past dates, for old arrears.
  await app.pick('最晚支付日', `${Number(lease.start_date.slice(0, 4)) - 1}年`)
  await app.tap('确认')
  await app.says('最晚支付日不能小于当前日')
  await app.top.getByRole('switch').click()
  await app.top.getByRole('textbox', { name: '滞纳金' }).fill('0.05')
  await app.tap('确认')
  await app.says(`未填写押金，合同押金4500.00元将不退还。确定退租结算吗？`)
  await app.answerDialog()
  await expect(app.top).toContainText('结束原因合同到期')
  await app.top.getByRole('tab', { name: '账单' }).click()
  await expect(app.top.locator('.record', { hasText: '退租账单' })).toHaveCount(1)
})

test('a new approval keeps no choices of the previous one, and an unknown enterprise leads to its verification', async ({
  app,
}) => {
  await app.mockReply('contract.contractInfo', { data: { ...pendingContract, sign_type: '1' }, times: 2 })
  await app.mockReply('user.getUserOrganizeList', { data: [{ id: 7, org_name: '旧企业' }] })
  await app.mockReply('contract.contractReview', { code: 400, msg: '企业不存在' })
  await start(app, 'contractbox/contractdeta', idsOf(pendingContract))
  await app.tap('审核通过', '企业签订')
  await app.field('选择企业').click()
  await app.tap('旧企业', '确认', '商铺租赁合同')
  await app.answerDialog()
  await app.says('企业不存在，请前往企业认证。')
  await expect(app.top).toHaveAttribute('data-page', 'pages/user/enterprisecertif')
  await app.page.goBack()

  await app.mockReply('contract.contractInfo', { code: 500, msg: '服务繁忙' })
  await app.tap('审核通过', '个人签订', /住房租赁合同/)
  expect(await app.sentBy(() => app.answerDialog())).toEqual({
    sign_type: 1,
    contract_file: '',
    contract_template_id: 1,
  })
  await expect(app.top.getByText('服务繁忙')).toBeVisible()
  await expect(app.button('审核通过')).toBeDisabled()
})

test('saving a lease and its sub-forms without changes sends back the same values', async ({ app }) => {
  const lessee = {
    ...runningContract.lessee_info[0]!,
    certificate_type: '2',
    certificate_picture: [null, 'data:,back'],
  }
  const terms = {
    contract_type: '2',
    company_name: '清语茶舍',
    company_phone: '057188886666',
    bill_generate_day: 31,
    pay_method_f: '6',
    pay_method_y: '-1',
    room_rent: 1000,
    rent_calc_type: '1',
    room_deposit: '1800.00',
    electricity_charge_scheme_id: 99999,
    rent_inc_method: 2,
    increase_year: '1.5',
    overdue_fine: '0.05',
    remark: '月初看房',
    other_fee: [{ fee_name: '宽带费', fee_amount: '30' }],
    start_date: '2026-05-01',
    end_date: '2026-05-01',
  }
  await app.mockReply('contract.contractInfo', {
    data: { ...runningContract, ...terms, lessee_info: [lessee] },
  })
  await start(app, 'contractbox/editthecontract', { ...idsOf(runningContract), jinxinzhflg: 1 })
  await expect(app.field('账单生成日')).toHaveValue('31日')
  for (const label of ['公司信息', '住户信息', '租金', '滞纳金', '备注']) await inSubForm(app, label)
  const sent = await app.sentBy(app.button('提交'))
  expect(sent).toMatchObject({ ...terms, lessee_info: [{ ...lessee, certificate_type_xb: 1 }] })
  expect(Object.keys(sent)).toHaveLength(32)
})

test('a template added from a new lease begins with its terms, and one that fails to load fills in nothing', async ({
  app,
  page,
}) => {
  await start(app, 'contractbox/entercontract', { property_id, room_id: vacantRoom.id, luruFlg: 1 })
  await inSubForm(app, '租金', () => app.fill({ 请输入租金: '990' }))
  await inSubForm(app, '滞纳金', async () => {
    await app.top.getByRole('switch').click()
    await app.fill({ 请输入: '0.05' })
  })
  await inSubForm(app, '备注', () => app.fill({ 请输入备注: '月初看房' }))
  await app.field('账单模板').click()
  await app.tap('添加模板')
  await app.fill({ 请输入模板名称: '新模板' })
  const template = await app.sentBy(app.button('提交'))
  expect(template).toMatchObject({
    rent_calc_type: '1',
    bill_payment_day: 3,
    lock_auto_cutoff: 2,
    room_rent: '990',
    overdue_fine: '0.05',
    remark: '月初看房',
  })
  expect(Object.keys(template)).toHaveLength(20)

  await app.mockReply('contract.templateInfo', { code: 500, msg: '模板读取失败' })
  await pickTemplate(app, '新模板')
  await app.says('模板读取失败')
  await expect(app.field('账单模板')).toHaveValue('')
  await app.field('租金').click()
  await expect(app.field('请输入租金')).toHaveValue('990')
  await page.goBack()

  const noRent = { pay_method_f: 0, pay_method_y: 0, room_rent: '0.00', room_deposit: '0.00' }
  const noRise = { increase_year: 0, increase_rate: '0.00' }
  await app.mockReply('contract.templateInfo', {
    data: { ...template, ...noRent, ...noRise, overdue_fine: '0.00' },
  })
  await app.field('账单模板').click()
  await pickTemplate(app, '新模板')
  await expect(app.field('账单模板')).toHaveValue('新模板')
  for (const label of ['租金', '滞纳金']) await expect(app.field(label)).toHaveValue('')
  await expect(app.top.getByRole('radio', { name: '手动涨租' })).toBeChecked()
})

test('editing a template keeps price schemes that are missing from the lists', async ({ app }) => {
  const stored = first(world.billTemplates, { property_id, template_name: '商铺季付' })
  await app.mockReply('contract.templateInfo', { data: { ...stored, electricity_charge_scheme_id: 99999 } })
  await app.page.route(/deviceChargeScheme\/list.*device_type=2/, (route) =>
    route.fulfill({ json: { code: 500, msg: '方案维护中' } }),
  )
  await start(app, 'contractbox/editcontracttemplate', { property_id, template_id: stored.id })
  await expect(app.field('租金递增率')).toHaveValue('每2年递增5%')
  await inSubForm(app, '租金递增率', () => app.top.getByRole('switch').click())
  await app.field('水费方案').click()
  await expect(sheet(app)).toContainText('方案维护中')
  await app.tap('关闭')
  expect(await app.sentBy(app.button('提交'))).toMatchObject({
    electricity_charge_scheme_id: 99999,
    water_charge_scheme_id: stored.water_charge_scheme_id,
    increase_year: '',
    increase_rate: '',
  })
})

test("a tenant can't be saved before loading, and keeps all pictures and the role of main tenant", async ({
  app,
}) => {
  const lessee = runningContract.lessee_info[0]!
  const pictures = [...lessee.certificate_picture, '/api/files/idcard-front-2.svg']
  await app.mockReply('contract.lesseeDetail', { code: 500, msg: '住户读取失败' })
  await app.mockReply('contract.lesseeDetail', { data: { ...lessee, certificate_picture: pictures } })
  await start(app, 'contractbox/contractdeta', idsOf(runningContract))
  await app.top.getByRole('tab', { name: '住户' }).click()
  await app.tap(`编辑${lessee.username}`)
  await expect(app.top.getByText('住户读取失败')).toBeVisible()
  await expect(app.button('编辑')).toHaveCount(0)
  await app.tap('点击重试')
  await app.fill({ 请输入手机号码: '13900001111' })
  await app.tap('删除证件正面')
  expect(await app.sentBy(app.button('编辑'))).toMatchObject({
    is_owner: '1',
    certificate_picture: [
      '',
      expect.stringContaining('idcard-back'),
      expect.stringContaining('idcard-front-2'),
    ],
  })
  await expect(app.top).toContainText('手机号：13900001111')
})

test('the overview leads to the contracts of a state, and a deleted one leaves the list', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await start(app, 'contractbox/propertycontract', {})
  const count = propertyContracts.filter(({ status }) => status === '1').length
  await app.top
    .locator('.card', { hasText: '澄湖公寓' })
    .getByRole('button', { name: `${count} 待审核` })
    .click()
  await expect(app.title).toHaveText('澄湖公寓')
  await expect(app.top.locator('.filter-title').last()).toHaveText('待审核')
  const rows = app.top.locator('.record')
  await expect(rows).toHaveCount(count)
  await rows.first().click()
  await app.tap('删除合同')
  await app.stopClock()
  await app.answerDialog()
  await app.says('删除成功')
  await page.clock.runFor(500)
  const tab = app.top.getByRole('tab', { name: '住户' })
  await tab.click({ force: true })
  await expect(tab).toHaveAttribute('aria-selected', 'false')
  await page.clock.resume()
  await expect(app.title).toHaveText('澄湖公寓')
  await expect(rows).toHaveCount(count - 1)
})

test("a room's list of contracts is updated after an approval", async ({ app }) => {
  await start(app, 'contractbox/contractlist', {
    property_id,
    room_id: pendingContract.room_id,
    full_room_name: '测试房间',
  })
  await app.tap('待审核', '审核通过')
  await app.answerDialog()
  await expect(app.button('合同续租')).toBeVisible()
  await app.page.goBack()
  await expect(app.top.locator('.record').first()).toContainText('进行中')
})

test('a price scheme is added with the prices of both modes, found, changed and deleted', async ({ app }) => {
  await start(app, 'billscheme_he/electrme_he/index', { property_id })
  await app.tap('添加电费方案', '提交')
  await app.says('请输入电费方案名称')
  await app.fill({ 请输入电费方案名称: '夜间优惠', 请输入电费单价: '0.6' })
  await app.top.getByRole('radio', { name: '尖峰平谷' }).click()
  await app.fill({ '请输入电费单价(谷)': '0.3' })
  const added = await app.sentBy(app.button('提交'))
  expect(added).toMatchObject({
    property_id: String(property_id),
    device_type: '1',
    charge_method: '1',
    charge_config: { electricity_mode: '2', price: '0.6', price_g: '0.3' },
  })
  expect(Object.keys(added.charge_config)).toHaveLength(13)

  await app.fill({ 请输入关键字搜索: '夜间' })
  await app.tap('搜索')
  const cards = app.top.locator('.list .card')
  await expect(cards).toHaveText([/尖：0.00.*谷：0.3/])
  await app.tap('编辑')
  await expect(app.title).toHaveText('编辑电费方案')
  await app.top.getByRole('radio', { name: '普通' }).click()
  await app.tap('编辑')
  await expect(cards).toHaveText([/普通模式单价：0.6元/])
  await app.tap('删除')
  await app.answerDialog()
  await expect(app.top.getByText('暂无数据')).toBeVisible()
})

test("a property's default prices can have four bands, and its late fee can be switched off", async ({
  app,
}) => {
  await start(app, 'contractbox/editenergy', { property_id })
  await inSubForm(app, '电费单价', async () => {
    await app.top.getByRole('switch').click()
    await app.tap('保存')
    await app.says('请完善信息')
    for (const band of '尖峰平谷') await app.top.getByRole('textbox', { name: band }).fill('0.80')
  })
  await expect(app.field('电费单价')).toHaveValue(/^尖：0.8元\/度\n峰/)
  await inSubForm(app, '滞纳金', () => app.top.getByRole('switch').click())
  const sent = await app.sentBy(app.button('提交'))
  expect(sent).toMatchObject({
    electricity_mode: 2,
    electricity_price: '',
    electricity_price_g: '0.80',
    overdue_fine: '',
  })
  expect(Object.keys(sent)).toHaveLength(21)
})

test('after a reload a sub-form says that its form is closed, and leads to the home tab', async ({
  app,
  page,
}) => {
  await app.start('pages/contractbox/entercontract', '13800000001', 'owner')
  await app.tap('滞纳金')
  await page.reload()
  // Checked at the same time, since the message disappears with the page.
  await Promise.all([app.says('页面已失效，请返回重新填写'), app.tap('保存')])
  await expect(page.locator('[data-page="pages/index/index"][data-top]')).toBeVisible()
})
