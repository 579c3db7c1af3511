import { storage } from '@/framework'
import { DAY } from '@/services/cache'
import { session } from '@/services/session'
import type { Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

interface UnsettledPayment {
  /** Empty if the service returned none. Nobody can look up such a payment, so the user is asked for a day. */
  id: Id
  debts: string[]
  at: number
}

/**
 * Payments of these debts from the last 24 hours, made on any page, of which the user doesn't know yet whether they
 * arrived. Stored, because the phone may close the app while the payment app is open.
 */
export function unsettledPayments(debts: string[]) {
  const key = `begun ${session.user?.mobile}`
  const all = () =>
    (storage.get<UnsettledPayment[]>(key) ?? []).filter(({ at }) => Date.now() - at < DAY * 1000)
  return {
    /** In the order of creation. An id appears twice if the service has returned an open payment again. */
    ids: () => all().flatMap((one) => (one.debts.some((debt) => debts.includes(debt)) ? one.id : [])),
    /** Milliseconds since the payment was created. */
    age: (id: Id) => Date.now() - (all().find((one) => one.id === id)?.at ?? 0),
    add: (id: Maybe<Id>) => storage.set(key, [...all(), { id: id ?? '', debts, at: Date.now() }]),
    forget: (ids: Id[]) =>
      storage.set(
        key,
        all().filter(({ id }) => !ids.includes(id)),
      ),
  }
}
