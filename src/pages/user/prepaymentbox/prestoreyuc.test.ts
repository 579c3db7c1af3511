import { nextTick, watch } from 'vue'
import { expect, test, vi } from 'vitest'
import { messages } from '@/framework/messages'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import { mountTestPage } from '@/testing/page'
import { checkWalks, type RandomPick } from '@/testing/random'
import TopUpPage from './prestoreyuc.vue'

/** A payment waits at most this long for the current debt, in milliseconds. */
const TIMEOUT = 10_000

/** Random steps of a landlord who pays off a debt that others may change or pay meanwhile. */
async function walk(pick: RandomPick, steps: RandomPick[]) {
  // Others may have paid it since the page before this one loaded.
  let debt = pick([30, 0])
  let service: 'good' | 'slow' | 'refused' | 'lost' = pick(['good', 'slow'])
  /** The debt that the service has last reported, and when it was asked. */
  let lastReply = { debt: 30, askedAt: 0 }
  const payments: number[] = []
  const errors: string[] = []
  /** The amount that the user has last read or typed. After a message, the user reads the form again. */
  let seen = '30'
  let isTold = false
  const stopListening = watch(
    () => messages.toasts.length,
    () => (isTold = true),
    { flush: 'sync' },
  )
  let tappedAt = 0

  $https.get = (async (path: string) => {
    if (path === $api.user.getUserInfo) return { code: 400, msg: '', data: null }
    const askedAt = Date.now()
    const [currentDebt, code] = [debt, service === 'refused' ? 500 : 200]
    const delay = { good: 100, refused: 100, slow: pick([3000, 8000, 15_000]), lost: 60_000 }[service]
    await new Promise((resolve) => setTimeout(resolve, delay))
    // The page ignores a reply that a newer one has overtaken.
    if (code === 200 && askedAt >= lastReply.askedAt) lastReply = { debt: currentDebt, askedAt }
    return { code, msg: '服务繁忙', data: { list: [{ id: 7, balance: String(-currentDebt) }] } }
  }) as never
  $https.post = (async (_: string, { amount }: { amount: string }) => {
    // Without a debt, any amount may be put onto the balance.
    const isLate = lastReply.askedAt < tappedAt || Date.now() - lastReply.askedAt > TIMEOUT
    if (lastReply.debt > 0 && (isLate || Number(amount) > lastReply.debt))
      errors.push(`${amount} of ${JSON.stringify(lastReply)}`)
    if (String(amount) !== seen) errors.push(`${amount} unseen`)
    payments.push(Number(amount))
    debt -= Number(amount)
    return { code: pick([200, 400]), msg: '', data: null }
  }) as never

  const query = { room_device_id: 7, device_no: 'E7', device_type: 1, balance: '-30' }
  const { root } = mountTestPage(TopUpPage, query)
  session.start('token', undefined)
  await nextTick()

  for (pick of steps) {
    const step = pick(['tap', 'tap', 'tap', 'type', 'type', 'wait', 'changed', 'service'])
    if (step === 'changed') debt = pick([0, 10, 30, 50])
    if (step === 'service') service = pick(['good', 'slow', 'refused', 'lost'])
    const input = root.querySelector('input')!
    // While a payment is under way, the button only shows its progress, and nobody can type.
    const button = [...root.querySelectorAll('button')].find(({ textContent }) => textContent === '确认')
    if (step === 'type' && button) {
      input.value = ''
      seen = pick(['5', '30', '1250'])
      for (const digit of seen) {
        input.value += digit
        input.dispatchEvent(new Event('input'))
        await vi.advanceTimersByTimeAsync(pick([10, 1000]))
      }
    }
    if (step === 'tap') {
      const before = payments.length
      if (button) tappedAt = Date.now()
      if (isTold) seen = input.value
      isTold = false
      button?.click()
      button?.click()
      await vi.advanceTimersByTimeAsync(pick([50, 11_000]))
      if (payments.length > before + 1) errors.push('two payments')
    }
    await vi.advanceTimersByTimeAsync(pick([10, 2000, 9000]))
  }
  stopListening()
  expect(errors).toEqual([])
  return payments.length
}

test('a debt is never overpaid, and only paid right after it has been looked up, with an amount that was seen', async () => {
  vi.useFakeTimers()
  let payments = 0
  await checkWalks(150, async (pick, steps) => {
    payments += await walk(pick, steps)
  })
  expect(payments).toBeGreaterThan(200)
  vi.useRealTimers()
})
