import { expect, test } from 'vitest'
import { connect } from '../testing'

test('an account with an open lease cannot be closed', async () => {
  for (const token of ['demo-token-1', 'demo-token-4']) {
    expect((await connect(token)('login.cancellation')).msg).toContain('未结束的合同')
  }
  const request = connect('demo-token-10')
  expect((await request('login.cancellation')).code).toBe(200)
  expect((await request('user.getUserInfo')).code).toBe(1001)
})

test('a new mobile number must be unused, and the user keeps the rented rooms', async () => {
  const request = connect('demo-token-3', 'tenant')
  const changeMobile = (mobile: string) => request('user.modifyMobile', { mobile, sms_code: '123456' })
  expect((await changeMobile('13800000001')).msg).toBe('该手机号已被其他账号使用')
  expect((await changeMobile('13700000000')).code).toBe(200)
  expect((await request('tenantlink.tenDataStatistics')).data).toHaveLength(2)
})
