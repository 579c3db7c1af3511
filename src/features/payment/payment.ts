import { computed, onBeforeUnmount, reactive, ref, shallowRef } from 'vue'
import { openAddress } from '@/device/links'
import { isPhone } from '@/device/platform'
import { announce, ask, loading, toast, useWayOn, type EventName } from '@/framework'
import { $api } from '@/services/api'
import { $SysCache, DAY } from '@/services/cache'
import { $config } from '@/services/config'
import { $https, LostAnswer, type ApiReply } from '@/services/https'
import { judgeAddress } from '@/services/links'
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

/**
 * What became of creating a payment; the user has been told. After `unfit` (the answer fits no way of paying) and
 * `lost` (it never came) the service may hold a payment or an order that the app can't lead to.
 */
export type Outcome = 'paid' | 'presented' | 'refused' | 'unfit' | 'lost'

interface Options {
  /** What is paid, as the messages call it: 账单, 预存, 订单. */
  word: string
  /** Milliseconds until the way on: when an answer says paid at once, and after a check. */
  delays: [atOnce: number, checked: number]
  /** Events that go with the way on. They are also sent whenever money may have moved unseen. */
  events?: readonly EventName[]
  /** A name for each thing that is paid, the same on every page that can pay it. */
  debts: string[]
  then: () => void
}

/** Where a payment is made: on a web page, shown as a QR code, or in the app that a link opens, or both. */
interface Way {
  id: Id
  page?: string
  link?: string
}

const ALIPAY = 'alipays://platformapi/startapp?saId=10000007&clientVersion=3.7.0.0718&qrcode='
/** The time that a payment app gets to come to the front. */
const HANDOVER = 3000

/**
 * The payments of a debt that are known neither as paid nor as failed. They can still be made when their page has closed,
 * and the phone may end the app while another one takes the money.
 */
const begunKey = (debt: string) => `begun ${session.user?.mobile} ${debt}`
const begunOf = (debt: string) => $SysCache.get<Id[]>(begunKey(debt)) || []
const remember = (debt: string, payments: Id[]) =>
  payments.length ? $SysCache.put(begunKey(debt), payments, DAY) : $SysCache.remove(begunKey(debt))

function wayOf(method: string, payment: Maybe<Payment>): Way | undefined {
  const id = payment?.pay_info?.pay_log_id
  if (!id) return
  const page = $config.ROOTPAZF + $api.tenantlink.wapPay(id)
  // A browser would cover the code with a question; it has the page itself.
  if (method === 'alipay') return { id, page, link: isPhone ? ALIPAY + page : undefined }
  if (method !== 'wechat') return
  if (payment.pay_type === 'citic') return { id, page }
  const link = judgeAddress(payment.pay_info?.scheme_url, 'apps')?.url?.href
  if (payment.pay_type === 'huifu' && link) return { id, link }
}

const statusOf = (payment: Id) =>
  $https.read<Maybe<{ status?: Maybe<Code> }>>($api.tenantlink.checkPayStatus(payment))

/**
 * Online payment, the same on every page that pays: the service creates it, the money moves outside the app, and the
 * user says when it is done. `PaymentPopup` shows it.
 */
