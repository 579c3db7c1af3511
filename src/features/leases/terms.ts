// The terms of a lease or a bill template, as their forms send them.
import type { FeeEntry } from '@/features/charges/charge'
import { pickerValues } from '@/features/properties/payCycle'
import { fillForm, isNothing, joined, type Code, type Figure } from '@/values/answer'
import type { Id } from '@/values/id'
import { isEmptyFigure } from '@/values/money'

export const blankRent = () => ({
  pay_method_f: '' as Code,
  pay_method_y: '' as Code,
  room_rent: '' as Figure,
  /** 1: entered as a monthly amount; 2: computed from area and price. */
  rent_calc_type: '1' as Code,
  centiare_price: '' as Figure,
  centiare: '' as Figure,
  room_deposit: '' as Figure,
})
export type Rent = ReturnType<typeof blankRent>

export const blankBillDays = () => ({ bill_generate_day: 1 as Code, bill_payment_day: 3 as Code })
export type BillDays = ReturnType<typeof blankBillDays>

export const blankIncrease = () => ({ increase_year: '' as Figure, increase_rate: '' as Figure })
export type Increase = ReturnType<typeof blankIncrease>

export const blankTerms = () => ({
  ...blankBillDays(),
  ...blankRent(),
  electricity_charge_scheme_id: '' as Id,
  water_charge_scheme_id: '' as Id,
  hot_water_charge_scheme_id: '' as Id,
  ...blankIncrease(),
  overdue_fine: '' as Figure,
  ammeter_auto_cutoff: 2 as Code,
  lock_auto_cutoff: 2 as Code,
  remark: '',
  other_fee: [] as FeeEntry[],
})
export type Terms = ReturnType<typeof blankTerms>

/** What is charged by a scheme. `kind` is the kind of scheme; hot water uses a water scheme. */
export const utilities = [
  { name: 'electricity', field: 'electricity_charge_scheme_id', label: '电费方案', kind: 'electric' },
  { name: 'water', field: 'water_charge_scheme_id', label: '水费方案', kind: 'water' },
  { name: 'hot_water', field: 'hot_water_charge_scheme_id', label: '热水费方案', kind: 'water' },
] as const
export type Utility = (typeof utilities)[number]

/** Fills the `blank` form from a loaded record. A scheme or pay cycle of 0 counts as none. */
export function loadedTerms<F extends Terms>(blank: F, record: object) {
  const terms: Terms = fillForm(blank, record)
  for (const { field } of utilities) if (isEmptyFigure(terms[field])) terms[field] = ''
  const [pay_method_f, pay_method_y] = pickerValues(terms.pay_method_f, terms.pay_method_y)
  return Object.assign(terms, { pay_method_f, pay_method_y }) as F
}

/** Empty if rent and deposit are both missing or 0. If one is set, a 0 of the other is shown, too. */
export const rentSummary = ({ room_rent, room_deposit }: Rent) =>
  isEmptyFigure(room_rent) && isEmptyFigure(room_deposit)
    ? ''
    : joined(
        '、',
        !isNothing(room_rent) && `租金${room_rent}元/月`,
        !isNothing(room_deposit) && `押金${room_deposit}元`,
      )

export const hasIncrease = ({ increase_year, increase_rate }: Increase) =>
  !isEmptyFigure(increase_year) && !isEmptyFigure(increase_rate)

export const increaseSummary = (terms: Increase) =>
  hasIncrease(terms) ? `每${terms.increase_year}年递增${terms.increase_rate}%` : ''

export const lateFeeSummary = (overdue_fine: Figure) =>
  isEmptyFigure(overdue_fine) ? '' : `逾期后，每天收取账单总额的${overdue_fine}%`
