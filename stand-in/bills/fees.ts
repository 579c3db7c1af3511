import { defaultPrices } from '../charges/prices'
import type { Contract, Fee } from '../leases/records'
import { money, round, sum } from '../money'
import type { World } from '../world'
import type { Bill, MeterCharge } from './records'

/** The field suffixes of the four time-of-use bands: sharp, peak, flat and valley. */
export const touBands = ['_j', '_f', '_p', '_g']

/** The prices of the contract's schemes, or the default ones. */
export function energyTerms(world: World, contract: Contract) {
  const configOf = (schemeId: number | '') =>
    world.chargeSchemes.find(({ id }) => String(id) === String(schemeId))?.charge_config
  const electric = configOf(contract.electricity_charge_scheme_id) ?? { price: money(defaultPrices.electric) }
  const banded = ['', ...touBands].flatMap((band) => [
    [`electricity_price${band}`, electric[`price${band}`] ?? ''],
    [`electricity_service_fee${band}`, electric[`service_price${band}`] ?? ''],
  ])
  return {
    bill_generate_day: contract.bill_generate_day,
    electricity_mode: Number(electric.electricity_mode ?? 1),
    ...Object.fromEntries(banded),
    electricity_service_fee_name:
      String(electric.is_service) === '1' ? electric.service_name || '服务费' : '',
    water_price: configOf(contract.water_charge_scheme_id)?.price ?? money(defaultPrices.water),
    hot_water_price: configOf(contract.hot_water_charge_scheme_id)?.price ?? '',
  }
}

/** Anything but a number above 0 becomes 0. */
const atLeastZero = (value: unknown) => Math.max(0, parseFloat(String(value)) || 0)

/** Rounds to 0.01 yuan. Halves are rounded up, even if their binary fraction is slightly too small. */
export const toFen = (amount: number) => round(amount + Math.sign(amount) * 1e-8)

export const bandsOf = (row: MeterCharge) => (Number(row.electricity_mode) === 2 ? touBands : [''])

const cost = (row: MeterCharge, price: string) =>
  bandsOf(row).reduce(
    (all, band) => all + atLeastZero(row[`use_num${band}`]) * atLeastZero(row[price + band]),
    0,
  )

const serviceCost = (row: MeterCharge) => (row.service_fee_name ? cost(row, 'service_price') : 0)

export const waterCost = (row: MeterCharge) => toFen(cost(row, 'price'))

const totalFee = (fees: Fee[]) => toFen(fees.reduce((all, fee) => all + atLeastZero(fee.fee_amount), 0))

/** A bill's fees by kind. An electricity row is rounded only once, so that its two fees add up to the form's total. */
export function feesOf(bill: Bill) {
  const rows = bill.electricity_fee_list
  const electricity = sum(rows.map((row) => toFen(cost(row, 'price') + serviceCost(row))))
  const service = sum(rows.map((row) => toFen(serviceCost(row))))
  const hotWater = bill.hot_water_fee_info
  return {
    rent_fee: bill.rent_fee,
    deposit_fee: bill.deposit_fee,
    electricity_fee: round(electricity - service),
    electricity_service_fee: service,
    water_fee: sum(bill.water_fee_list.map(waterCost)),
    hot_water_fee: hotWater
      ? toFen(atLeastZero(hotWater.hot_water_fee_usage) * atLeastZero(hotWater.hot_water_price))
      : 0,
    electricity_shared_fee: bill.electricity_shared_fee ?? 0,
    water_shared_fee: bill.water_shared_fee ?? 0,
    other_fee: totalFee(bill.other_fee_info),
    other_derate_fee: totalFee(bill.other_derate_info),
  }
}
