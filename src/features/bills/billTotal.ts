import type { FeeEntry } from '@/features/charges/charge'
import { addUp, numberOf, positive, toBig } from '@/values/money'

/** Bills store each amount rounded to the fen, so the total must add up rounded amounts. */
const toFen = (amount: unknown) => toBig(numberOf(amount)).round(2)

/** Entries of 0 or less are sent, but not added up. */
export const feeSum = (entries: FeeEntry[]) =>
  addUp(entries.map(({ fee_amount }) => positive(toFen(fee_amount))))

/** Parts and extra fees minus the derates. May be negative. */
export const billTotal = (parts: unknown[], fees: FeeEntry[], derates: FeeEntry[]) =>
  addUp([...parts.map(toFen), feeSum(fees)])
    .minus(feeSum(derates))
    .toFixed(2)

const WAIVER = '优惠滞纳金'

/** A derate that cancels the remaining late fee, if there is one. */
export function lateFeeWaiver(accruedLateFee: unknown, derates: FeeEntry[]): FeeEntry | undefined {
  const left = toBig(accruedLateFee).minus(feeSum(derates.filter(({ fee_name }) => fee_name === WAIVER)))
  return left.gt(0) ? { fee_name: WAIVER, fee_amount: left.toFixed(2) } : undefined
}