export function usePayment({ word, delays, events = [], debts, then }: Options) {
  const wayOn = useWayOn()
  const step = ref<'idle' | 'creating' | 'handingOver' | 'open' | 'paid'>('idle')
  const isChecking = ref(false)
  const way = shallowRef<Way>()
  /** The payments that are known neither as paid nor as failed, by what was chosen for them. */
  const unpaid = new Map<string, Way>()
  const busy = computed(() => step.value !== 'idle' || isChecking.value)
  let mayHavePaid = false
  let isClosed = false

  onBeforeUnmount(() => {
    isClosed = true
    if (mayHavePaid) announce(events)
  })

  function present(next: Way) {
    way.value = next
    mayHavePaid = true
    step.value = next.page ? 'open' : 'handingOver'
    if (next.link) openAddress(next.link)
    if (!next.page) wayOn(HANDOVER, () => (step.value = 'open'))
  }

  function finish(delay: number) {
    step.value = 'paid'
    for (const debt of debts) remember(debt, [])
    mayHavePaid = false
    if (isClosed) announce(events)
    else wayOn(delay, then, () => announce(events))
  }

  function forget(payment: Id) {
    for (const [choice, begun] of unpaid) if (isSame(begun.id, payment)) unpaid.delete(choice)
    for (const debt of debts)
      remember(
        debt,
        begunOf(debt).filter((id) => !isSame(id, payment)),
      )
  }

  /** Forgets the begun payments that have ended unseen. Answers whether one was paid that this page has begun. */
  async function lookBack() {
    const own = [...unpaid.values()].map(({ id }) => id)
    const begun = [...new Set([...own, ...debts.flatMap(begunOf)])].filter(Boolean)
    const replies = await Promise.all(begun.map(statusOf))
    const ended = (status: number) => begun.filter((_, index) => isSame(replies[index]!.data?.status, status))
    const paid = ended(2)
    for (const id of [...paid, ...ended(3)]) forget(id)
    return paid.some((id) => own.includes(id))
  }

  const choiceOf = (method: string, amount: unknown) => `${method} ${toBig(amount)}`

  /** Leads to the unpaid payment again, if there is one for this method and amount. */
  function reopen(method: string, amount?: unknown) {
    const begun = unpaid.get(choiceOf(method, amount))
    if (begun && !busy.value) present(begun)
    return !!begun
  }

  /**
   * Leads the user to where the payment is made: an unpaid one with the same method and amount, or else a new one, which
   * asks first if the debt may have been paid. Answers only for a new one.
   */
  async function pay(
    method: string,
    create: () => Promise<ApiReply<Maybe<Payment>>>,
    { amount, success }: { amount?: unknown; success?: string } = {},
  ): Promise<Outcome | undefined> {
    if (busy.value || isClosed || reopen(method, amount)) return
    step.value = 'creating'
    const release = loading.hold()
    try {
      if (await lookBack()) {
        tellPaid()
        return 'paid'
      }
      const isBegun = debts.some((debt) => begunOf(debt).length)
      if (isBegun && !(await ask(`该${word}已发起过支付，如已付款请勿重复支付。确定重新发起吗？`))) return
      const { code, msg, data } = await create()
      if (code !== 200) {
        toast(msg || '操作失败')
        return 'refused'
      }
      const said = data?.msg || msg
      if (isSame(data?.pay_status, 2)) {
        toast(success || said, { icon: 'success' })
        finish(delays[0])
        return 'paid'
      }
      const next = wayOf(method, data)
      for (const debt of debts) remember(debt, [...begunOf(debt), next?.id ?? ''])
      if (next && !isClosed) {
        unpaid.set(choiceOf(method, amount), next)
        present(next)
        return 'presented'
      }
      // How a payment that was made without the app stands, only the service can say.
      const isOnline = method === 'wechat' || method === 'alipay'
      if (!isClosed) toast(isOnline ? '未能发起支付，请核对后重试或更换支付方式' : said, { duration: 3000 })
      announce(events)
      return 'unfit'
    } catch (error) {
      if (!(error instanceof LostAnswer)) throw error
      announce(events)
      return 'lost'
    } finally {
      release()
      if (step.value === 'creating') step.value = 'idle'
    }
  }

  function tellPaid() {
    toast(`${word}支付成功,1s后跳转`)
    finish(delays[1])
  }

  function close() {
    if (step.value === 'open') step.value = 'idle'
  }

  /** Asks whether the money has arrived. */
  async function check() {
    if (step.value !== 'open' || isChecking.value) return
    isChecking.value = true
    const { code, msg, data } = await statusOf(way.value!.id)
    isChecking.value = false
    if (code !== 200) return toast(msg || '操作失败')
    if (isSame(data?.status, 1)) {
      toast(`${word}待支付`)
    } else if (isSame(data?.status, 2)) {
      tellPaid()
    } else if (isSame(data?.status, 3)) {
      toast(`${word}支付失败,请再次支付!`)
      forget(way.value!.id)
      close()
    }
  }

  return reactive({
    /** From the tap until the popup is closed unpaid and no check is out; for good once it is paid. */
    busy,
    isOpen: computed(() => step.value === 'open'),
    isChecking,
    /** The web page that takes the money, for a QR code; empty when a payment app has taken over. */
    address: computed(() => way.value?.page ?? ''),
    pay,
    reopen,
    check,
    close,
  })
}
