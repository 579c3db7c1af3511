import { addUp, toBig } from './money'

/** Fees added up. */
export const sumOf = (...fees: unknown[]) => addUp(fees.map(toBig)).toFixed(2)

/** What a meter's use costs. */
export const costOf = (use: unknown, price: unknown) => toBig(use).times(toBig(price)).toFixed(2)

/** A percentage of an amount. */
export const shareOf = (amount: unknown, rate: unknown) =>
  toBig(amount).times(toBig(rate)).div(100).toFixed(2)
