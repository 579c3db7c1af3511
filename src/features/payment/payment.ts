import { computed, onBeforeUnmount, reactive, ref, shallowRef } from 'vue'
import { openAddress } from '@/device/links'
import { isPhone } from '@/device/platform'
import { emitAppEvent, ask, loading, storage, toast, useResumableTimeout, type EventName } from '@/framework'
import { $api } from '@/services/api'
import { DAY } from '@/services/cache'
import { $config } from '@/services/config'
import { $https, UnknownOutcomeError, type ApiReply } from '@/services/https'
import { resolveLink } from '@/services/links'
import { session } from '@/services/session'
import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { toBig } from '@/values/money'
import { isSame } from '@/values/option'

/** What the service answers to a new payment. */
export interface Payment {
  /** 2: paid already. */
  pay_status?: Maybe<Code>
  msg?: Maybe<string>
  /** The channel that carries the payment: citic or huifu. */
  pay_type?: Maybe<string>
  pay_info?: Maybe<{ pay_log_id?: Maybe<Id>; scheme_url?: Maybe<string> }>
}

/** 1: open; 2: paid; 3: failed. */
type Standing = Maybe<{ status?: Maybe<Code> }>

/**
 * What became of a payment; the user has been told. After `unfit` (the answer fits no way of paying) and `lost` (it never
 * came) the service may hold a payment or an order that the app can't lead to. `none`: nothing was to be created.
 */
export type Outcome = 'paid' | 'presented' | 'refused' | 'unfit' | 'lost' | 'none'

interface Options {
  /** What is paid, as the messages call it: 账单, 预存, 订单. */
  word: string
  /** Milliseconds until the way on: when an answer says paid at once, and after a check. */
  delays: [atOnce: number, checked: number]
  /** Events that go with the way on. They are also sent whenever money may have moved unseen. */
  events?: readonly EventName[]
  /** A name for each thing that is paid, the same on every page that can pay it. */
  debts: string[]
  /** What is left to be paid of them as the page knows it, and how it learns the present amount. */
  owed?: { left: () => unknown; reload: () => Promise<boolean> }
  /** The way on. After an earlier payment has arrived it must lead to where the user sees what is left. */
  onPaid: (wasEarlier: boolean) => void
}

/** Where a payment is made: on a web page, shown as a QR code, or in the app that a link opens, or both. */
interface Checkout {
  id: Id
  page?: string
  link?: string
}

const ALIPAY = 'alipays://platformapi/startapp?saId=10000007&clientVersion=3.7.0.0718&qrcode='
/** The time that a payment app gets to come to the front. */
const HANDOVER = 3000
/** No new payment waits longer for a look-up. What it was to tell then counts as unknown. */
const LOOKUP_TIMEOUT = 5000
/** A code can be paid for 15 minutes; what is shown again must leave time for that. */
const CODE_AGE = 10 * 60_000

function checkoutOf(method: string, payment: Maybe<Payment>): Checkout | undefined {
  const id = payment?.pay_info?.pay_log_id
  if (!id) return
  const page = $config.ROOTPAZF + $api.tenantlink.wapPay(id)
  // A browser would cover the code with a question; it has the page itself.
  if (method === 'alipay') return { id, page, link: isPhone ? ALIPAY + page : undefined }
  if (method !== 'wechat') return
  if (payment.pay_type === 'citic') return { id, page }
  const link = resolveLink(payment.pay_info?.scheme_url, 'apps')?.url?.href
  if (payment.pay_type === 'huifu' && link) return { id, link }
}

interface Begun {
  /** Empty where the service has told none. Such a payment counts as open. */
  id: Id
  debts: string[]
  at: number
}

/**
 * The payments of these debts that the user knows neither as paid nor as failed, on whichever page they were begun, for a
 * day. The phone may end the app while another one takes the money.
 */
function unsettledPayments(debts: string[]) {
  const key = `begun ${session.user?.mobile}`
  const all = () => (storage.get<Begun[]>(key) ?? []).filter(({ at }) => Date.now() - at < DAY * 1000)
  return {
    /** As they were asked for. The service may name an open one again, which then stands here twice. */
    ids: () => all().flatMap((one) => (one.debts.some((debt) => debts.includes(debt)) ? one.id : [])),
    /** How long ago it was named first. */
    age: (id: Id) => Date.now() - (all().find((one) => one.id === id)?.at ?? 0),
    add: (id: Maybe<Id>) => storage.set(key, [...all(), { id: id ?? '', debts, at: Date.now() }]),
    forget: (ids: Id[]) =>
      storage.set(
        key,
        all().filter(({ id }) => !ids.includes(id)),
      ),
  }
}

/**
 * Online payment, the same on every page that pays: the service creates it, the money moves outside the app, and the
 * user says when it is done. `PaymentPopup` shows it.
 */
