import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { subscribe } from '@/framework/events'
import { messages } from '@/framework/messages'
import * as pages from '@/framework/stack'
import { $https, UnknownOutcomeError } from '@/services/https'
import { session } from '@/services/session'
import type { UserInfo } from '@/services/user'
import { runOnTestPage } from '@/testing/page'
import { usePayment } from './payment'

declare module '@/framework/events' {
  interface Events {
    paid: void
  }
}

const opened = vi.hoisted(() => vi.fn())
vi.mock('@/device/links', () => ({ openUrl: opened }))
vi.mock('@/device/platform', () => ({ isPhone: true }))

beforeEach(() => {
  localStorage.clear()
  mockStatuses({})
  vi.useFakeTimers()
})
afterEach(() => {
  vi.runAllTimers()
  vi.useRealTimers()
  opened.mockClear()
})

function openPaymentPage(...debts: string[]) {
  const onPaid = vi.fn()
  const options = {
    subject: '预存',
    delays: [1500, 800] as [number, number],
    events: ['paid'] as const,
    debts,
    onPaid,
  }
  const { result, close, page } = runOnTestPage(() => usePayment(options))
  return { onPaid, close, page, payment: result }
}
const replyWith = (data: object) => () => Promise.resolve({ code: 200, msg: '', data })
const payUrl = `${location.origin}/pay/wapPay/7`

/** The service's states of these payments; all others are open. */
const mockStatuses = (statuses: Record<number, number>) =>
  vi.spyOn($https, 'get').mockImplementation((path) => {
    const id = Number(path.split('/').pop())
    return replyWith({ status: statuses[id] ?? 1 })() as never
  })

test.each([
  ['wechat', { pay_type: 'citic', pay_info: { pay_log_id: 7 } }, payUrl, []],
  [
    'wechat',
    { pay_type: 'huifu', pay_info: { pay_log_id: 7, scheme_url: 'weixin://pay' } },
    '',
    ['weixin://pay'],
  ],
  [
    'wechat',
    { pay_type: 'huifu', pay_info: { pay_log_id: 7, scheme_url: 'java\tscript:alert(1)' } },
    undefined,
    [],
  ],
  ['wechat', { pay_type: 'huifu', pay_info: null }, undefined, []],
  [
    'alipay',
    { pay_type: 'huifu', pay_info: { pay_log_id: 7 } },
    payUrl,
    [expect.stringMatching(/^alipays:.*&qrcode=http/)],
  ],
  ['alipay', {}, undefined, []],
])('paying with %s opens what the reply %o asks for', async (method, data, pageUrl, links) => {
  const { payment } = openPaymentPage()
  expect(await payment.pay(method, replyWith(data))).toBe(pageUrl === undefined ? 'notOpened' : 'presented')
  vi.advanceTimersByTime(3000)
  expect(opened.mock.calls.flat()).toEqual(links)
  expect(payment.isOpen ? payment.pageUrl : undefined).toBe(pageUrl)
  expect(payment.busy).toBe(payment.isOpen)
})

test('a payment that is complete at once is announced once, and nothing can be paid after it', async () => {
  const { payment, onPaid } = openPaymentPage()
  const listener = vi.fn()
  const stop = subscribe('paid', listener)
  await payment.pay(
    'wechat',
    replyWith({ pay_status: '2', pay_type: 'citic', pay_info: { pay_log_id: 7 } }),
    { success: '支付成功' },
  )
  await payment.pay('wechat', replyWith({ pay_type: 'citic', pay_info: { pay_log_id: 8 } }))
  expect([payment.isOpen, messages.toasts.map(({ text }) => text)]).toEqual([false, ['支付成功']])
  vi.advanceTimersByTime(1500)
  expect([listener.mock.calls.length, onPaid.mock.calls.length]).toEqual([1, 1])
  stop()
})

