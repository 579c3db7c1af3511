import { expect, test, type App } from './app'
import { first, seededWorld } from './visit'

const LANDLORD = '13800000001'
const world = seededWorld()

const sheet = (app: App) => app.top.locator('.van-popup:visible:not([class*=leave])')
const expectPage = (app: App, page: string) =>
  expect(app.top).toHaveAttribute('data-page', new RegExp(`${page}$`))

async function next(app: App, page: string) {
  await app.tap('下一步')
  await expectPage(app, page)
}
async function goBack(app: App, page: string) {
  await app.goBack()
  await expectPage(app, page)
}
async function goTo(app: App, address: string) {
  await app.page.goto(`/#/${address}`)
  await app.page.reload()
}
/** Reloads the page until it shows the result of a review. */
const afterReview = (app: App, text: string) =>
  expect(async () => {
    await app.page.reload()
    await expect(app.top.getByText(text)).toBeVisible({ timeout: 4000 })
  }).toPass()

test('a payee account is applied for, refused, changed, approved and then used to collect money', async ({
  app,
  page,
}) => {
  test.slow()
  await app.start('pages/user/huifu_he/huifu_index', LANDLORD, 'owner')
  await app.tap('申请开户')
  await app.fill({
    账户备注: '车棚收款',
    企业名称: '云栖充电服务部',
    经营简称: '云栖充电',
    营业执照编号: '91330100MA00000006',
    详细地址: '云栖路1号',
    法人姓名: '王承',
    法人证件号码: '330100199001010002',
    联系人姓名: '陈思雨',
    联系人手机号: '13800000002',
  })
  await app.pick('执照有效期起始日期')
  await app.pick('执照有效期结束日期')
  await app.pick('执照有效期类型', '长期有效')
  await app.pick('企业注册地址', '上海市')
  await expect(app.field('企业注册地址')).toHaveValue('上海市上海市黄浦区')
  await app.pick('法人证件有效期开始日期')
  await app.tap('下一步')
  await app.says('请完善信息')
  await app.pick('法人证件有效期截止日期')
  await next(app, 'set_2')

  await expect(app.field('卡类型')).toHaveValue('对公')
  await app.field('银行支行').click()
  await app.says('请先选择开户银行')
  await app.fill({ 银行卡号: '6200 0000 0000 0000 013', 手机号: LANDLORD })
  await app.pick('开户行所在地')
  await app.field('开户银行').click()
  await app.top.getByRole('radio', { name: '澄湖银行' }).click()
  await app.field('银行支行').click()
  await app.fill({ 输入银行名称键词: '西湖' })
  await page.keyboard.press('Enter')
  await app.top.getByRole('radio', { name: '西湖区支行' }).click()
  await expectPage(app, 'set_2')
  await next(app, 'set_3')
  const release = await app.hold(/uploadImageFile/)
  await app.upload(app.button('营业执照'))
  await expect(app.button('营业执照')).toBeDisabled()
  await app.tap('返回')
  await app.says('照片还在上传')
  await app.answerDialog('取消')
  await release()
  await expect(app.button('营业执照').locator('img')).toBeVisible()

  // Changes the certificate of the bank card, then the name in the first step. The card must take over the name, but
  // keep its own certificate.
  await goBack(app, 'set_2')
  await app.fill({ 证件号: '330100199001010010' })
  await goBack(app, 'set_1')
  await app.fill({ 法人姓名: '王承安' })
  await app.pick('法人证件类型', '护照')
  await app.pick('法人证件有效期类型', '长期有效')
  await next(app, 'set_2')
  await expect(app.field('开户银行')).toHaveValue('澄湖银行')
  await next(app, 'set_3')
  expect(await page.evaluate(() => JSON.stringify([localStorage, history.state, location.href]))).not.toMatch(
    /6200000|3301001990/,
  )
  const application = await app.sentBy(app.button('立即申请'), 'user/apply')
  const date = expect.stringMatching(/^\d{8}$/)
  expect(application).toEqual({
    customer_type: '2',
    remark: '车棚收款',
    name: '',
    cert_type: '00',
    cert_no: '',
    cert_validity_type: '0',
    cert_begin_date: '',
    cert_end_date: '',
    mobile_no: '',
    reg_name: '云栖充电服务部',
    short_name: '云栖充电',
    license_code: '91330100MA00000006',
    license_validity_type: '1',
    license_begin_date: date,
    license_end_date: '',
    reg_prov_id: '120000',
    reg_area_id: '120100',
    reg_district_id: '120101',
    reg_detail: '云栖路1号',
    legal_name: '王承安',
    legal_cert_type: '01',
    legal_cert_no: '330100199001010002',
    legal_cert_validity_type: '1',
    legal_cert_begin_date: date,
    legal_cert_end_date: '',
    contact_name: '陈思雨',
    contact_mobile: '13800000002',
    card: {
      card_type: '0',
      card_name: '王承安',
      card_no: '6200000000000000013',
      prov_id: '110000',
      area_id: '110100',
      bank_code: '01040000',
      branch_code: expect.stringMatching(/^104\d+$/),
      branch_name: '澄湖银行杭州市西湖区支行',
      cert_type: '00',
      cert_no: '330100199001010010',
      cert_validity_type: '0',
      cert_begin_date: date,
      cert_end_date: date,
      mp: LANDLORD,
    },
    file_list: { F07: expect.stringContaining('.png'), F09: '', F13: '', F14: '', F28: '', F29: '' },
  })
  const card = app.top.locator('.card', { hasText: '云栖充电服务部' })
  await expect(card).toContainText('待审核')
  await afterReview(app, '银行卡号与卡户名不一致')

  await card.getByRole('button', { name: '编辑' }).click()
  await expect(app.field('企业名称')).toBeEditable()
  await next(app, 'set_2')
  await app.fill({ 银行卡号: '6200000000000000012' })
  await app.pick('证件时效', '长期有效')
  await app.field('开户银行').click()
  await app.top.getByRole('radio', { name: '柳岸银行' }).click()
  await expect(app.field('银行支行')).toHaveValue('')
  await next(app, 'set_3')
  expect(await app.sentBy(app.button('立即编辑'), 'user/update')).toEqual({
    ...application,
    card: {
      ...application.card,
      card_no: '6200000000000000012',
      bank_code: '01070000',
      branch_code: '',
      branch_name: '',
      cert_validity_type: '1',
      cert_end_date: '',
    },
  })
  await expectPage(app, 'huifu_index')
  await afterReview(app, '车棚收款状态：审核成功')

  for (const [address, row, confirm] of [
    [`pages/realbox/collection_set?property_id=${world.properties[0]!.id}`, '账户选择', '修改'],
    [`pages/charstat_he/shk_pz?pilesId=${first(world.stations).id}`, '收款账户', '确认'],
  ] as const) {
    await goTo(app, address)
    await app.field(row).click()
    await app.tap('备用账户')
    await app.says('此账户审核未通过')
    await app.tap('云栖充电服务部', '确定', '我已阅读并同意')
    await app.button(confirm).click()
    await app.says('设置成功')
    await goTo(app, address)
    await expect(app.field(row)).toHaveValue('云栖充电服务部')
  }
})

