// Shared by the charges for electricity and water. Amounts are exact decimals, and halves are rounded away from zero.
import { fillForm, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import { yearsFromToday } from '@/values/date'
import type { Id } from '@/values/id'
import { isNumber, numberOf, atLeastZero } from '@/values/money'
import type { TouBand } from './touBand'

/** An extra fee or a discount in a form. */
export interface FeeEntry {
  fee_name: string
  fee_amount: Figure
}

/** The names that new entries begin with. */
export const DEFAULT_FEE_NAME = '自定义费用'
export const DEFAULT_DISCOUNT_NAME = '自定义优惠'

/** The suffix of a field for one price band, such as `price_j`. Empty for the single rate. */
export type Band = '' | `_${TouBand}`

export interface ReadPeriod {
  start_date: string
  end_date: string
}

/** The meter that a row was read from; a row entered by hand has none. */
export interface RowMeter {
  device_id?: Maybe<Id>
  device_no?: Maybe<Code>
  device_name?: Maybe<string>
}

export const meterName = ({ device_no, device_name }: RowMeter) => textOf(device_no) || textOf(device_name)

export const isFromMeter = (row: RowMeter) => !!(textOf(row.device_id) || meterName(row))

/** Usage times price, not rounded. A negative usage or price counts as 0. */
export const costOfUse = (usage: unknown, price: unknown) =>
  atLeastZero(usage).times(atLeastZero(numberOf(price)))

const decimalsOf = (value: unknown) => /\.(\d+)/.exec(textOf(value))?.[1]?.length ?? 0

/** End minus start. By default with as many decimals as the reading that has more of them. */
export const usageOf = (
  start: unknown,
  end: unknown,
  decimals = Math.max(decimalsOf(start), decimalsOf(end)),
) => atLeastZero(end).minus(atLeastZero(start)).toFixed(decimals)

export type Reading = 'start_num' | 'end_num'
type Readings = RowMeter & Partial<Record<`${Reading | 'use_num'}${Band}`, Figure>>

export interface UsageRule {
  /** Rounds the usage to this many decimals, and keeps it as text instead of a number. */
  decimals?: number
  /** Compute the usage even without an end reading. It is then negative. */
  allowMissingEnd?: boolean
}

/** Sets a reading and updates the usage. */
export function setReading(row: Readings, reading: Reading, band: Band, value: Figure, rule: UsageRule = {}) {
  row[`${reading}${band}`] = value
  const [start, end] = [row[`start_num${band}`], row[`end_num${band}`]]
  // Without a start reading, the result would be all that the meter has ever counted.
  if (isFromMeter(row) && !isNumber(start)) {
    if (reading === 'start_num') row[`use_num${band}`] = ''
    return
  }
  if (!rule.allowMissingEnd && !numberOf(end)?.gte(0)) {
    if (reading === 'end_num') row[`use_num${band}`] = ''
    return
  }
  const usage = usageOf(start, end, rule.decimals)
  row[`use_num${band}`] = rule.decimals ? usage : Number(usage)
}

/** These fields of a record, unchanged; missing ones are empty. */
export const pickFields = <F extends string>(fields: readonly F[], source: Maybe<object>) =>
  fillForm(Object.fromEntries(fields.map((field) => [field, ''])) as Record<F, Figure>, source)

/** A row's dates; missing ones are `none`. */
export const periodFrom = (
  row: Maybe<Partial<Record<keyof ReadPeriod, unknown>>>,
  none = '',
): ReadPeriod => ({
  start_date: textOf(row?.start_date, none),
  end_date: textOf(row?.end_date, none),
})

/** The range of the date pickers of a bill. */
export const tenYearsAround = () => ({ min: yearsFromToday(-10), max: yearsFromToday(10) })
