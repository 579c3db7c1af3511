// How rent and deposit change with the user's input. Loaded values are never recalculated.
import { depositChoice, depositFor, hasCustomDeposit } from '@/features/properties/payCycle'
import { fillForm, isNothing, type Code } from '@/values/answer'
import { costOf } from '@/values/fee'
import { isEmptyFigure, toBig } from '@/values/money'
import { isSame } from '@/values/option'
import { blankRent, rentSummary, type Rent } from './terms'

/** `isByArea`: the rent is computed from the area. */
export type RentForm = Rent & { isByArea: boolean }

/** The form for these terms. If they have no rent yet, the first entries of the pay cycle are preselected. */
export function rentFormOf(terms: Partial<Rent> = {}): RentForm {
  const given = fillForm(blankRent(), terms)
  const start = { ...blankRent(), pay_method_f: 1, pay_method_y: 0 }
  const rent = rentSummary(given) ? given : fillForm(start, { ...given, room_rent: '', room_deposit: '' })
  const rent_calc_type = isEmptyFigure(terms.rent_calc_type) ? 1 : terms.rent_calc_type!
  const isByArea = isSame(rent_calc_type, 2) && !isNothing(rent.centiare_price) && !isNothing(rent.centiare)
  return { isByArea, ...rent, rent_calc_type }
}

export function setCycle(rent: RentForm, pay_method_f: Code, pay_method_y: Code) {
  const isOtherDeposit = !isSame(pay_method_y, depositChoice(rent))
  Object.assign(rent, { pay_method_f, pay_method_y })
  if (isOtherDeposit) rent.room_deposit = depositFor(rent, rent.room_rent)
}

/** Sets the deposit that follows from the rent, unless a custom one was agreed. */
function setDeposit(rent: RentForm, amount: string) {
  if (!hasCustomDeposit(rent)) rent.room_deposit = amount
}

export function setMonthlyRent(rent: RentForm, amount: string) {
  if (isSame(amount, rent.room_rent)) return
  rent.room_rent = amount
  setDeposit(rent, Number(rent.pay_method_y) > 0 ? costOf(amount, rent.pay_method_y) : '')
  if (!isSame(rent.rent_calc_type, 1)) rent.rent_calc_type = 1
}

export function setAreaFactor(rent: RentForm, field: 'centiare' | 'centiare_price', value: string) {
  if (isSame(value, rent[field])) return
  rent[field] = value
  if (toBig(field === 'centiare' ? rent.centiare_price : rent.centiare).lte(0)) return
  rent.room_rent = costOf(rent.centiare, rent.centiare_price)
  setDeposit(rent, costOf(rent.room_rent, rent.pay_method_y))
}

/** Switches between a rent that is computed from the area and one that is typed. Both begin empty. */
export function setAreaPricing(rent: RentForm, isByArea: boolean) {
  const rent_calc_type = isByArea ? 2 : 1
  Object.assign(rent, { isByArea, rent_calc_type, centiare_price: '', centiare: '' })
  setDeposit(rent, '')
  if (isByArea) rent.room_rent = ''
  else setMonthlyRent(rent, '')
}
