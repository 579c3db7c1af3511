import type { FeeEntry } from '@/features/charges/charge'
import { addUp, numberOf, positive, toBig } from '@/values/money'

/** A bill keeps each amount to the fen, so its total must be made of the rounded ones. */
const toFen = (amount: unknown) => toBig(numberOf(amount)).round(2)

/** Entries that are not above 0 are sent, but don't count. */
export const feeSum = (entries: FeeEntry[]) =>
  addUp(entries.map(({ fee_amount }) => positive(toFen(fee_amount))))

/** The parts and the extra fees less the derates; it may be negative. */
export const billTotal = (parts: unknown[], fees: FeeEntry[], derates: FeeEntry[]) =>
  addUp([...parts.map(toFen), feeSum(fees)])
    .minus(feeSum(derates))
    .toFixed(2)

const WAIVER = '优惠滞纳金'

/** The derate that waives what is left of an incurred late fee, if anything is. */
export function lateFeeWaiver(incurred: unknown, derates: FeeEntry[]): FeeEntry | undefined {
  const left = toBig(incurred).minus(feeSum(derates.filter(({ fee_name }) => fee_name === WAIVER)))
  return left.gt(0) ? { fee_name: WAIVER, fee_amount: left.toFixed(2) } : undefined
}
