import { monthOf, today } from '../stand-in/dates'
import { expect, test, type App } from './app'
import { payOutside } from './paying'

async function openOverdueBill(app: App) {
  await app.start('', '13800000004', 'tenant')
  await app.top.locator('.bill').filter({ hasText: '已逾期' }).click()
  return app.button('确认支付')
}

test('a resident pays an overdue bill by QR code', async ({ app, page }) => {
  await app.start('', '13800000004', 'tenant')
  const bills = app.top.locator('.bill')
  await expect(bills).toHaveCount(2)
  await bills.filter({ hasText: '已逾期' }).click()
  const confirm = app.button('确认支付')
  await confirm.click()

  await expect(app.title).toHaveText('账单支付')
  const amount = app.field('请输入支付金额')
  await amount.fill('0')
  await confirm.click()
  await app.says('请输入支付金额')
  await amount.fill('99999')
  await confirm.click()
  await app.says('请选择支付方式')
  await app.tap('支付宝')
  await confirm.click()
  await app.says('支付金额不能大于待缴金额')
  await app.tap('全部')

  const paid = app.button('已支付')
  const byLink = () => app.tap('在浏览器中支付')
  await confirm.click()
  await expect(page.getByLabel('二维码')).toBeVisible()
  await app.tap('去支付')
  await app.says(/^二维码保存成功/)
  await paid.click()
  await app.says('账单待支付')
  await payOutside(page, '支付失败', byLink)
  await paid.click()
  await app.says('账单支付失败,请再次支付!')
  await expect(paid).toBeHidden()

  await confirm.click()
  await payOutside(page, '支付', byLink)
  await paid.click()
  await app.says('账单支付成功,1s后跳转')
  await expect(app.title).toHaveText('账单详情')
  await expect(app.top.getByText('线上(支付宝)')).toBeVisible()
  await expect(confirm).toBeHidden()
  await page.goBack()
  await expect(bills).toHaveCount(1)
  await expect(bills).toContainText('支付中')
})

test('part of a bill is paid in the payment app', async ({ app, page }) => {
  await app.start('', '13800000004', 'tenant')
  await app.top.locator('.bill').filter({ hasText: '已逾期' }).click()
  const confirm = app.button('确认支付')
  await confirm.click()
  // Replaces the proposed amount.
  await app.field('请输入支付金额').tap()
  await page.keyboard.type('1000')
  await app.tap('微信')
  await payOutside(page, '支付', () => confirm.click())
  await expect(page.getByRole('heading', { name: '支付确认' })).toBeVisible()
  await expect(page.getByLabel('二维码')).toBeHidden()
  await app.tap('已支付')
  await expect(app.title).toHaveText('账单详情')
  await expect(app.top.getByText(/待缴：￥\d{3}\./)).toBeVisible()
  await confirm.click()
  await expect(app.field('请输入支付金额')).toHaveValue(/^\d{3}\./)
})

test('typing replaces the whole proposed amount, even if it changes after it was tapped', async ({
  app,
  page,
}) => {
  const confirm = await openOverdueBill(app)
  await expect(confirm).toBeEnabled()
  await app.mockReply('tenantlink.tenBillDetail', { data: { status: '1', amount: '123456.78' } })
  const release = await app.hold(/tenant\/property\/bill\/detail/)
  await confirm.click()
  const amount = app.field('请输入支付金额')
  await amount.tap()
  await release()
  await expect(amount).toHaveValue('123456.78')
  await page.keyboard.type('50')
  await expect(amount).toHaveValue('50')
  // A tap beside the field focuses it again, but what was typed stays.
  await app.top.getByText('立即支付：').tap()
  await page.keyboard.type('0')
  await expect(amount).toHaveValue('500')
})

test('an offline payment is declared and waits for the landlord', async ({ app }) => {
  await app.start('', '13800000003', 'tenant')
  await app.top.locator('.bill').filter({ hasText: '2栋' }).last().click()
  await app.tap('银行卡号')
  await app.says('已复制')
  const confirm = app.button('确认支付')
  await confirm.click()
  await expect(app.top.getByText('线下支付')).toBeVisible()
  await app.tap('现金')
  await app.mockReply('tenantlink.tenBillPay', { data: { pay_status: 0, msg: '已登记，稍后通知业主' } })
  await confirm.click()
  await app.says('已登记，稍后通知业主')
  await confirm.click()
  await app.answerDialog()
  await app.says('提交成功，请等待业主确认')
  await expect(app.title).toHaveText('账单详情')
  await expect(app.top.getByText('待确认：')).toBeVisible()
})

