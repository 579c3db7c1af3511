import { expect, test, vi } from 'vitest'
import { connect } from '../testing'
import { IDENTITY_REVIEW_DURATION } from './users'
import { accounts, password } from './accounts'

test.each(accounts)('$mobile logs in: $description', async ({ mobile, name }) => {
  const { code, data } = await connect()('login.passwordLogin', {
    account: mobile,
    password,
    verify_code: '1234',
  })
  expect({ code, name: data.userInfo.username }).toEqual({ code: 200, name })
  expect((await connect(data.token)('user.getUserInfo')).data).toEqual(data.userInfo)
})

test('a captcha is valid for one answer, and only in its own session', async () => {
  const request = connect()
  const picture = decodeURIComponent((await request('login.imgCode')).data)
  const verify_code = [...picture.matchAll(/>(\d)</g)].map(([, digit]) => digit).join('')
  const login = { account: '13800000001', password, verify_code }
  expect((await connect()('login.passwordLogin', login)).msg).toBe('图形验证码错误')
  expect((await request('login.passwordLogin', { ...login, password: 'wrong' })).msg).toBe('账号或密码错误')
  expect((await request('login.passwordLogin', login)).msg).toBe('图形验证码错误')
})

test('an SMS code creates an account for a new number, and a logout ends its token', async () => {
  const sms = vi.spyOn(console, 'info').mockReturnValue()
  const session = 'new-number'
  const request = connect('', 'owner', session)
  const mobile = '13700000000'
  await request('login.msgCode', { mobile, type: '1', verify_code: '1234' })
  const sms_code = sms.mock.lastCall?.[0].match(/\d{6}$/)?.[0]
  sms.mockRestore()

  expect((await request('login.smsLogin', { mobile, sms_code: '000000' })).msg).toBe('短信验证码错误')
  const { data } = await request('login.smsLogin', { mobile, sms_code })
  expect(data.userInfo).toMatchObject({ mobile, personal_auth: 0, is_set_password: false })

  const user = connect(data.token, 'owner', session)
  await user('login.dllogout')
  expect((await user('user.getUserInfo')).code).toBe(1001)
})

test.each([
  ['330100199001010002', 2],
  ['330100199001010001', 1],
  ['330100199001010003', 3],
])('the identity card number %s leads to status %i', async (idcard_number, expected) => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const request = connect('demo-token-5')
  const status = async () => (await request('user.getUserInfo')).data.personal_auth
  const photos = { idcard_front_photo: 'front', idcard_back_photo: 'back' }
  await request('user.personalAuthentication', { username: '刘晓禾', idcard_number, ...photos })
  expect(await status()).toBe(0)
  await request('user.personalAuthVerifyCode', { sms_code: '123456' })
  expect(await status()).toBe(1)
  vi.advanceTimersByTime(IDENTITY_REVIEW_DURATION)
  expect(await status()).toBe(expected)
  vi.useRealTimers()
})
