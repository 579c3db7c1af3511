import { randomUUID } from 'node:crypto'
import { expect, test } from 'vitest'
import type { Fields } from '../call'
import { addDays, today } from '../dates'
import { createWorld } from '../features'
import { connect } from '../testing'

async function overdueBill() {
  const request = connect('demo-token-1')
  const { list } = (await request('bill.billList', { type: 6, limit: 100 })).data
  const { id } = list.find((bill: Fields) => Number(bill.electricity_fee) && Number(bill.overdue_fine_fee))
  const read = async () => (await request('bill.billInfo', {}, id)).data
  return { request, id, read, bill: await read() }
}

test('an edited row keeps its meter, a row without an id is new, and the total is updated', async () => {
  const { request, id, read, bill } = await overdueBill()
  const [{ id: rowId, device_no }] = bill.electricMeterList
  const electricity_fee_list = [
    { id: rowId, use_num: 1, price: '1.005' },
    { id: '', use_num: '10', price: '1', service_price: '0.1', service_fee_name: '服务费' },
    { electricity_mode: 1, use_num: '', price: '' },
  ]
  await request('bill.editBill', { electricity_fee_list }, id)
  const edited = await read()
  expect(edited).toMatchObject({
    electricMeterList: [{ id: rowId, device_no }, { device_no: '' }],
    electricity_fee: '11.01',
    electricity_service_fee: '1.00',
    waterMeterList: bill.waterMeterList,
    overdue_fine_fee: bill.overdue_fine_fee,
  })
  expect(Number(edited.amount)).toBeCloseTo(bill.amount - bill.electricity_fee + 12.01)
})

test('a postponed bill keeps its late fee, and a void one can only be deleted', async () => {
  const { request, id, read, bill } = await overdueBill()
  await request('bill.billPostpone', { day: 28 }, id)
  expect(await read()).toMatchObject({ cutoff_date: addDays(bill.cutoff_date, 28), amount: bill.amount })
  expect((await request('bill.delBill', {}, id)).code).toBe(400)
  await request('bill.billInvalid', { invalid_remark: '重开' }, id)
  for (const key of ['editBill', 'billUrge', 'confirmReceive', 'billGetBillPayInfo', 'confirmReceipt'])
    expect((await request(`bill.${key}`, {}, id)).msg).toMatch(/^账单状态已变化/)
  expect((await request('bill.delBill', {}, id)).code).toBe(200)
})

test('a move-out gets the last charge of each kind, even if it was entered by hand', async () => {
  const { request, bill } = await overdueBill()
  const { contract_id, start_date, end_date } = bill
  const billed = async () => (await request('contract.getThrowALeaseBillInfo', {}, contract_id)).data.billInfo
  const { waterMeterList } = await billed()
  const electricity_fee_list = [{ end_num: '9000', use_num: '5', price: '1' }]
  await request('bill.addBill', {
    contract_id,
    start_date,
    end_date,
    cutoff_date: today(),
    electricity_fee_list,
  })
  expect(await billed()).toMatchObject({
    electricMeterList: [{ device_no: '', end_num: '9000' }],
    waterMeterList,
  })
})

test('a lease that ends without a final bill voids the open bills, and ends only once', async () => {
  const { request, read, bill } = await overdueBill()
  const end = () =>
    request('contract.contractThrowALeasejs', { is_settlement: '0', end_remark: '搬家' }, bill.contract_id)
  expect((await end()).code).toBe(200)
  expect(await read()).toMatchObject({ status: '4', pending_pay_amount: '0.00' })
  expect((await end()).code).toBe(400)
})

test('a refund can only be confirmed in full, and reduces the money received', async () => {
  const { request, bill } = await overdueBill()
  const { contract_id, property_id } = bill
  const figures = async () => (await request('property.detailedStatistics', {}, property_id)).data.bill
  const before = await figures()
  const period = { start_date: today(), end_date: today(), cutoff_date: today() }
  const bill_info = { ...period, other_derate_info: [{ fee_name: '退押金', fee_amount: '1500' }] }
  await request(
    'contract.contractThrowALeasejs',
    { is_settlement: '1', end_remark: '搬家', bill_info },
    contract_id,
  )

  const [last] = (await request('bill.billList', { contract_id })).data.list
  expect(last).toMatchObject({ amount: '-1500.00', pending_pay_amount: '-1500.00' })
  const confirm = (amount: string) => request('bill.confirmReceive', { amount, pay_method: '4' }, last.id)
  for (const amount of ['0', '-1499', '-1501']) expect((await confirm(amount)).code, amount).toBe(400)
  expect((await confirm('-1500.00')).code).toBe(200)

  const after = await figures()
  expect(after.pending_received_amount).toBe(before.pending_received_amount)
  expect(Number(after.actual_to_account)).toBeCloseTo(before.actual_to_account - 1500)
  const [refund] = (await request('bill.financialList', { financial_type: 'bill_confirm_receive' })).data.list
  expect(refund).toMatchObject({ amount: '-1500.00' })
})

test('what a bill is raised by after its payment was declared stays due', async () => {
  const session = randomUUID()
  const landlord = connect('demo-token-1', 'owner', session)
  const resident = connect('demo-token-3', 'tenant', session)
  const { id } = (await resident('tenantlink.tenBillList', { type: -1 })).data.list[0]
  const read = async () => (await landlord('bill.billInfo', {}, id)).data
  const confirm = (amount: string) => landlord('bill.confirmReceive', { amount, pay_method: '4' }, id)

  const { rent_fee, pending_pay_amount, received_amount } = await read()
  await resident('tenantlink.tenBillPay', { pay_type: 2, pay_method: '4' }, id)
  expect(await read()).toMatchObject({ status: '2', pending_pay_amount: '0.00' })
  await landlord('bill.editBill', { rent_fee: Number(rent_fee) + 30 }, id)
  expect(await read()).toMatchObject({ status: '2', pending_pay_amount: '30.00' })

  await confirm('0')
  const confirmed = await read()
  expect(confirmed).toMatchObject({ status: expect.stringMatching(/1|5/), pending_pay_amount: '30.00' })
  expect(confirmed.received_amount - received_amount).toBeCloseTo(Number(pending_pay_amount))
  await confirm('30')
  expect(await read()).toMatchObject({ status: '3', pending_pay_amount: '0.00' })
})

test('a meter is billed at the prices of its lease', async () => {
  const { contracts, bills } = createWorld()
  const lease = contracts.find(
    ({ status, electricity_charge_scheme_id }) => status === '2' && electricity_charge_scheme_id,
  )!
  const bill = bills.findLast(({ contract_id }) => contract_id === lease.id)!
  expect(bill.electricity_fee_list).toMatchObject([{ electricity_mode: 2, price_j: '1.20', price_g: '0.32' }])
  expect(bill.water_fee_list).toMatchObject([{ price: '3.50' }])

  const request = connect('demo-token-1')
  const { contractInfo, billInfo, roomDevice } = (
    await request('contract.getThrowALeaseBillInfo', {}, lease.id)
  ).data
  expect(contractInfo).toMatchObject({ electricity_price_j: '1.20', water_price: '3.50' })
  const [charged, meter] = [billInfo.electricMeterList[0], roomDevice[1][0]]
  expect(Number(charged.end_num_j)).toBeGreaterThan(Number(meter.start_read_j))
  expect(Number(charged.end_num_j)).toBeLessThan(Number(meter.read_num_j))
})