test('an offline payment is not declared for an amount that the resident has not seen', async ({
  app,
  page,
}) => {
  await app.start('', '13800000003', 'tenant')
  await app.top.locator('.bill').filter({ hasText: '2栋' }).last().click()
  await expect(app.button('确认支付'), "the bill's own page has loaded").toBeVisible()
  await Promise.all([page.waitForResponse(/bill\/detail/), app.tap('确认支付', '现金')])
  await app.mockReply('tenantlink.tenBillDetail', { data: { status: '1', pending_pay_amount: '9.00' } })
  const payments = app.requestsTo('billPay')
  await app.tap('确认支付')
  await app.says('账单金额已变化，请核对后再支付')
  await expect(app.top).toContainText('￥9.00')
  expect(payments).toEqual([])
})

test('bills are filtered by period and state', async ({ app }) => {
  await app.start('pages/tenantbox/billbox/billlist', '13800000004', 'tenant')
  const bills = app.top.locator('.bill')
  await app.top.getByText(/^\d+年-\d+月$/).click()
  await app.tap('全部年', '全部月')
  await expect(app.top.getByText('所有时间')).toBeVisible()
  await expect(bills).toHaveCount(6)
  await app.tap('全部状态', '待缴账单')
  await expect(bills).toHaveCount(2)
})

test('a prepaid meter is topped up, and its log and usage are shown', async ({ app, page }) => {
  await app.start('pages/tenantbox/yf_pres_he/index', '13800000004', 'tenant')
  const left = app.button(/剩余金额/)
  const before = Number.parseFloat((await left.textContent()) ?? '')
  const loadFee = await app.hold(/getRechargeConfig/)
  await app.tap('预存')

  const confirm = app.button('确认')
  await app.fill({ 请输入预存金额: '100' })
  await expect(confirm, 'nothing can be paid before the fee is known').toBeHidden()
  await loadFee()
  await expect(app.top.getByText('100.60元')).toBeVisible()
  await app.tap('微信')
  await confirm.click()
  await app.says('请阅读并同意《预存协议》')
  await app.top.getByRole('checkbox').click()
  await confirm.click()
  await payOutside(page, '支付', () => app.tap('在浏览器中支付'))
  await app.tap('已支付')
  await expect(app.title).toHaveText('水电管理')
  await expect(left).toContainText((before + 100).toFixed(2))

  await app.tap('日志明细')
  await expect(app.top.getByRole('article').first()).toContainText('100.00元')
  await page.goBack()
  const month = monthOf(today())
  const list = [
    { add_time: `${month}-01`, use_num: '1.5' },
    { add_time: `${month}-02`, use_num: '2.1' },
    { add_time: `${month}-02`, use_num: 4.25 },
    { add_time: '2020-01-01', use_num: '9' },
  ]
  await app.mockReply('userEquipnt.yfdeviceDayLog', { data: { list } })
  await app.tap('当前读数')
  await expect(app.title).toHaveText('用电量')
  await expect(app.top.getByText('本月用量 7.85度', { exact: true })).toBeVisible()
  await expect(app.top.locator('.day', { hasText: '4.25' })).toHaveCount(1)
  await expect(app.top.locator('.today')).toContainText('0.00')
})

test('inside WeChat a cancelled payment can be tried again', async ({ app, page }) => {
  const address = 'pages/tenantbox/billbox/appwechat?amount=12.00&payLogId=1'
  await app.start(address, '13800000004', 'tenant')
  await expect(app.top.getByText('当前环境不支持微信支付')).toBeVisible()

  await page.addInitScript(() => {
    let tries = 0
    const wx = {
      login: ({ success }: { success: (result: object) => void }) => success({ code: 'code' }),
      requestPayment: (payment: { success: () => void; fail: () => void }) =>
        tries++ ? payment.success() : payment.fail(),
    }
    Object.assign(window, { wx })
  })
  await page.route('**/pay/submitPay/1', (route) =>
    route.fulfill({ json: { code: 200, msg: '', data: { pay_info: { paySign: 'sign' } } } }),
  )
  await page.reload()
  const confirm = app.button('确认支付')
  await confirm.click()
  await app.says('支付失败，用户取消')
  await page.unroute('**/pay/submitPay/1')
  await confirm.click()
  await expect(app.button('支付完成，返回APP确认')).toBeVisible()
})

test('repeated taps create only one payment and one status check', async ({ app, page }) => {
  const [created, checked] = [app.requestsTo('/billPay/'), app.requestsTo('/checkStatus/')]
  await (await openOverdueBill(app)).click()
  await app.tap('微信')
  const confirm = (await app.button('确认支付').elementHandle())!
  await payOutside(page, '支付', () => confirm.click())
  await confirm.dispatchEvent('click')

  const release = await app.hold(/checkStatus/)
  const paid = app.button('已支付')
  await paid.dblclick()
  await app.tap('取消支付')
  expect(checked).toHaveLength(1)
  // The first check still hangs, but the next payment must find out at once that the bill is paid.
  await confirm.dispatchEvent('click')
  await app.says('之前的账单付款已到账，本次未扣款')
  await release()
  await expect(app.top.getByText('线上(微信)')).toBeVisible()
  expect(created).toHaveLength(1)
})