export function usePayment({ word, delays, events = [], debts, owed, onPaid }: Options) {
  const afterDelay = useResumableTimeout()
  const step = ref<'idle' | 'creating' | 'handingOver' | 'open' | 'paid'>('idle')
  const isChecking = ref(false)
  const busy = computed(() => step.value !== 'idle')
  const unsettled = unsettledPayments(debts)
  /** Where this page has led to last, and for what. */
  const checkout = shallowRef<Checkout & { purpose: string }>()
  let isClosed = false
  let checks = 0

  onBeforeUnmount(() => {
    isClosed = true
    if (checkout.value && step.value !== 'paid') emitAppEvent(events)
  })

  function present(next: Checkout & { purpose: string }) {
    checkout.value = next
    step.value = next.page ? 'open' : 'handingOver'
    if (next.link) openAddress(next.link)
    if (!next.page) afterDelay(HANDOVER, () => (step.value = 'open'))
  }

  function finish(delay: number, wasEarlier = false) {
    step.value = 'paid'
    afterDelay(
      delay,
      () => onPaid(wasEarlier),
      () => emitAppEvent(events),
    )
    return 'paid' as const
  }

  /** How begun payments stand. Those that have failed are forgotten. */
  async function checkEarlier(named = unsettled.ids()) {
    const ids = [...new Set(named)]
    const replies = await Promise.all(
      ids.map((id) => $https.tryGet<Standing>($api.tenantlink.checkPayStatus(id), {}, LOOKUP_TIMEOUT)),
    )
    const having = (status: number) => ids.filter((_, index) => isSame(replies[index]!.data?.status, status))
    unsettled.forget(having(3))
    return { paid: having(2), open: having(1) }
  }

  const earlier = ({ length }: Id[]) => `此前的${length > 1 ? `${length}笔` : ''}${word}支付已到账`

  /**
   * Leads the user to where the payment is made: the last one again, if it is for the same and all are known to be
   * unpaid, or else a new one, once he knows of all that may be made. When one has arrived unseen, it only tells that
   * and goes on.
   */
  async function pay(
    method: string,
    create?: () => Promise<ApiReply<Maybe<Payment>>>,
    { amount, success }: { amount?: unknown; success?: string } = {},
  ): Promise<Outcome | undefined> {
    if (busy.value) return
    step.value = 'creating'
    const left = toBig(owed?.left())
    // Where other things are owed by now, these fields have closed.
    const hasChanged = () => isClosed || !toBig(owed?.left()).eq(left)
    const hideLoading = loading.show()
    try {
      const { paid, open } = await checkEarlier()
      if (isClosed) return
      if (paid.length) {
        // What this page shows is from before.
        unsettled.forget(paid)
        toast(`${earlier(paid)}，本次未再支付`, { duration: 4000 })
        return finish(delays[1], true)
      }
      const purpose = [method, toBig(amount), left].join(' ')
      const ids = unsettled.ids()
      const last = checkout.value
      const isLast = last?.id === ids[ids.length - 1] && ids.every((id) => open.includes(id))
      if (last?.purpose === purpose && isLast && unsettled.age(last.id) < CODE_AGE) {
        const late = new Promise<false>((resolve) => setTimeout(resolve, LOOKUP_TIMEOUT, false))
        const isKnown = !owed || (await Promise.race([owed.reload(), late]))
        if (isKnown && !hasChanged()) {
          present(last)
          return 'presented'
        }
      }
      if (!create) return 'none'
      const question = `该${word}已发起过支付，如已付款请勿重复支付。确定重新发起吗？`
      if (ids.length && !hasChanged() && !(await ask(question))) return
      if (hasChanged()) return void toast(`${word}金额已变化，请核对后再支付`, { duration: 3000 })

      const { code, msg, data } = await create()
      if (code !== 200) {
        toast(msg || '操作失败')
        return 'refused'
      }
      const said = data?.msg || msg
      if (isSame(data?.pay_status, 2)) {
        toast(success || said, { icon: 'success' })
        return finish(delays[0])
      }
      unsettled.add(data?.pay_info?.pay_log_id)
      const next = checkoutOf(method, data)
      if (next && !isClosed) {
        present({ ...next, purpose })
        return 'presented'
      }
      // How a payment that was made without the app stands, only the service can say.
      const isOnline = method === 'wechat' || method === 'alipay'
      if (!isClosed) toast(isOnline ? '未能发起支付，请核对后重试或更换支付方式' : said, { duration: 3000 })
      emitAppEvent(events)
      return 'unfit'
    } catch (error) {
      if (!(error instanceof UnknownOutcomeError)) throw error
      emitAppEvent(events)
      return 'lost'
    } finally {
      hideLoading()
      if (step.value === 'creating') step.value = 'idle'
    }
  }

  function close() {
    if (step.value === 'open') step.value = 'idle'
    // Whoever has closed the popup waits for no answer: the next payment looks again.
    isChecking.value = false
    checks++
  }

  /** Asks whether the money has arrived. */
  async function check() {
    if (step.value !== 'open' || isChecking.value) return
    isChecking.value = true
    const current = ++checks
    const { id } = checkout.value!
    const [{ code, msg, data }, { paid }] = await Promise.all([
      $https.tryGetWithRetry<Standing>($api.tenantlink.checkPayStatus(id), {}),
      checkEarlier(unsettled.ids().filter((one) => one !== id)),
    ])
    if (isClosed || current !== checks) return
    isChecking.value = false
    const isPaid = isSame(data?.status, 2)
    if (isPaid) toast(`${word}支付成功,1s后跳转`)
    if (paid.length) toast(earlier(paid), { duration: 4000 })
    if (isPaid || paid.length) {
      unsettled.forget(isPaid ? [id, ...paid] : paid)
      finish(delays[1], !isPaid)
    } else if (code !== 200) {
      toast(msg || '操作失败')
    } else if (isSame(data?.status, 1)) {
      toast(`${word}待支付`)
    } else if (isSame(data?.status, 3)) {
      toast(`${word}支付失败,请再次支付!`)
      unsettled.forget([id])
      close()
    }
  }

  return reactive({
    /** From the tap until the popup is closed unpaid; for good once it is paid. */
    busy,
    isOpen: computed(() => step.value === 'open'),
    isChecking,
    /** The web page that takes the money, for a QR code; empty when a payment app has taken over. */
    address: computed(() => checkout.value?.page ?? ''),
    pay,
    check,
    close,
  })
}