test('after a payment, a page covered by another one goes on when it is shown again', async () => {
  const { payment, onPaid, page } = openPaymentPage()
  await payment.pay('wechat', replyWith({ pay_status: 2 }))
  pages.openPage('test' as string as pages.RouteName)
  pages.runShownHooks(undefined, page)
  vi.advanceTimersByTime(1500)
  expect(onPaid).not.toHaveBeenCalled()
  pages.back()
  pages.runShownHooks(page, undefined)
  expect(onPaid).toHaveBeenCalledOnce()
})

test('the popup closes only when the service says that the payment has arrived or failed', async () => {
  const { payment, onPaid } = openPaymentPage()
  await payment.pay('wechat', replyWith({ pay_type: 'citic', pay_info: { pay_log_id: 7 } }))
  for (const [status, isOpen] of [
    [1, true],
    [3, false],
  ] as const) {
    vi.spyOn($https, 'get').mockImplementation(replyWith({ status }) as never)
    await payment.check()
    expect(payment.isOpen).toBe(isOpen)
  }
  await payment.pay('wechat', replyWith({ pay_type: 'citic', pay_info: { pay_log_id: 8 } }))
  vi.spyOn($https, 'get').mockImplementation(replyWith({ status: 2 }) as never)
  await payment.check()
  vi.advanceTimersByTime(800)
  expect(onPaid).toHaveBeenCalledOnce()
})

test('the unpaid payment is opened again only for the same method and amount', async () => {
  const { payment } = openPaymentPage('bill 1')
  const create = vi.fn(replyWith({ pay_info: { pay_log_id: 7 } }))
  async function payWith(answer: boolean | undefined, method: string, amount: string) {
    const paying = payment.pay(method, create, { amount })
    await vi.advanceTimersByTimeAsync(0)
    expect(messages.question.value?.text.includes('请勿重复支付')).toBe(
      answer === undefined ? undefined : true,
    )
    messages.question.value?.answer(answer!)
    await paying
    const isOpen = payment.isOpen
    payment.close()
    return [isOpen, create.mock.calls.length]
  }
  expect(await payWith(undefined, 'alipay', '20')).toEqual([true, 1])
  expect(await payWith(undefined, 'alipay', '20.00')).toEqual([true, 1])
  expect(await payWith(false, 'alipay', '30')).toEqual([false, 1])
  expect(await payWith(false, 'wechat', '20')).toEqual([false, 1])
  expect(await payWith(true, 'alipay', '30')).toEqual([true, 2])
  expect(
    await payWith(false, 'alipay', '20'),
    'the user is asked, since the other payment may have arrived',
  ).toEqual([false, 2])
  await payWith(undefined, 'alipay', '30')

  await payment.pay('alipay', create, { amount: '30' })
  mockStatuses({ 7: 2 })
  await payment.check()
  const next = openPaymentPage('bill 1').payment
  await next.pay('alipay', create, { amount: '30' })
  expect([next.isOpen, create.mock.calls.length], 'a second instalment').toEqual([true, 3])
})

test('other pages are notified when a payment may have arrived unnoticed', async () => {
  const { payment, close } = openPaymentPage()
  const listener = vi.fn()
  const stop = subscribe('paid', listener)
  expect(await payment.pay('wechat', () => Promise.reject(new UnknownOutcomeError()))).toBe('lost')
  expect(listener).toHaveBeenCalledTimes(1)
  await payment.pay(
    'wechat',
    replyWith({ pay_type: 'huifu', pay_info: { pay_log_id: 7, scheme_url: 'weixin://pay' } }),
  )
  close()
  expect(listener).toHaveBeenCalledTimes(2)
  stop()
})