test('a double tap pays once, even if the refusal arrives while the finger is down', async ({
  app,
  page,
}) => {
  const created = app.requestsTo('/billPay/')
  await (await openOverdueBill(app)).click()
  await app.tap('微信')
  await app.mockReply('tenantlink.tenBillPay', { code: 400, msg: '操作频繁', times: 2 })
  const release = await app.hold(/billPay/)
  const confirm = app.button('确认支付')
  const mask = page.locator('.loading-mask')
  await app.tapTwice(
    confirm,
    () => expect(mask).toBeVisible(),
    async () => {
      await release()
      await expect(mask).toBeHidden()
    },
  )
  await confirm.click()
  await expect(mask).toBeHidden()
  expect(created).toHaveLength(2)
})

test('the app asks before paying a bill that may already have been paid', async ({ app, page }) => {
  const created = app.requestsTo('/billPay/')
  await (await openOverdueBill(app)).click()
  await app.tap('支付宝')
  const confirm = app.button('确认支付')
  for (let times = 0; times < 2; times++) {
    await confirm.click()
    await expect(page.getByText('在浏览器中支付')).toBeVisible()
    await page.goBack()
  }
  const amount = app.field('请输入支付金额')
  const due = await amount.inputValue()
  await amount.fill('10。5')
  await confirm.click()
  await app.says(/请勿重复支付/)
  await app.answerDialog('取消')

  await amount.fill(due)
  await confirm.click()
  await payOutside(page, '支付', () => app.tap('在浏览器中支付'))
  await page.goBack()
  await app.tap('微信')
  await confirm.click()
  await app.says(/之前的账单付款已到账/)
  await expect(app.top.getByText('线上(支付宝)')).toBeVisible()
  expect(created).toHaveLength(1)
})

test('a tap on "已支付" shows the result even if the first status check hangs', async ({ app, page }) => {
  await (await openOverdueBill(app)).click()
  await app.tap('支付宝', '确认支付')
  await payOutside(page, '支付', () => app.tap('在浏览器中支付'))
  await app.mockReply('tenantlink.checkPayStatus', { delay: 60_000 })
  await app.tap('已支付')
  await app.says(/^账单支付成功/)
})

test('a bill that was paid in the browser is up to date even without a status check', async ({
  app,
  page,
}) => {
  await page.clock.install()
  const confirm = await openOverdueBill(app)
  await confirm.click()
  await app.tap('微信')
  await app.mockReply('tenantlink.tenBillPay', { data: { pay_type: 'huifu', pay_info: null } })
  await confirm.click()
  await app.says(/^未能发起支付/)
  // Leaves the page before the payment popup opens.
  await app.stopClock()
  await payOutside(page, '支付', async () => {
    await confirm.click()
    await app.answerDialog()
  })
  await app.top.locator('.title-bar button').first().dispatchEvent('click')
  await page.clock.resume()
  await expect(app.top.getByText('线上(微信)')).toBeVisible()
})

test('the payment popup opens only after the agreement has been closed', async ({ app, page }) => {
  await page.clock.install()
  await app.start('pages/tenantbox/yf_pres_he/index', '13800000004', 'tenant')
  await app.tap('预存')
  await app.fill({ 请输入预存金额: '100' })
  await app.tap('微信')
  await app.top.getByRole('checkbox').click()
  const pay_info = { pay_log_id: 7, scheme_url: 'https://pay.example.com/7' }
  await page.context().route(pay_info.scheme_url, (route) => route.fulfill({ body: '' }))
  await app.mockReply('userEquipnt.deviceRecharge', { data: { pay_type: 'huifu', pay_info } })
  await app.stopClock()
  await app.tap('确认', '《预存协议》')
  await expect(app.title).not.toHaveText('设备充值')
  await page.clock.runFor(3000)
  await page.clock.resume()
  await page.goBack()
  await expect(page.getByRole('heading', { name: '支付确认' })).toBeVisible()
})

test("a paid bill can't be paid again while its reload is slow or refused", async ({ app, page }) => {
  const confirm = await openOverdueBill(app)
  await expect(confirm).toBeEnabled()
  // Without this wait, the payment page's own request could get the refusal that is meant for the reload.
  await Promise.all([page.waitForResponse(/bill\/detail/), confirm.click()])
  await app.tap('支付宝')
  await confirm.click()
  await payOutside(page, '支付', () => app.tap('在浏览器中支付'))
  await app.mockReply('tenantlink.tenBillDetail', { code: 500, msg: '系统繁忙' })
  const release = await app.hold(/bill\/detail/)
  await app.tap('已支付')
  await expect(app.title).toHaveText('账单详情')
  expect(await confirm.isDisabled()).toBe(true)
  await release()
  await expect(app.top).toContainText('系统繁忙')
  await expect(confirm).toBeDisabled()
  await app.tap('点击重试')
  await expect(app.top.getByText('线上(支付宝)')).toBeVisible()
})

