import { expect, test } from 'vitest'
import type { Fields } from '../call'
import { addDays, addMonths, today } from '../dates'
import { connect } from '../testing'

const landlord = () => connect('demo-token-1')
type SendRequest = ReturnType<typeof connect>

const figures = async (request: SendRequest) => (await request('property.statisticsHome')).data
const first = async (request: SendRequest, list: string, query: object = {}) =>
  (await request(list, query)).data.list[0]

test('a room with a new lease is no longer vacant', async () => {
  const request = landlord()
  const room = await first(request, 'room.getRoomList', { status: 1 })
  const before = await figures(request)
  const lease = { room_id: room.id, lessee_info: [{ username: '何雨桐', mobile: '13800000005' }] }
  const term = { start_date: today(), end_date: addMonths(today(), 12) }
  expect(
    (await request('contract.addContract', { ...lease, start_date: today(), end_date: addDays(today(), -1) }))
      .msg,
  ).toBe('请选择正确的租期')
  expect((await request('contract.addContract', { ...lease, ...term })).code).toBe(200)

  const rentedRoom = (await request('room.getRoomInfo', {}, room.id)).data
  expect(rentedRoom).toMatchObject({
    status: 2,
    contract_info: { status: '1', mainRentLesseeInfo: { username: '何雨桐' } },
  })
  expect(await figures(request)).toMatchObject({
    room_vacancy_num: before.room_vacancy_num - 1,
    room_rent_num: before.room_rent_num + 1,
    contract: { pending: before.contract.pending + 1 },
  })
  expect((await request('contract.addContract', { ...lease, ...term })).msg).toBe('该房间已有合同')
  expect((await request('room.roomdelRoom', {}, room.id)).msg).toContain('不能删除')
})

test('collected money moves from pending to received', async () => {
  const request = landlord()
  const bill = await first(request, 'bill.billList', { type: 6 })
  const money = async () => (await request('property.detailedStatistics', {}, bill.property_id)).data.bill
  const before = await money()
  const collect = (amount: number) => request('bill.confirmReceive', { amount, pay_method: '4' }, bill.id)
  expect((await collect(Number(bill.pending_pay_amount) + 0.01)).msg).toBe('收款金额不能大于待支付金额')
  await collect(100)
  expect((await request('bill.billInfo', {}, bill.id)).data.status).toBe('5')
  await collect(Number(bill.pending_pay_amount) - 100)
  expect((await request('bill.billInfo', {}, bill.id)).data).toMatchObject({
    status: '3',
    pending_pay_amount: '0.00',
  })

  const after = await money()
  expect(after.total_amount).toBe(before.total_amount)
  expect(Number(after.actual_to_account)).toBeCloseTo(
    Number(before.actual_to_account) + Number(bill.pending_pay_amount),
  )
  expect(Number(after.actual_to_account) + Number(after.pending_received_amount)).toBeCloseTo(
    Number(after.total_amount),
  )
})

test('users see only their own records', async () => {
  const otherProperty = await first(connect('demo-token-8'), 'property.propertyList')
  const request = landlord()
  for (const endpoint of [
    'property.propertyInfo',
    'property.delProperty',
    'room.regionRoomData',
    'room.roomTemplateList',
  ]) {
    expect(await request(endpoint, {}, otherProperty.id), endpoint).toMatchObject({
      code: 400,
      msg: '物业不存在',
    })
  }
  expect((await request('room.getRoomList', { property_id: otherProperty.id })).data.count).toBe(0)
  expect((await connect('demo-token-10')('property.propertyList')).data.count).toBe(0)
  expect((await connect()('property.propertyList')).code).toBe(1001)

  const resident = connect('demo-token-3', 'tenant')
  const homes = (await resident('tenantlink.tenDataStatistics')).data
  const names = homes.map((home: Fields) => home.full_room_name)
  expect(names).toHaveLength(2)
  const bills = (await resident('tenantlink.tenBillList', { limit: 100 })).data.list
  expect(new Set(bills.map((bill: Fields) => bill.full_room_name))).toEqual(new Set(names))
})

test('the seeded records include some for every filter', async () => {
  const request = landlord()
  for (const status of [1, 2, 3, 4, 5, -1]) {
    expect(await first(request, 'contract.contractList', { status }), `contracts ${status}`).toMatchObject({
      status: expect.any(String),
    })
  }
  for (const type of [1, 2, 3, 4, 5, 6, 7, 8, 9]) {
    expect(await first(request, 'bill.billList', { type }), `bills ${type}`).toMatchObject({
      status: expect.any(String),
    })
  }
})