test('each step of an edit needs the stored account, and offers a retry if it fails to load', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await app.start('pages/user/huifu_he/huifu_index', LANDLORD, 'owner')
  const retry = async (button: string) => {
    await expect(app.top.getByText('系统繁忙')).toBeVisible()
    await expect(app.button(button)).toBeHidden()
    await app.tap('点击重试')
    await expect(app.button(button)).toBeVisible()
  }
  const refuseOnce = () => app.mockReply('huifu.huifudetail', { code: 500, msg: '系统繁忙' })

  await refuseOnce()
  await app.top.locator('.card', { hasText: '个人收款' }).getByRole('button', { name: '编辑' }).click()
  await retry('下一步')
  await expect(app.field('用户姓名')).toHaveValue('王承安')
  await refuseOnce()
  await next(app, 'set_2')
  await retry('下一步')
  await expect(app.field('卡类型')).toHaveValue('对私')
  await refuseOnce()
  await next(app, 'set_3')
  await retry('立即编辑')
  await app.stopClock()
  expect(await app.sentBy(app.button('立即编辑'), 'user/update')).toMatchObject({
    customer_type: '1',
    file_list: { F28: expect.stringContaining('idcard-front') },
  })
  await app.says('修改已提交')
  // "Back" must skip the earlier steps, from which the application could be sent again.
  await app.tap('返回')
  await page.clock.resume()
  await expectPage(app, 'huifu_index')
})