test.each([
  ['presented', replyWith({ pay_info: { pay_log_id: 7 } }), true],
  ['notOpened', replyWith({}), true],
  // After a missing response, `$https` asks before the repetition.
  ['lost', () => Promise.reject(new UnknownOutcomeError()), false],
  ['refused', () => Promise.resolve({ code: 400, msg: '', data: null }), false],
])('whether another page asks before it pays a debt whose payment was %s', async (debt, create, asks) => {
  const first = openPaymentPage(debt)
  await first.payment.pay('alipay', create)
  first.close()

  const again = vi.fn(replyWith({}))
  const paying = openPaymentPage(`beside ${debt}`, debt).payment.pay('alipay', again)
  await vi.advanceTimersByTimeAsync(0)
  messages.question.value?.answer(false)
  await paying
  expect(again).toHaveBeenCalledTimes(asks ? 0 : 1)

  session.user = { mobile: '13800000004' } as UserInfo
  await openPaymentPage(debt).payment.pay('alipay', again)
  expect(again, 'the next user of the phone').toHaveBeenCalledTimes(asks ? 1 : 2)
})

test('an offline payment waits 15 seconds for the amount due, and is not declared without it', async () => {
  session.start('token', undefined)
  const amountDue = { get: () => '20', reload: () => new Promise<boolean>(() => {}) }
  const { pay } = runOnTestPage(() =>
    usePayment({ subject: '账单', delays: [800, 800], debts: [], amountDue, onPaid: () => {} }),
  ).result
  const create = vi.fn(replyWith({}))
  const paying = pay('cash', create, { isOffline: true })
  await vi.advanceTimersByTimeAsync(15_000)
  expect([await paying, create.mock.calls.length]).toEqual(['notSent', 0])
  expect(messages.toasts.map(({ text }) => text)).toContain('账单金额加载失败，请重试')
})

/** Pays, confirms every question and returns whether there was one. A new payment gets this id. */
async function payAsked({ payment }: ReturnType<typeof openPaymentPage>, id: number, amount = id) {
  payment.close()
  const paying = payment.pay('alipay', replyWith({ pay_info: { pay_log_id: id } }), { amount })
  await vi.advanceTimersByTimeAsync(0)
  const isAsked = !!messages.question.value
  messages.question.value?.answer(true)
  await paying
  return isAsked
}

test('after a failed payment, the one before it may still arrive', async () => {
  const from = openPaymentPage('bill 2')
  expect(await payAsked(from, 7)).toBe(false)
  expect(await payAsked(from, 8)).toBe(true)
  mockStatuses({ 8: 3 })
  await from.payment.check()
  expect(await payAsked(from, 9)).toBe(true)
})

test('a payment that the service returns again is reported once, and its QR code expires as before', async () => {
  const from = openPaymentPage('bill 4')
  await payAsked(from, 7, 20)
  await payAsked(from, 8, 30)
  vi.advanceTimersByTime(6 * 60_000)
  expect(await payAsked(from, 7, 20)).toBe(true)
  expect(await payAsked(from, 9, 20), 'the last one can still be paid').toBe(false)
  vi.advanceTimersByTime(4 * 60_000)
  expect(await payAsked(from, 7, 20), 'its code is too old').toBe(true)
  mockStatuses({ 7: 2, 8: 2 })
  await payAsked(from, 9)
  expect(messages.toasts.map(({ text }) => text)).toEqual(['之前的2笔预存付款已到账，本次未扣款'])
})

test('if an earlier payment has arrived, the user is told and nothing more is paid', async () => {
  const { payment, onPaid } = openPaymentPage('bill 3')
  const create = vi.fn(replyWith({ pay_info: { pay_log_id: 7 } }))
  await payment.pay('alipay', create, { amount: 30 })
  payment.close()
  mockStatuses({ 7: 2 })
  expect(await payment.pay('wechat', create, { amount: 50 })).toBe('paid')
  vi.advanceTimersByTime(800)
  expect([create.mock.calls.length, onPaid.mock.calls.length]).toEqual([1, 1])

  await openPaymentPage('bill 3').payment.pay('wechat', create, { amount: 50 })
  expect(create).toHaveBeenCalledTimes(2)
})
