import { isNothing, type Code, type Figure, type Maybe } from '@/values/answer'
import { toBig } from '@/values/money'
import { findOption, isSame } from '@/values/option'

/** How rent is paid: `pay_method_f` months at a time, with `pay_method_y` months of rent as the deposit. */
export interface PayCycle {
  pay_method_f: Code
  pay_method_y: Code
}

const CUSTOM_DEPOSIT = -1

export const payCycleColumns = [
  [
    { label: '付一', value: 1 },
    { label: '付三', value: 3 },
    { label: '付十二', value: 12 },
  ],
  [
    { label: '无押金', value: 0 },
    { label: '押一', value: 1 },
    { label: '押二', value: 2 },
    { label: '押三', value: 3 },
    { label: '自定义押金', value: CUSTOM_DEPOSIT },
  ],
]

/**
 * Two stored codes as the values of a picker with two columns. A missing code becomes an empty text, and so does a 0,
 * except in the second column if the first has a value.
 */
export function pickerValues(first: Maybe<Code>, second: Maybe<Code>): [Code, Code] {
  const hasFirst = !isNothing(first) && !isSame(first, 0)
  const hasSecond = !isNothing(second) && (hasFirst || !isSame(second, 0))
  return [hasFirst ? first! : '', hasSecond ? second! : '']
}

/** A pay cycle as text, such as 付三押二, or with digits if the picker doesn't offer it, such as 付6押4. */
export const cycleText = (terms: PayCycle & Deposit) =>
  [terms.pay_method_f, depositChoice(terms)]
    .map((value, column) => {
      const offered = findOption(payCycleColumns[column]!, value)
      return offered?.label ?? (isNothing(value) ? '' : `${column ? '押' : '付'}${value}`)
    })
    .join('')

type Deposit = Pick<PayCycle, 'pay_method_y'> & { room_deposit?: Figure }

/** What is selected in the picker's column for the deposit. An amount without stored months counts as 自定义押金. */
export const depositChoice = ({ pay_method_y, room_deposit }: Deposit) =>
  isNothing(pay_method_y) && toBig(room_deposit).gt(0) ? CUSTOM_DEPOSIT : pay_method_y

/** Whether the deposit is a custom amount instead of some months of rent. */
export const hasCustomDeposit = (terms: Deposit) => isSame(depositChoice(terms), CUSTOM_DEPOSIT)
export const customDeposit = (room_deposit: Figure) => ({ room_deposit, pay_method_y: CUSTOM_DEPOSIT })

/** Rent times deposit months. Empty for a custom deposit, and while rent or months are missing. */
export function depositFor(cycle: PayCycle, rent: Figure, decimals = 2) {
  const isUnknown = isNothing(cycle.pay_method_y) || hasCustomDeposit(cycle) || toBig(rent).lte(0)
  return isUnknown ? '' : toBig(rent).times(toBig(cycle.pay_method_y)).toFixed(decimals)
}
