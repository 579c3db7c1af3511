import { beforeEach, describe, expect, test, vi } from 'vitest'
import { relaunch, storage, type RouteName } from '@/framework'
import { messages } from '@/framework/messages'
import { setupPages, topPage } from '@/framework/stack'
import { setupStorage } from '@/framework/storage'
import { $api, type Path } from './api'
import { $https, NoResponseError, UnknownOutcomeError } from './https'
import { offerLogin } from './session'
import { clearPending, markPending } from './unknownOutcomes'

const fetched = vi.fn<typeof fetch>()
const answers = (body: unknown) =>
  fetched.mockResolvedValueOnce(new Response(typeof body === 'string' ? body : JSON.stringify(body)))

beforeEach(() => {
  vi.stubGlobal('fetch', fetched.mockReset())
  localStorage.clear()
  setupStorage(localStorage)
  setupPages({
    pages: { home: { tab: true }, 'pages/login/login': {} },
    defaults: {},
    home: 'home' as never,
    quit: () => {},
  })
  relaunch('home' as string as RouteName)
  storage.set('app_token', 'token-of-a-login')
  storage.set('app_user_info', { mobile: '1' })
  storage.set('user_shenfId', { identityName: 'tenant' })
})

test('a path takes its ids as encoded segments', () => {
  expect($api.property.delProperty(42)).toBe('landlord/property/property/delete/42')
  expect($api.room.roomLayerInfo(3, '../0')).toBe('landlord/property/room/layerRoomNum/3/..%2F0')
  expect($api.business.markRead(1)).not.toBe($api.tenantlink.markRead(1))
})

test('a request sends the session headers, and its data in the query or as JSON', async () => {
  answers({ code: 200, msg: '', data: 1 })
  answers({ code: 200, msg: '', data: 1 })
  await $https.get($api.property.propertyList, { page: 1, name: '阳光 & 海' })
  await $https.post($api.login.msgCode, { mobile: '138' })
  const [url, get] = fetched.mock.calls[0]!
  const [, post] = fetched.mock.calls[1]!
  expect(url).toBe(
    `${location.origin}/api/landlord/property/property/list?page=1&name=%E9%98%B3%E5%85%89+%26+%E6%B5%B7`,
  )
  const headers = get!.headers as Record<string, string>
  expect(headers).toMatchObject({
    token: 'token-of-a-login',
    'client-type': 'android',
    'user-mark': 'tenant',
  })
  expect(headers.DMLSESSID).toHaveLength(32)
  expect(storage.get('session')).toBe(headers.DMLSESSID)
  expect(post!.body).toBe('{"mobile":"138"}')
})

test.each([
  ['get', 1004, undefined, 'home'],
  ['post', '1001', '此功能需要登录', 'home'],
  ['delete', 1006, undefined, 'pages/login/login'],
] as const)('an expired login on %s', async (verb, code, question, page) => {
  answers({ code, msg: '请登录', data: null })
  const reply = await $https[verb]('any' as Path as never)
  await new Promise((resolve) => setTimeout(resolve))
  expect(reply).toMatchObject({ code: Number(code), msg: '请登录' })
  expect([storage.get('app_token'), storage.get('app_user_info')]).toEqual([undefined, undefined])
  expect(storage.get('user_shenfId')).toEqual({ identityName: 'tenant' })
  expect([messages.question.value?.text, topPage.value?.route]).toEqual([question, page])
  messages.question.value?.answer(false)
})

test('after the login has expired the user is asked once, even if several requests notice it', async () => {
  answers({ code: 1001, msg: '', data: null })
  await $https.post('any' as Path as never)
  offerLogin()
  messages.question.value?.answer(true)
  await new Promise((resolve) => setTimeout(resolve))
  offerLogin()
  await new Promise((resolve) => setTimeout(resolve))
  expect([messages.question.value, topPage.value?.route]).toEqual([undefined, 'pages/login/login'])
})

test('a late response to a request from before a new login does not end that login', async () => {
  answers({ code: 1001, msg: '', data: null })
  const request = $https.get('any' as Path as never)
  storage.set('app_token', 'token-of-a-newer-login')
  await request
  expect(storage.get('app_token')).toBe('token-of-a-newer-login')
})

test('a request without a response throws, and the user is told once', async () => {
  fetched.mockRejectedValue(new TypeError('failed to fetch'))
  const both = await Promise.allSettled([$https.get('a' as Path as never), $https.get('b' as Path as never)])
  expect(both.map((one) => one.status === 'rejected' && one.reason instanceof NoResponseError)).toEqual([
    true,
    true,
  ])
  expect(messages.toasts.map((toast) => toast.text)).toEqual(['网络连接失败，请检查网络后重试'])
})

test.each([
  ['no response', () => new Promise<never>(() => {})],
  ['a lost connection', () => Promise.reject(new TypeError('failed to fetch'))],
])('only `tryGetWithRetry` sends a second request after %s', async (_, lose) => {
  vi.useFakeTimers()
  fetched.mockImplementationOnce(lose).mockImplementationOnce(lose).mockImplementationOnce(lose)
  $https.post('any' as Path as never).catch(() => {})
  $https.get('any' as Path as never).catch(() => {})
  const read = $https.tryGetWithRetry('any' as Path as never, {})
  answers({ code: 200, msg: '', data: 'late' })
  await vi.advanceTimersByTimeAsync(9000)
  expect((await read).data).toBe('late')
  expect(fetched).toHaveBeenCalledTimes(4)
  vi.useRealTimers()
})

