import type { Code, Figure } from '@/values/answer'
import { sumOf } from '@/values/fee'
import { figure, toBig, toTenThousands } from '@/values/money'

/** The income of one month, from prepaid meters and from bills. */
export interface MonthIncome {
  month: Code
  elePrepaidAmount?: Figure
  waterPrepaidAmount?: Figure
  rentAmount?: Figure
  energyAmount?: Figure
  otherFeeAmount?: Figure
  totalAmount?: Figure
  receivedAmount?: Figure
  pendingAmount?: Figure
}

export const prepaidTotal = ({ elePrepaidAmount, waterPrepaidAmount }: MonthIncome) =>
  sumOf(elePrepaidAmount, waterPrepaidAmount)

/** Amounts above 10,000 are shown in units of 10,000 ("w"), so that three fit side by side. */
export const shortAmount = (amount: Figure) =>
  toBig(amount).gt(10000) ? `${toTenThousands(amount)}w` : figure(amount, '0.00')
