import { addUp, toBig } from './money'

/** Fees added up. */
export const sumOf = (...fees: unknown[]) => addUp(fees.map(toBig)).toFixed(2)

/** Quantity times price, rounded to the fen. */
export const costOf = (quantity: unknown, price: unknown) => toBig(quantity).times(toBig(price)).toFixed(2)

/** A percentage of an amount. */
export const shareOf = (amount: unknown, rate: unknown) =>
  toBig(amount).times(toBig(rate)).div(100).toFixed(2)
