import type { FeeEntry } from '@/features/charges/charge'
import { addUp, numberOf, atLeastZero, toBig } from '@/values/money'

/** Bills store each amount rounded to the fen, so the total must add up rounded amounts. */
const toFen = (amount: unknown) => toBig(numberOf(amount)).round(2)

/** The sum of all entries above 0. */
export const feeSum = (entries: FeeEntry[]) =>
  addUp(entries.map(({ fee_amount }) => atLeastZero(toFen(fee_amount))))

/** Rent, deposit, utilities and extra fees, minus the discounts. May be negative. */
export const billTotal = (parts: unknown[], fees: FeeEntry[], discounts: FeeEntry[]) =>
  addUp([...parts.map(toFen), feeSum(fees)])
    .minus(feeSum(discounts))
    .toFixed(2)

const WAIVER = '优惠滞纳金'

/** A discount that cancels the remaining late fee, if there is one. */
export function lateFeeWaiver(accruedLateFee: unknown, discounts: FeeEntry[]): FeeEntry | undefined {
  const left = toBig(accruedLateFee).minus(feeSum(discounts.filter(({ fee_name }) => fee_name === WAIVER)))
  return left.gt(0) ? { fee_name: WAIVER, fee_amount: left.toFixed(2) } : undefined
}
