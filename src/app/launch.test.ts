import { beforeEach, expect, test, vi } from 'vitest'
import { enterApp } from '@/features/account/login'
import { openPage, relaunch, type RouteName } from '@/framework'
import { messages } from '@/framework/messages'
import { setupPages, systemBack, topPage } from '@/framework/stack'
import { setupStorage } from '@/framework/storage'
import { setupTabs, tabItems } from '@/framework/tabs'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import type { IdentityRecord, UserInfo } from '@/services/user'
import { followLink, HOME, launch } from './launch'
import { pages } from './pages'

type Side = IdentityRecord['identityName'] | undefined
/** `personal_auth` of the user record; none without a record. */
type VerificationState = number | string | undefined

const login = 'pages/login/login'
const choice = 'pages/tenantbox/tenantnav'
const TOKEN = '0123456789'
const quit = vi.fn()
const getUserInfo = vi.spyOn($https, 'tryGet')

const userWith = (personal_auth: VerificationState) =>
  personal_auth === undefined ? undefined : ({ personal_auth } as UserInfo)
const outcome = () => [topPage.value?.route, session.identity]

beforeEach(() => {
  localStorage.clear()
  quit.mockClear()
  getUserInfo.mockResolvedValue({ code: 500, msg: '', data: undefined })
  setupStorage(localStorage)
  setupPages({ pages, defaults: {}, home: HOME, quit })
  const tab = (route: RouteName) => ({ route, text: '物业', icon: {}, selectedIcon: {} })
  setupTabs([tab(HOME), tab('pages/index/real')])
})

test.each<[string, VerificationState, Side, RouteName, Side]>([
  ['', undefined, undefined, login, undefined],
  ['', undefined, 'owner', login, 'owner'],
  [TOKEN.slice(1), 2, 'owner', login, 'owner'],
  [TOKEN, undefined, 'owner', HOME, 'tenant'],
  [TOKEN, 0, 'owner', HOME, 'tenant'],
  [TOKEN, 1, undefined, HOME, 'tenant'],
  [TOKEN, '3', 'tenant', HOME, 'tenant'],
  [TOKEN, 2, 'owner', HOME, 'owner'],
  [TOKEN, '2', 'tenant', HOME, 'tenant'],
  [TOKEN, 2, undefined, choice, undefined],
])('start with token "%s", verdict %s, identity %s: %s as %s', (token, verdict, identity, route, after) => {
  session.start(token, userWith(verdict))
  if (identity) session.identity = identity
  launch()
  expect(outcome()).toEqual([route, after])
})

test.each<[Side, RouteName]>([
  ['owner', HOME],
  [undefined, choice],
])('if the verification has passed meanwhile, identity %s starts at %s', async (identity, route) => {
  getUserInfo.mockResolvedValue({ code: 200, msg: '', data: userWith('2') })
  session.start(TOKEN, userWith(1))
  session.identity = identity
  launch()
  expect(outcome()).toEqual([HOME, 'tenant'])
  await vi.waitFor(() => expect(outcome()).toEqual([route, identity]))
})

test.each<[VerificationState, Side, RouteName, Side]>([
  [2, 'owner', HOME, 'owner'],
  ['2', 'tenant', HOME, 'tenant'],
  [2, undefined, choice, 'owner'],
  [0, undefined, HOME, 'tenant'],
  ['3', 'owner', HOME, 'tenant'],
  [undefined, 'owner', HOME, 'tenant'],
])('login with verdict %s, identity %s: %s as %s', (verdict, identity, route, after) => {
  if (identity) session.identity = identity
  launch()
  enterApp({ token: TOKEN, userInfo: userWith(verdict) })
  expect([...outcome(), session.token]).toEqual([route, after, TOKEN])
})

test('after a login the second tab shows the text for the chosen identity at once', () => {
  enterApp({ token: TOKEN, userInfo: userWith(0) })
  expect(tabItems[1]?.text).toBe('门锁')
})

test.each([
  ['', login],
  [TOKEN, choice],
])('with token "%s" a system back at %s leaves the app', (token, route) => {
  session.start(token, userWith(2))
  launch()
  systemBack()
  expect([topPage.value?.route, quit.mock.calls.length]).toEqual([route, 1])
})

test('a deep link is shown in a question and opened only after a confirmation', async () => {
  session.start(TOKEN, userWith(0))
  launch()
  const links = ['https://a.cn/?code=7&n=.8', 'https://a.cn/?code=8', '请点确定']
  links.forEach((q) => followLink(`domolia://pages/index/trafe_tation?q=${encodeURIComponent(q)}`))
  const settled = () => new Promise((done) => setTimeout(done))
  for (const [index, confirmed] of [false, true].entries()) {
    await settled()
    expect(messages.question.value?.text).toContain(`打开设备：${links[index]}，`)
    messages.question.value!.answer(confirmed)
  }
  await settled()
  expect([topPage.value?.query, messages.question.value]).toEqual([{ q: links[1] }, undefined])
})

test('if the login has expired, a deep link is asked about after the login and the choice of an identity', async () => {
  session.start(TOKEN, userWith(2))
  launch()
  getUserInfo.mockImplementation(async () => {
    session.end()
    return { code: 1004, msg: '', data: undefined }
  })
  followLink('domolia://pages/index/index?type=qrcode&code=DM1001')
  const settled = () => new Promise((done) => setTimeout(done))
  await settled()
  messages.question.value!.answer(true)
  await settled()
  expect(topPage.value?.route).toBe(login)
  enterApp({ token: TOKEN, userInfo: userWith(2) })
  await settled()
  expect([topPage.value?.route, messages.question.value]).toEqual([choice, undefined])
  relaunch(HOME)
  await settled()
  messages.question.value!.answer(true)
  await settled()
  expect([topPage.value?.route, topPage.value?.query]).toEqual([HOME, { type: 'qrcode', code: 'DM1001' }])
})

test('a deep link does not close a login form that is being filled in', async () => {
  launch()
  openPage('pages/login/cellphonelogin')
  followLink('domolia://pages/index/index?type=qrcode&code=DM1002')
  await new Promise((done) => setTimeout(done))
  expect([topPage.value?.route, messages.question.value]).toEqual(['pages/login/cellphonelogin', undefined])
})
