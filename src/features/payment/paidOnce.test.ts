import { expect, test, vi } from 'vitest'
import { messages } from '@/framework/messages'
import { $https, NoResponseError } from '@/services/https'
import { onTestPage } from '@/testing/page'
import { usePayment } from './payment'

const [OPEN, PAID, FAILED] = [1, 2, 3]
const MAY_STAND = 5000

interface Truth {
  id: number
  status: number
  method: string
  amount: number
  debts: string[]
  page: object
  at: number
  /** The amount due as shown on its page. */
  owed?: number
  isTold?: boolean
}

/** Random steps of a user who pays a few debts. The simulated service knows what was really paid. */
async function walk(seed: number) {
  const pick = <T>(list: T[]) => list[(seed = (seed * 48271) % 2147483647) % list.length]!
  const steps = [`seed ${seed}`]
  const must = (truth: unknown, rule: string) => expect(!!truth, `${rule}: ${steps.join(', ')}`).toBe(true)

  const all: Truth[] = []
  let lastId = 0
  const named = (path: string) => all.find(({ id }) => id === Number(path.split('/').pop()))!
  const answer = (data: object) => Promise.resolve({ code: 200, msg: '', data })
  let isSilent = false
  let owedNow = 0
  $https.get = ((path: string, _: object, { timeout = 60_000 }: { timeout?: number }) =>
    isSilent
      ? new Promise((_, reject) => setTimeout(reject, timeout, new NoResponseError()))
      : answer({ status: named(path).status })) as never

  function open() {
    const debts = pick([['a'], ['b'], ['a', 'b']])
    let left = owedNow
    async function reload() {
      if (!isSilent) left = owedNow
      return !isSilent
    }
    // A top-up of a meter has no amount due.
    const options = {
      word: '账单',
      debts,
      owed: pick([{ left: () => left, reload }, undefined]),
      onPaid: () => leave(),
    }
    const { result, close } = onTestPage(() => usePayment({ ...options, delays: [800, 800] }))
    return { ...options, payment: result, close, learn: () => (left = owedNow) }
  }
  let page = open()
  function leave() {
    page.close()
    page = open()
  }
  const untold = (debts: string[], ...statuses: number[]) =>
    all.filter(
      (one) => !one.isTold && statuses.includes(one.status) && one.debts.some((debt) => debts.includes(debt)),
    )

  async function pay(method: string, amount: number) {
    const from = page
    const begun = (...statuses: number[]) => untold(from.debts, ...statuses)
    const arrived = isSilent ? [] : begun(PAID)
    const known = new Set<Truth>()
    const isSame = (one: Truth) => one.page === from && one.amount === amount && one.method === method
    const isOwed = (one: Truth) => !from.owed || one.owed === owedNow
    const isYoung = (one: Truth) => Date.now() - one.at < 10 * 60_000
    const shownAsOwed = from.owed?.left()
    let created: Truth | undefined
    function create() {
      must(page === from, 'a page that was left makes no payment')
      must(from.owed?.left() === shownAsOwed, 'what is sent is what the page shows')
      must(
        begun(OPEN, PAID).every((one) => known.has(one)),
        'the user knows of all payments before the next one',
      )
      const last = begun(OPEN, PAID, FAILED).pop()
      const isOpen = !isSilent && last?.status === OPEN && isSame(last)
      must(!isOpen || !isOwed(last) || !isYoung(last), 'an open payment is used')
      // The service may return an open payment instead of creating one.
      const again = pick([undefined, pick(begun(OPEN))])
      if (again) all.splice(all.indexOf(again), 1)
      const { id, at, debts } = again ?? { id: ++lastId, at: Date.now(), debts: [] }
      const owed = from.owed?.left()
      created = { id, status: OPEN, method, amount, debts: [...debts, ...from.debts], page: from, at, owed }
      all.push(created)
      return answer({ pay_type: 'citic', pay_info: { pay_log_id: id } })
    }
    const paying = from.payment.pay(method, create, { amount })
    const isLeft = pick([false, false, false, true])
    if (isLeft) leave()
    while ((await vi.advanceTimersByTimeAsync(MAY_STAND), messages.question.value)) {
      const meant = isSilent ? begun(OPEN, PAID, FAILED) : begun(OPEN)
      must(meant.length, 'no question comes for nothing')
      for (const one of meant) known.add(one)
      // The amount due may be known by now.
      if (pick([false, false, true])) from.learn()
      messages.question.value.answer(pick([true, true, false]))
    }
    const outcome = await Promise.race([paying, 'late'])
    must(outcome !== 'late', 'a look-up takes 5 seconds at most')
    const shown = from.payment.isOpen && named(from.payment.address)
    must(!shown || isSame(shown), 'what was chosen can be paid')
    if (shown && shown !== created) {
      must(!isSilent && shown.status === OPEN, 'it is shown again only if nothing may be paid')
      must(isOwed(shown), 'it is shown again only for what is still owed')
      must(isYoung(shown), 'it is shown again only while its code lasts')
    }
    must((outcome === 'paid') === (!isLeft && arrived.length > 0), 'what has arrived is told, and only that')
    if (outcome === 'paid') for (const one of arrived) one.isTold = true
  }

  async function confirm() {
    const from = page
    const isAsked = from.payment.isOpen && pick([true, true, false])
    const arrived = isAsked && !isSilent ? untold(from.debts, PAID) : []
    from.payment.check()
    if (!isAsked) from.payment.close()
    await vi.advanceTimersByTimeAsync(130_000)
    must((page !== from) === arrived.length > 0, 'whoever asks hears of any payment that has arrived')
    for (const one of arrived) one.isTold = true
  }

  for (let count = 0; count < 25; count++) {
    const step = pick([
      'pay',
      'pay',
      'pay',
      'is paid',
      'fails',
      'confirm',
      'close',
      'leave',
      'mute',
      'owes',
      'wait',
    ])
    const some = pick(all.filter(({ status }) => status === OPEN))
    steps.push(step)
    if (step === 'pay' && !page.payment.busy) await pay(pick(['alipay', 'wechat']), pick([30, 50]))
    if (step === 'is paid' && some) some.status = PAID
    if (step === 'fails' && some) some.status = FAILED
    if (step === 'confirm') await confirm()
    if (step === 'close') page.payment.close()
    if (step === 'leave') leave()
    if (step === 'mute') isSilent = !isSilent
    if (step === 'owes') owedNow++
    if (step === 'wait') await vi.advanceTimersByTimeAsync(600_000)
  }
  page.close()
}

test('whatever happens, each payment is told once before the next one is made', async () => {
  vi.useFakeTimers()
  for (let seed = 1; seed <= 300; seed++) {
    localStorage.clear()
    await walk(seed)
  }
})