test('a payment that has arrived is told even if the page already shows that nothing is left to pay', async ({
  app,
  page,
}) => {
  const confirm = await openOverdueBill(app)
  await expect(confirm).toBeEnabled()
  const release = await app.hold(/bill\/detail/)
  await confirm.click()
  await app.tap('支付宝')
  await confirm.click()
  await payOutside(page, '支付', () => app.tap('在浏览器中支付'))
  await release()
  await expect(app.top).toContainText('￥0.00')
  await app.tap('取消支付')
  await confirm.click()
  await app.says('之前的账单付款已到账，本次未扣款')
  await expect(app.top.getByText('线上(支付宝)')).toBeVisible()
})

test('nothing is left to pay of a bill that somebody else has paid meanwhile', async ({ app }) => {
  const confirm = await openOverdueBill(app)
  await expect(confirm).toBeEnabled()
  await app.mockReply('tenantlink.tenBillDetail', { data: { status: '3' }, times: 3 })
  await confirm.click()
  await expect(app.top).toContainText('￥0.00')
  await confirm.click()
  await app.says('该账单已无待缴金额，无需支付')
  await app.goBack('账单详情')
  await expect(confirm).toBeHidden()
})

test('repeated taps do not pay a bill that was settled and has been reopened', async ({ app }) => {
  const confirm = await openOverdueBill(app)
  await expect(confirm).toBeEnabled()
  await app.mockReply('tenantlink.tenBillDetail', { data: { status: '3' } })
  await confirm.click()
  await expect(app.top).toContainText('￥0.00')
  await app.tap('支付宝')
  const payments = app.requestsTo('billPay')
  await confirm.click()
  await app.says('账单金额已变化，请核对后再支付')
  await confirm.click()
  await app.says('请选择支付方式')
  expect(payments).toEqual([])
})

test('no payment is opened if the payment settings fail to load', async ({ app }) => {
  await app.mockReply('tenantlink.yzgetPaymentMethod', { code: 500, msg: '系统繁忙', times: 2 })
  const confirm = await openOverdueBill(app)
  await confirm.click()
  await app.says('系统繁忙')
  await expect(app.title).toHaveText('账单详情')
  await confirm.click()
  await expect(app.top.getByText('线上支付')).toBeVisible()
})

test('after a refusal the offline form opens only if the user agrees, and later online payment is found again', async ({
  app,
  page,
}) => {
  await app.mockReply('tenantlink.yzgetPaymentMethod', { code: 400, msg: '操作频繁', times: 2 })
  const confirm = await openOverdueBill(app)
  await confirm.click()
  await app.answerDialog()
  await expect(app.top.getByText('线下支付')).toBeVisible()
  await page.goBack()
  await confirm.click()
  await expect(app.top.getByText('线上支付')).toBeVisible()
})

test('a service fee is shown on the bill even without an electricity fee', async ({ app }) => {
  const bill = {
    id: 1,
    status: 3,
    amount: 12,
    electricity_fee: 0,
    electricity_service_fee: 12,
    electricMeterList: null,
  }
  await app.mockReply('tenantlink.tenBillDetail', { data: bill })
  await app.start('pages/tenantbox/billbox/billdeta?bill_id=1', '13800000004', 'tenant')
  await expect(app.top.locator('.van-collapse-item')).toHaveText(/电费\s*12\.00元/)
})

test('for an overdue bill without a due amount, both sides see the unpaid rest', async ({ app }) => {
  const bill = {
    id: 1,
    property_id: 1,
    status: 5,
    amount: '500.00',
    paid_amount: '200.00',
    pay_return_remark: '未到账',
  }
  await app.mockReply('tenantlink.tenBillList', { data: { list: [bill] } })
  await app.mockReply('tenantlink.tenBillDetail', { data: bill })
  await app.mockReply('tenantlink.yzgetPaymentMethod', { data: { is_online: 1 } })
  await app.start('', '13800000004', 'tenant')
  await app.tap('￥300.00')
  await expect(app.top.getByText('未到账')).toBeVisible()
  await app.tap('确认支付')
  await expect(app.field('请输入支付金额')).toHaveValue('300.00')

  await app.mockReply('bill.billInfo', { data: bill })
  await app.restart('pages/billbox/billdeta?bill_id=1', '13800000001', 'owner')
  await app.tap('确认收款')
  await app.fill({ 请输入收款金额: '300.01' })
  await app.tap('确认收款')
  await app.says('收款金额不能大于待支付金额')
})
