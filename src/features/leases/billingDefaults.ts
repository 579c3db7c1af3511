// A property's defaults for bills and energy. They contain the prices themselves instead of schemes.
import type { FeeEntry } from '@/features/charges/charge'
import { touBands, type TouBand } from '@/features/charges/touBand'
import { fillForm, isNothing, type Code, type Figure } from '@/values/answer'
import { sumOf } from '@/values/fee'
import { toBig } from '@/values/money'
import { isSame } from '@/values/option'
import { blankBillDays, blankIncrease } from './terms'

/** A single rate and the rates of the four bands, all empty. */
const blankRates = <F extends string>(field: F) =>
  Object.fromEntries(
    [field, ...touBands.map(({ letter }) => `${field}_${letter}`)].map((name) => [name, '']),
  ) as Record<F | `${F}_${TouBand}`, Figure>

export const blankPrices = () => blankRates('electricity_price')
export const blankServiceFees = () => blankRates('electricity_service_fee')

export const blankElectricity = () => ({
  /** 1 one rate, 2 one for each band of the day. */
  electricity_mode: 1 as Code,
  ...blankPrices(),
  electricity_service_fee_name: '',
  ...blankServiceFees(),
})
export type Electricity = ReturnType<typeof blankElectricity>

/** The data of the form for the electricity price, with its two switches. */
export type ElectricityPriceForm = Electricity & { hasBands: boolean; hasServiceFee: boolean }

export function electricityFormOf(record: Partial<Electricity>): ElectricityPriceForm {
  const fee = fillForm({ electricity_service_fee_name: '', ...blankServiceFees() }, record)
  return {
    hasBands: isSame(record.electricity_mode, 2),
    hasServiceFee: !Object.values(fee).every(isNothing),
    ...fillForm(blankElectricity(), record),
  }
}

export function billingDefaultsOf(record: object) {
  const blank = {
    ...blankBillDays(),
    ...blankElectricity(),
    water_price: '' as Figure,
    hot_water_price: '' as Figure,
    ...blankIncrease(),
    overdue_fine: '' as Figure,
    bill_review_method: 1 as Code,
    other_fee: [] as FeeEntry[],
  }
  const form = fillForm(blank, record)
  const isSet = (value: unknown) => Number(value) > 0
  if (!isSet(form.increase_year) || !isSet(form.increase_rate)) Object.assign(form, blankIncrease())
  if (!isSet(form.overdue_fine)) form.overdue_fine = ''
  for (const choice of ['electricity_mode', 'bill_review_method'] as const)
    if (!isSet(form[choice])) form[choice] = 1
  return form
}

/** The price of a kWh including the service fee: one line, or one for each band. */
export function electricityLines(terms: Electricity) {
  if (!isSame(terms.electricity_mode, 2)) {
    const parts = [terms.electricity_price, terms.electricity_service_fee]
    return [`${parts.every(isNothing) ? '0.00' : toBig(parts[0]).plus(toBig(parts[1])).toFixed()}元/度`]
  }
  return touBands.map(({ letter, name }) => {
    const price = terms[`electricity_price_${letter}`]
    const total = isNothing(terms.electricity_service_fee_j)
      ? toBig(price).toFixed()
      : sumOf(price, terms[`electricity_service_fee_${letter}`])
    return `${name}：${total}元/度`
  })
}
