import { computed, onBeforeUnmount, reactive, ref, shallowRef } from 'vue'
import { openUrl } from '@/device/links'
import { emitAppEvent, ask, loading, toast, useResumableTimeout, type EventName } from '@/framework'
import { $api } from '@/services/api'
import { $https, UnknownOutcomeError, type ApiReply } from '@/services/https'
import { session } from '@/services/session'
import { withTimeout } from '@/services/withTimeout'
import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { toBig } from '@/values/money'
import { isSame } from '@/values/option'
import { checkoutOf, type Checkout, type Payment } from './checkout'
import { unsettledPayments } from './unsettledPayments'

/** 1: open; 2: paid; 3: failed. */
type PaymentStatus = Maybe<{ status?: Maybe<Code> }>

/** The outcome of `pay`. The user has been told, except after `none`. */
type Outcome =
  | 'paid' // This payment or an earlier one has arrived, or the service has accepted an offline one.
  | 'presented' // The user can now pay it outside the app.
  | 'refused'
  | 'notOpened' // Created, but there is nothing to open, as for an offline payment, or the app can't open it.
  | 'lost' // No response: the service may have created a payment or an order.
  | 'notSent' // The user declined or has to check the amount first, or the page was busy or has closed.
  | 'none' // Without `create`: no earlier payment has arrived or can be shown again.

interface Options {
  /** What is paid, as the messages call it: 账单, 预存, 订单. */
  subject: string
  /** Milliseconds until `onPaid`: `atOnce` if the first reply already says paid, `checked` after a later check. */
  delays: [atOnce: number, checked: number]
  /** Emitted before `onPaid`, and whenever a payment may have arrived unnoticed. */
  events?: readonly EventName[]
  /** A name for each thing to pay, the same on all pages where it can be paid. */
  debts: string[]
  /** The amount left to pay as shown on the page, and how to reload it. */
  amountDue?: { get: () => unknown; reload: () => Promise<boolean> }
  /**
   * Leaves the page. After an earlier payment has arrived (`wasEarlier`), open a page that shows what is left to pay.
   */
  onPaid: (wasEarlier: boolean) => void
}

/** How long a payment app may take to open, in milliseconds. */
const HANDOVER = 3000
/** Longest wait for each look-up before a payment. What gets no response counts as unknown. */
const LOOKUP_TIMEOUT = 5000
/** Longest wait for the amount of an offline payment, which can't be declared without it. */
const AMOUNT_TIMEOUT = 15_000
/** A QR code is valid for 15 minutes. It is shown again only if enough of them are left. */
const MAX_CODE_AGE = 10 * 60_000

/**
 * Online payment: the service creates it, the money is paid outside the app, and the user confirms it in
 * `PaymentPopup`.
 */
