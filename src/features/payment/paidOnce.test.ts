import { expect, test, vi } from 'vitest'
import { messages } from '@/framework/messages'
import { $https, NoResponseError } from '@/services/https'
import { session } from '@/services/session'
import { runOnTestPage } from '@/testing/page'
import { checkWalks, type RandomPick } from '@/testing/random'
import { usePayment } from './payment'

const [OPEN, PAID, FAILED] = [1, 2, 3]
const LOOKUP_TIMEOUT = 5000

/** A payment as the service knows it. */
interface ServicePayment {
  id: number
  status: number
  method: string
  amount: number
  debts: string[]
  page: number
  at: number
  /** The amount due that its page has shown. */
  owed?: number
  /** The app has told the user that it has arrived. */
  isReported?: boolean
}

/** Random steps of a user who pays a few debts. The simulated service knows what was really paid. */
async function walk(pick: RandomPick, steps: RandomPick[]) {
  const assert = (condition: unknown, rule: string) => expect(!!condition, rule).toBe(true)

  const payments: ServicePayment[] = []
  let lastId = 0
  const paymentOf = (path: string) => payments.find(({ id }) => id === Number(path.split('/').pop()))!
  const answer = (data: object) => Promise.resolve({ code: 200, msg: '', data })
  let isOffline = false
  let owedNow = 0
  let lastPage = 0
  $https.get = ((path: string, _: object, { timeout = 60_000 }: { timeout?: number }) =>
    isOffline
      ? new Promise((_, reject) => setTimeout(reject, timeout, new NoResponseError()))
      : answer({ status: paymentOf(path).status })) as never

  function open() {
    const debts = pick([['a'], ['b'], ['a', 'b']])
    let left = owedNow
    async function reload() {
      if (!isOffline) left = owedNow
      return !isOffline
    }
    // A top-up of a meter has no amount due.
    const options = {
      subject: '账单',
      debts,
      amountDue: pick([true, false]) ? { get: () => left, reload } : undefined,
      onPaid: () => leave(),
    }
    const { result, close } = runOnTestPage(() => usePayment({ ...options, delays: [800, 800] }))
    return { ...options, id: ++lastPage, payment: result, close, updateOwed: () => (left = owedNow) }
  }
  let page = open()
  session.start('token', undefined)
  function leave() {
    page.close()
    page = open()
  }
  const unreported = (debts: string[], ...statuses: number[]) =>
    payments.filter(
      (one) =>
        !one.isReported && statuses.includes(one.status) && one.debts.some((debt) => debts.includes(debt)),
    )

  async function pay(method: string, amount: number) {
    const from = page
    const begun = (...statuses: number[]) => unreported(from.debts, ...statuses)
    const arrived = isOffline ? [] : begun(PAID)
    const known = new Set<ServicePayment>()
    const isSame = (one: ServicePayment) =>
      one.page === from.id && one.amount === amount && one.method === method
    const isAmountDueUnchanged = (one: ServicePayment) => !from.amountDue || one.owed === owedNow
    const isRecent = (one: ServicePayment) => Date.now() - one.at < 10 * 60_000
    const shownAsOwed = from.amountDue?.get()
    const isCash = pick([false, false, true])
    let created: ServicePayment | undefined
    function create() {
      assert(page === from, 'a closed page creates no payment')
      assert(from.amountDue?.get() === shownAsOwed, 'the amount due is still the one that the page has shown')
      assert(
        !isCash || !from.amountDue || (!isOffline && shownAsOwed === owedNow),
        'the service takes only an amount that the user has seen',
      )
      assert(
        begun(OPEN, PAID).every((one) => known.has(one)),
        'the user was asked about all earlier payments',
      )
      const last = begun(OPEN, PAID, FAILED).pop()
      const canBeShownAgain = !isOffline && last?.status === OPEN && isSame(last)
      assert(
        !canBeShownAgain || !isAmountDueUnchanged(last) || !isRecent(last),
        'no payment is created while an open one can be shown again',
      )
      // The service may return an open payment instead of creating one.
      const again = pick([undefined, pick(begun(OPEN))])
      if (again) payments.splice(payments.indexOf(again), 1)
      const { id, at } = again ?? { id: ++lastId, at: Date.now() }
      const debts = [...(again?.debts ?? []), ...from.debts]
      const owed = from.amountDue?.get()
      created = { id, status: OPEN, method, amount, debts, page: from.id, at, owed }
      payments.push(created)
      return answer({ pay_type: 'citic', pay_info: { pay_log_id: id } })
    }
    const paying = from.payment.pay(method, create, { amount, isOffline: isCash })
    // If `create` breaks a rule, `Promise.race` throws the error below.
    paying.catch(() => {})
    const hasLeft = pick([false, false, false, true])
    if (hasLeft) leave()
    while ((await vi.advanceTimersByTimeAsync(LOOKUP_TIMEOUT), messages.question.value)) {
      const unclear = isOffline ? begun(OPEN, PAID, FAILED) : begun(OPEN)
      assert(unclear.length, 'the user is asked only if an earlier payment may arrive')
      for (const one of unclear) known.add(one)
      // The page may learn the current amount due while the question is open.
      if (pick([false, false, true])) from.updateOwed()
      messages.question.value.answer(pick([true, true, false]))
    }
    const outcome = await Promise.race([paying, 'late'])
    assert(outcome !== 'late', 'the wait for earlier payments ends after 5 seconds')
    const shown = from.payment.isOpen && paymentOf(from.payment.pageUrl)
    assert(!shown || isSame(shown), 'the shown payment has the chosen method and amount')
    if (shown && shown !== created) {
      assert(!isOffline && shown.status === OPEN, 'a payment is shown again only if it is known to be open')
      assert(isAmountDueUnchanged(shown), 'a payment is shown again only if the amount due is unchanged')
      assert(isRecent(shown), 'a payment is shown again only while its QR code stays valid for some minutes')
    }
    assert((outcome === 'paid') === (!hasLeft && arrived.length > 0), 'only arrived payments are reported')
    if (outcome === 'paid') for (const one of arrived) one.isReported = true
  }

  async function confirm() {
    const from = page
    const staysOpen = from.payment.isOpen && pick([true, true, false])
    const arrived = staysOpen && !isOffline ? unreported(from.debts, PAID) : []
    from.payment.check()
    if (!staysOpen) from.payment.close()
    await vi.advanceTimersByTimeAsync(130_000)
    assert((page !== from) === arrived.length > 0, 'a check finds every payment that has arrived')
    for (const one of arrived) one.isReported = true
  }

  for (pick of steps) {
    const step = pick([
      'pay',
      'pay',
      'pay',
      'is paid',
      'fails',
      'confirm',
      'close',
      'leave',
      'connection',
      'new amount',
      'wait',
    ])
    if (step === 'pay' && !page.payment.busy) await pay(pick(['alipay', 'wechat']), pick([30, 50]))
    if (step === 'is paid' || step === 'fails') {
      const payment = pick(payments.filter(({ status }) => status === OPEN))
      if (payment) payment.status = step === 'fails' ? FAILED : PAID
    }
    if (step === 'confirm') await confirm()
    if (step === 'close') page.payment.close()
    if (step === 'leave') leave()
    if (step === 'connection') isOffline = !isOffline
    if (step === 'new amount') owedNow++
    if (step === 'wait') await vi.advanceTimersByTimeAsync(600_000)
  }
}

test('the user is told once of each payment that has arrived, before the next one is created', async () => {
  vi.useFakeTimers()
  await checkWalks(550, (pick, steps) => {
    localStorage.clear()
    return walk(pick, steps)
  })
})
