import { isBlank } from '@/ui/submit'
import type { Figure, Maybe } from '@/values/answer'
import { isNegative, numberOf, positive } from '@/values/money'
import {
  costOfUse,
  periodFrom,
  pickFields,
  setReading,
  today,
  type ReadPeriod,
  type UsageRule,
} from './charge'

const figures = ['price', 'start_num', 'end_num', 'use_num', 'amount'] as const
export type WaterFigure = Exclude<(typeof figures)[number], 'amount'>

/** One meter's water over one period, as a bill stores it. */
export type WaterRow = ReadPeriod & Record<(typeof figures)[number], Figure>

type LooseRow = Partial<Record<keyof WaterRow, unknown>>

/** A row with only these fields of the `source`; missing ones are empty. */
export const waterRow = (source: LooseRow = {}): WaterRow => ({
  ...pickFields(figures, source),
  ...periodFrom(source),
})

export const waterAmount = ({ use_num, price }: LooseRow) => costOfUse(use_num, price).toFixed(2)

const amountOf = (row: LooseRow) =>
  positive(row.use_num).gt(0) && numberOf(row.price)?.gte(0) ? waterAmount(row) : 0

/** A row as form data. A stored amount stays until a number is changed. */
export const waterEntry = (source: LooseRow = {}): WaterRow => ({
  ...waterRow({ ...source, amount: isBlank(source.amount) ? amountOf(source) : source.amount }),
  ...periodFrom(source, today()),
})

/** Sets a number and updates usage and amount. */
export function setWaterFigure(row: WaterRow, figure: WaterFigure, value: Figure, rule?: UsageRule) {
  if (figure === 'start_num' || figure === 'end_num') setReading(row, figure, '', value, rule)
  else row[figure] = value
  row.amount = amountOf(row)
}

export function checkWater(row: WaterRow) {
  if ([row.price, row.use_num, row.start_date, row.end_date].some(isBlank)) return '请完善信息'
  if (isNegative(row.use_num)) return '用水量不可为负'
  if (row.start_date > row.end_date) return '抄读结束时间必需大于抄读起始时间'
}

// A "reading" holds the same numbers under other names, which begin with the kind of water.
const readingNames = {
  price: 'price',
  start_num: 'fee_start',
  end_num: 'fee_end',
  use_num: 'fee_usage',
  start_date: 'fee_start_date',
  end_date: 'fee_end_date',
} as const
const readingFields = Object.entries(readingNames) as [keyof typeof readingNames, string][]

type Kind = 'water' | 'hot_water'
export type WaterReading<K extends Kind> = Record<
  `${K}_${(typeof readingNames)[keyof typeof readingNames]}`,
  Figure
>

export const toReading = <K extends Kind>(kind: K, row = waterRow()) =>
  Object.fromEntries(readingFields.map(([field, name]) => [`${kind}_${name}`, row[field]])) as WaterReading<K>

export const fromReading = (kind: Kind, reading: Maybe<Record<string, unknown>>) =>
  waterEntry(Object.fromEntries(readingFields.map(([field, name]) => [field, reading?.[`${kind}_${name}`]])))

/** The value under the hand-off key `waterFeeFlgData`. */
export interface WaterFee {
  water_fee: Figure
  water_fee_info: WaterReading<'water'>
}

/** The value under the hand-off key `hot_waterFeeFlgData`. */
export interface HotWaterFee {
  hot_water_fee: Figure
  hot_water_fee_info: WaterReading<'hot_water'>
}
