import type { Figure, Maybe } from '@/values/answer'
import { today } from '@/values/date'
import { isBlank } from '@/values/input'
import { isNegative, numberOf, atLeastZero } from '@/values/money'
import { costOfUse, periodFrom, pickFields, setReading, type ReadPeriod, type UsageRule } from './charge'

const figures = ['price', 'start_num', 'end_num', 'use_num', 'amount'] as const
export type WaterFigure = Exclude<(typeof figures)[number], 'amount'>

/** One meter's water over one period, as a bill stores it. */
export type WaterRow = ReadPeriod & Record<(typeof figures)[number], Figure>

type LooseRow = Partial<Record<keyof WaterRow, unknown>>

/** Takes only a row's own fields from the `source`; missing ones are empty. */
export const waterRow = (source: LooseRow = {}): WaterRow => ({
  ...pickFields(figures, source),
  ...periodFrom(source),
})

export const waterAmount = ({ use_num, price }: LooseRow) => costOfUse(use_num, price).toFixed(2)

const amountOf = (row: LooseRow) =>
  atLeastZero(row.use_num).gt(0) && numberOf(row.price)?.gte(0) ? waterAmount(row) : 0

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

// `water_fee_info` and `hot_water_fee_info` hold a row under other names, which begin with the kind of water.
const feeInfoNames = {
  price: 'price',
  start_num: 'fee_start',
  end_num: 'fee_end',
  use_num: 'fee_usage',
  start_date: 'fee_start_date',
  end_date: 'fee_end_date',
} as const
const feeInfoFields = Object.entries(feeInfoNames) as [keyof typeof feeInfoNames, string][]

type Kind = 'water' | 'hot_water'
export type WaterFeeInfo<K extends Kind> = Record<
  `${K}_${(typeof feeInfoNames)[keyof typeof feeInfoNames]}`,
  Figure
>

export const toFeeInfo = <K extends Kind>(kind: K, row = waterRow()) =>
  Object.fromEntries(feeInfoFields.map(([field, name]) => [`${kind}_${name}`, row[field]])) as WaterFeeInfo<K>

export const fromFeeInfo = (kind: Kind, feeInfo: Maybe<Record<string, unknown>>) =>
  waterEntry(Object.fromEntries(feeInfoFields.map(([field, name]) => [field, feeInfo?.[`${kind}_${name}`]])))

export interface WaterFee {
  water_fee: Figure
  water_fee_info: WaterFeeInfo<'water'>
}

export interface HotWaterFee {
  hot_water_fee: Figure
  hot_water_fee_info: WaterFeeInfo<'hot_water'>
}