export function usePayment({ subject, delays, events = [], debts, amountDue, onPaid }: Options) {
  const afterDelay = useResumableTimeout()
  const step = ref<'idle' | 'creating' | 'handingOver' | 'open' | 'paid'>('idle')
  const isChecking = ref(false)
  const busy = computed(() => step.value !== 'idle')
  const unsettled = unsettledPayments(debts)
  /** The payment that this page has opened last. `purpose` holds its method, its amount and the amount due. */
  const checkout = shallowRef<Checkout & { purpose: string }>()
  let isClosed = false
  let latestCheck = 0

  onBeforeUnmount(() => {
    isClosed = true
    if (checkout.value && step.value !== 'paid') emitAppEvent(events)
  })

  function present(next: Checkout & { purpose: string }) {
    checkout.value = next
    step.value = next.pageUrl ? 'open' : 'handingOver'
    if (next.appLink) openUrl(next.appLink)
    if (!next.pageUrl) afterDelay(HANDOVER, () => (step.value = 'open'))
    return 'presented' as const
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

  /** Asks the service for the state of earlier payments, and forgets the failed ones. */
  async function checkEarlier(earlierIds = unsettled.ids()) {
    const ids = [...new Set(earlierIds)]
    const replies = await Promise.all(
      ids.map((id) => $https.tryGet<PaymentStatus>($api.tenantlink.checkPayStatus(id), {}, LOOKUP_TIMEOUT)),
    )
    const idsWith = (status: number) => ids.filter((_, index) => isSame(replies[index]!.data?.status, status))
    unsettled.forget(idsWith(3))
    return { paid: idsWith(2), open: idsWith(1) }
  }

  const arrivedText = ({ length }: Id[]) => `之前的${length > 1 ? `${length}笔` : ''}${subject}付款已到账`

  /** The amounts on this page are outdated, so tell the user about the earlier payments and leave without paying. */
  function finishEarlier(paid: Id[]) {
    unsettled.forget(paid)
    toast(`${arrivedText(paid)}，本次未扣款`, { duration: 4000 })
    return finish(delays[1], true)
  }

  /** The last payment, if it has the same purpose and can still be paid, and all earlier ones are known to be unpaid. */
  function findReusable(purpose: string, openIds: Id[]) {
    const last = checkout.value
    const ids = unsettled.ids()
    const isLatest = last?.id === ids[ids.length - 1]
    const areAllOpen = ids.every((id) => openIds.includes(id))
    if (last?.purpose === purpose && isLatest && areAllOpen && unsettled.age(last.id) < MAX_CODE_AGE)
      return last
  }

  async function createPayment(
    method: string,
    create: () => Promise<ApiReply<Maybe<Payment>>>,
    purpose: string,
    successText?: string,
  ) {
    const { code, msg, data } = await create()
    if (code !== 200) {
      toast(msg || '操作失败')
      return 'refused'
    }
    const text = data?.msg || msg
    if (isSame(data?.pay_status, 2)) {
      toast(successText || text, { icon: 'success' })
      return finish(delays[0])
    }
    unsettled.add(data?.pay_info?.pay_log_id)
    const next = checkoutOf(method, data)
    if (next && !isClosed) return present({ ...next, purpose })
    // For an offline payment, show the service's message.
    const isOnline = method === 'wechat' || method === 'alipay'
    if (!isClosed) toast(isOnline ? '未能发起支付，请核对后重试或更换支付方式' : text, { duration: 3000 })
    emitAppEvent(events)
    return 'notOpened'
  }

  /**
   * Opens a payment. If an earlier one has arrived, nothing is paid. If the last one can still be paid, it is shown
   * again. Otherwise the user confirms that earlier payments may exist, and a new one is created. `isOffline`: the user
   * only declares a payment, and the service takes it for whatever is due by now, so the user must have seen that amount.
   */
  async function pay(
    method: string,
    create?: () => Promise<ApiReply<Maybe<Payment>>>,
    { amount, success, isOffline }: { amount?: unknown; success?: string; isOffline?: boolean } = {},
  ): Promise<Outcome> {
    if (busy.value) return 'notSent'
    step.value = 'creating'
    const due = toBig(amountDue?.get())
    const purpose = [method, toBig(amount), due].join(' ')
    // Closed counts as changed: when other fees are due, a new `FeePayment` replaces this one.
    const hasChanged = () => isClosed || !toBig(amountDue?.get()).eq(due)
    const hideLoading = loading.show()
    try {
      const { paid, open } = await checkEarlier()
      if (isClosed) return 'notSent'
      if (paid.length) return finishEarlier(paid)

      const last = findReusable(purpose, open)
      const timeout = isOffline ? AMOUNT_TIMEOUT : LOOKUP_TIMEOUT
      // Not needed for a new online payment, since the service compares its amount with what is due.
      const isAmountLoaded =
        !amountDue || ((last || isOffline) && (await withTimeout(amountDue.reload(), timeout)))
      if (last && isAmountLoaded && !hasChanged()) return present(last)
      if (!create) return 'none'

      // Without a login, go on: the request then offers to log in again.
      if (isOffline && !isAmountLoaded && session.token) {
        if (!isClosed) toast(`${subject}金额加载失败，请重试`)
        return 'notSent'
      }
      const question = '您已发起过支付，如已付款，请勿重复支付。确定重新发起吗？'
      if (unsettled.ids().length && !hasChanged() && !(await ask(question))) return 'notSent'
      if (hasChanged()) {
        toast(`${subject}金额已变化，请核对后再支付`, { duration: 3000 })
        return 'notSent'
      }
      return await createPayment(method, create, purpose, success)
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
    // Ignore the running check. The next payment asks again.
    isChecking.value = false
    latestCheck++
  }

  /** Checks whether the payment has arrived. */
  async function check() {
    if (step.value !== 'open' || isChecking.value) return
    isChecking.value = true
    const current = ++latestCheck
    const { id } = checkout.value!
    const [{ code, msg, data }, { paid }] = await Promise.all([
      $https.tryGetWithRetry<PaymentStatus>($api.tenantlink.checkPayStatus(id), {}),
      checkEarlier(unsettled.ids().filter((one) => one !== id)),
    ])
    if (isClosed || current !== latestCheck) return
    isChecking.value = false
    const isPaid = isSame(data?.status, 2)
    if (isPaid) toast(`${subject}支付成功,1s后跳转`)
    if (paid.length) toast(arrivedText(paid), { duration: 4000 })
    if (isPaid || paid.length) {
      unsettled.forget(isPaid ? [id, ...paid] : paid)
      finish(delays[1], !isPaid)
    } else if (code !== 200) {
      toast(msg || '操作失败')
    } else if (isSame(data?.status, 1)) {
      toast(`${subject}待支付`)
    } else if (isSame(data?.status, 3)) {
      toast(`${subject}支付失败,请再次支付!`)
      unsettled.forget([id])
      close()
    }
  }

  return reactive({
    /** True from the tap until nothing was opened or the popup is closed without payment; stays true once paid. */
    busy,
    isOpen: computed(() => step.value === 'open'),
    isChecking,
    /** The URL of the payment page, for a QR code; empty if a payment app has been opened. */
    pageUrl: computed(() => checkout.value?.pageUrl ?? ''),
    /** Whether the payment opens in an app, perhaps besides the QR code. */
    opensApp: computed(() => !!checkout.value?.appLink),
    pay,
    check,
    close,
  })
}