test('the identity of an open account is fixed, refused lists offer a retry, and leaving asks first', async ({
  app,
}) => {
  await app.start('pages/user/huifu_he/huifu_index', LANDLORD, 'owner')
  await app.mockReply('huifu.huifugetCertType', { code: 500 })
  await app.mockReply('huifu.huifugetRegionList', { code: 500, msg: '系统繁忙', times: 9 })
  await app.top.locator('.card', { hasText: '租金收款' }).getByRole('button', { name: '编辑' }).click()
  await expect(app.field('企业名称')).toBeDisabled()
  await expect(app.field('营业执照编号')).toBeDisabled()

  await expect(app.field('法人证件类型')).toHaveAttribute('placeholder', '加载失败，点击重试')
  await app.field('法人证件类型').click()
  await expect(app.field('法人证件类型')).toHaveValue('身份证')
  await app.fill({ 账户备注: '改过' })
  await app.field('企业注册地址').click()
  await expect(sheet(app)).toContainText('系统繁忙')
  await app.page.goBack()
  await expect(sheet(app)).toBeHidden()

  await app.tap('返回')
  await app.says('已填写的内容尚未提交')
  await app.answerDialog('离开')
  await app.top.locator('.card', { hasText: '备用账户' }).getByRole('button', { name: '删除' }).click()
  await app.answerDialog()
  await app.says('删除成功')
  await expect(app.top.getByText('备用账户')).toBeHidden()
})

test('the verification of an enterprise is refused, sent again and passed', async ({ app }) => {
  test.slow()
  await app.start('pages/user/enterprisecertif', '13800000010', 'owner')
  await app.fill({
    企业名称: '云栖公寓',
    信用代码: '91330100MA00000013',
    法人姓名: '郑可欣',
    法人身份证: '330100199001010002',
  })
  await app.tap('确认')
  await app.says('请输入法人手机号')
  await app.fill({ 法人手机号: '13800000010' })
  await app.tap('确认')
  await expect(app.button('提交中')).toBeVisible()
  await expect(app.field('法人手机号')).toBeHidden()
  await afterReview(app, '失败原因：企业名称与信用代码不一致')

  await app.tap('重新认证')
  await app.fill({ 信用代码: '91330100MA00000012' })
  expect(await app.sentBy(app.button('确认'), 'organization/auth')).toMatchObject({
    org_legal_mobile: '13800000010',
    status: 3,
  })
  await expect(app.button('提交中')).toBeVisible()
  await afterReview(app, '认证成功')
  await expect(app.button('重新认证')).toBeHidden()
  await expect.poll(() => app.stored('app_user_info')).toMatchObject({ organize_auth: 2 })
})

test('the rights of a staff member are granted, extended and withdrawn', async ({ app, page }) => {
  const property_id = world.properties[0]!.id
  const box = (name: string) => app.top.getByRole('checkbox', { name }).filter({ visible: true })
  await app.start('pages/user/jurisdictionhe/staffallocation', LANDLORD, 'owner')
  await app.tap('添加授权')
  await app.fill({ 授权手机: '13800000010' })
  await app.tap('提交')
  await app.says('请选择授权项目')
  await app.tap('澄湖公寓', '账单管理')
  await box('确认收款').click()
  expect(await app.sentBy(app.button('提交'), 'assignPermissions')).toEqual({
    mobile: '13800000010',
    rules: [{ property_id, rule_id: [33] }],
  })

  await expect(app.top.getByText('13800000010')).toBeVisible()
  for (const [code, question] of [
    [200, /^该手机号已有授权/],
    // Without the list of staff, the form can't tell whether somebody has permissions.
    [500, /^如果该手机号已有授权/],
  ] as const) {
    if (code !== 200) await app.mockReply('jurisdictiongl.getAssignStaffList', { code })
    const staffLoaded = page.waitForResponse(/getAssignStaffList/)
    await app.tap('添加授权')
    await staffLoaded
    await app.fill({ 授权手机: '13800000010' })
    await box('柳岸青年公寓').click()
    await app.tap('提交')
    await app.says(question)
    await app.answerDialog('取消')
    await app.goBack('权限管理')
  }

  const member = app.top.locator('.card', { hasText: '郑可欣' })
  await member.getByRole('button', { name: '编辑权限' }).click()
  await expect(app.field('授权手机')).not.toBeEditable()
  await app.tap('澄湖公寓')
  await box('报修管理').click()
  expect((await app.sentBy(app.button('提交'), 'assignPermissions')).rules).toEqual([
    { property_id, rule_id: [33, 51] },
  ])

  await member.getByRole('button', { name: '取消授权' }).click()
  await app.says('您确定要取消对13800000010的授权吗？')
  await app.answerDialog()
  await expect(member).toBeHidden()
  await page.reload()
  await expect(app.top.locator('.card')).toHaveText([/陈思雨/])
})
