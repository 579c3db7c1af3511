/*
 * Drives the lease requests through a logged-in landlord and compares their messages and results.
 * One test walks a paper lease through its statuses, the other follows an electronic lease past
 * its signing delay. Both begin with a fresh lease on a vacant room.
 */
import { randomUUID } from 'node:crypto'
import { afterEach, expect, test, vi } from 'vitest'
import { password } from '../account/accounts'
import { connect } from '../testing'

// Keeps a faked `setTimeout` from reaching the next test, even after a failure.
afterEach(() => vi.useRealTimers())

/** Logs in as a landlord and adds a lease for a vacant room. */
async function newLease(sign_type: number, mobile = '13912345678') {
  const session = randomUUID()
  const login = { account: '13800000001', password, verify_code: '1234' }
  const { token } = (await connect('', 'owner', session)('login.passwordLogin', login)).data
  // The first connection has no token and serves only the login. This one carries the token within
  // the same session.
  const request = connect(token, 'owner', session)
  const [property] = (await request('property.propertyList')).data.list
  const [room] = (await request('room.getRoomList', { property_id: property.id, status: 1 })).data.list
  const terms = {
    room_id: room.id,
    sign_type,
    room_rent: '1000',
    start_date: '2030-01-01',
    end_date: '2030-12-31',
    lessee_info: [{ username: '何雨桐', mobile }],
  }
  const { id } = (await request('contract.addContract', terms)).data
  // The terms are returned as well, so that a test can send the same room again.
  return { request, terms, id }
}

test('a lease allows only the steps that fit its status', async () => {
  const { request, terms, id } = await newLease(2)
  // The order matters, since each step meets the state left by those before. The first review
  // takes the lease from status 1 to 2, which is why the second is refused and renewal becomes
  // possible. The renewal to 2030-12-31 fails because it equals the current end.
  const steps: [key: string, data: object, msg: string][] = [
    ['addContract', terms, '该房间已有合同'],
    ['contractRenewal', { end_date: '2031-12-31' }, '只有进行中的合同可以续租'],
    ['contractReview', {}, '审核成功'],
    ['contractReview', {}, '合同状态已变化，请刷新后重试'],
    ['contractDelete', {}, '进行中或待签署的合同不能删除'],
    ['editContract', { ...terms, end_date: '2031-01-31' }, '进行中的合同不能修改租期'],
    ['contractRenewal', { end_date: '2030-12-31' }, '续租日期必须晚于合同结束日期'],
    ['contractRenewal', { end_date: '2031-12-31' }, '续租成功'],
  ]
  // The key is passed as the message of `expect`, so a failure names its step.
  for (const [key, data, msg] of steps)
    expect((await request(`contract.${key}`, data, id)).msg, key).toBe(msg)
})

test.each([
  ['13912345678', { status: '2', end_remark: '', pdf_url: expect.stringContaining('.pdf') }, 1],
  // A main tenant whose mobile number ends in 9999 declines.
  ['13912349999', { status: '1', end_remark: '住户拒绝签署', pdf_url: '' }, 0],
])('an electronic lease waits until the tenant %s has signed or declined', async (mobile, outcome, bills) => {
  const { request, id } = await newLease(1, mobile)
  // Must precede the review, which sets the signing timer. Only `setTimeout` is faked, so the
  // clock stays real.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  await request('contract.contractReview', { sign_type: 1, contract_template_id: 1 }, id)
  expect((await request('contract.contractInfo', {}, id)).data.status).toBe('4')
  vi.runAllTimers()
  expect((await request('contract.contractInfo', {}, id)).data).toMatchObject(outcome)
  // A signed lease has one bill, a declined one none.
  expect((await request('bill.billList', { contract_id: id })).data.count).toBe(bills)
})
