import type { Code, Maybe } from '@/values/answer'
import { figure, toBig, toTenThousands } from '@/values/money'

type Amount = Maybe<string | number>

/** What one month brought in: prepaid at the meters, and by bills. */
export interface MonthIncome {
  month: Code
  elePrepaidAmount?: Amount
  waterPrepaidAmount?: Amount
  rentAmount?: Amount
  energyAmount?: Amount
  otherFeeAmount?: Amount
  totalAmount?: Amount
  receivedAmount?: Amount
  pendingAmount?: Amount
}

export const prepaidTotal = ({ elePrepaidAmount, waterPrepaidAmount }: MonthIncome) =>
  toBig(elePrepaidAmount).plus(toBig(waterPrepaidAmount)).toFixed(2)

/** Amounts above 10,000 in that unit, so that three fit side by side. */
export const shortAmount = (amount: Amount) =>
  toBig(amount).gt(10000) ? `${toTenThousands(amount)}w` : figure(amount, '0.00')