test('an answer that is not JSON is a failure, which blames the service and not the network', async () => {
  for (const read of [$https.get, $https.tryGet]) {
    answers('<html>502 Bad Gateway</html>')
    expect(await read('any' as Path as never)).toMatchObject({ code: 0, msg: '服务暂不可用，请稍后再试' })
  }
})

test.each(['', '.', '..', undefined])('the id %j is never sent', async (id) => {
  const reply = await $https.get($api.property.propertyInfo(id!), { a: 1 })
  expect([reply.code, fetched.mock.calls.length]).toEqual([400, 0])
})

describe('after an answer was lost', () => {
  const refund = (device: number, body: object = { amount: '20.00' }) =>
    $https.post($api.hardware.deviceBalanceRefund(device), body)

  /** Whether the user is asked before the request is sent. */
  async function isAsked(request: () => Promise<unknown>, confirmed = false) {
    answers({ code: 200 })
    const sent = fetched.mock.calls.length
    const reply = request().catch(NoResponseError.ignore)
    await new Promise((resolve) => setTimeout(resolve))
    const question = messages.question.value
    expect(question?.text ?? '可能已经成功').toContain('可能已经成功')
    expect(fetched.mock.calls.length - sent).toBe(question ? 0 : 1)
    question?.answer(confirmed)
    await reply
    fetched.mockReset()
    return !!question
  }

  test.each([
    ['no response', () => fetched.mockRejectedValueOnce(new TypeError('failed to fetch'))],
    ["a gateway's page", () => answers('<html>504 Gateway Timeout</html>')],
    ["a gateway's JSON", () => answers({ message: 'timed out' })],
  ])('after %s the same request is sent again only with a confirmation', async (_, lose) => {
    lose()
    await expect(refund(1)).rejects.toBeInstanceOf(UnknownOutcomeError)
    expect(messages.toasts.map((toast) => toast.text).join()).toContain('结果未知')
    expect(await isAsked(() => refund(1))).toBe(true)
    relaunch('home' as string as RouteName)
    expect(await isAsked(() => refund(1, { amount: '30.00' })), 'from another page').toBe(true)
    expect(await isAsked(() => refund(2)), 'of another device').toBe(false)
    expect(await isAsked(() => refund(1), true)).toBe(true)
    expect(await isAsked(() => refund(1)), 'once it was confirmed').toBe(false)
  })

  test('the question is asked only to the same user, about the same subject, and for one day', async () => {
    const order = (goods_id: number, address_id: number) => () =>
      $https.post($api.shop.purchaseCommitOrder, { address_id, goods_id })
    vi.useFakeTimers({ toFake: ['Date'] })
    fetched.mockRejectedValueOnce(new TypeError('failed to fetch'))
    await expect(order(7, 1)()).rejects.toBeInstanceOf(UnknownOutcomeError)
    expect(await isAsked(order(8, 1))).toBe(false)
    expect(await isAsked(order(7, 2))).toBe(true)
    storage.set('app_user_info', { mobile: '2' })
    expect(await isAsked(order(7, 2))).toBe(false)
    storage.set('app_user_info', { mobile: '1' })
    vi.setSystemTime(Date.now() + 25 * 3_600_000)
    expect(await isAsked(order(7, 2))).toBe(false)
    vi.useRealTimers()
  })

  test.each(['property', 'room', 'contract', 'goods', 'parking', 'mer', 'gateway', 'device'])(
    'an unknown outcome for one %s does not affect another',
    async (subject) => {
      const add = (id: number) => () =>
        $https.post($api.property.addProperty, { [`${subject}_id`]: id, picked_id: id })
      fetched.mockRejectedValueOnce(new TypeError('failed to fetch'))
      await expect(add(1)()).rejects.toBeInstanceOf(UnknownOutcomeError)
      expect(await isAsked(add(2))).toBe(false)
      expect(await isAsked(add(1))).toBe(true)
    },
  )

  test('if the repeated request is refused, the outcome of the first one stays unknown', async () => {
    fetched.mockRejectedValueOnce(new TypeError('failed to fetch'))
    await expect(refund(7)).rejects.toBeInstanceOf(UnknownOutcomeError)
    answers({ code: 400 })
    const again = refund(7)
    await vi.waitFor(() => messages.question.value!.answer(true))
    await again
    expect(await isAsked(() => refund(7))).toBe(true)
  })

  test('the outcome is also unknown if the app was closed before the response', async () => {
    fetched.mockReturnValueOnce(new Promise(() => {}))
    refund(8).catch(() => {})
    expect(await isAsked(() => refund(8))).toBe(true)
  })

  test('after `markPending` the user is asked before a repetition, until `clearPending`', async () => {
    answers({ code: 200 })
    const reply = await refund(9)
    markPending(reply)
    expect(await isAsked(() => refund(9))).toBe(true)
    clearPending(reply)
    expect(await isAsked(() => refund(9))).toBe(false)
  })

  test.each([
    ['opens', () => $https.postIdempotent($api.doorLock.doorLockOpen(5))],
    ['changes', () => $https.put($api.doorLock.doorLockRename(5), { lock_name: '东门' })],
    ['deletes', () => $https.delete($api.property.delProperty(5))],
  ])(
    'a request that only %s is repeated without a question, but its unknown outcome is shown',
    async (_, request) => {
      fetched.mockRejectedValueOnce(new TypeError('failed to fetch'))
      await expect(request()).rejects.toBeInstanceOf(UnknownOutcomeError)
      expect(await isAsked(request)).toBe(false)
      answers({ code: 200 })
      markPending(await request())
      expect(await isAsked(request)).toBe(false)
    },
  )
})
