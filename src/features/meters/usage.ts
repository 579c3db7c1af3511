import { touBands, type TouBand } from '@/features/charges/touBand'
import type { Figure, Maybe } from '@/values/answer'
import { toBig } from '@/values/money'

type Figures<Name extends string> = Partial<Record<Name, Figure>>

/** A reading: the total and, for electricity, the price bands. */
export type Readings = Figures<'read_num' | `read_num_${TouBand}`>

/** A meter's reading and usage on one day. */
export interface DayLogEntry extends Readings, Figures<'use_num' | `${TouBand}_use_num`> {
  add_time?: Maybe<string>
}

/** A property's usage on one day or in one month. */
export interface UsageRow {
  day?: Maybe<string>
  month?: Maybe<string>
  electric_meter?: Maybe<Figures<'use_num' | `use_num_${TouBand}`>>
  water_meter?: Maybe<Figures<'use_num'>>
}

export type EnergySummary = Figures<
  'month_use_num' | 'yesterday_use_num' | 'normal_num' | 'abnormal_num' | 'abnormal_days'
>
export type EnergyStatistics = Partial<Record<'electric_meter' | 'water_meter', Maybe<EnergySummary>>>

/** The usage of a property's meters on one day, and how many of them could be read. */
export interface DayUsage {
  day: string
  ele_use_num?: Figure
  ele_read_success_num?: Figure
  ele_read_fail_num?: Figure
  water_use_num?: Figure
  water_read_success_num?: Figure
  water_read_fail_num?: Figure
}

/** The usage in a period, with two decimals and never below 0. */
export const totalText = (use: unknown) => (toBig(use).gt(0) ? toBig(use).toFixed(2) : '0.00')

/** A line for each price band, such as "尖：1.20". */
export const bandLines = (valueOf: (band: TouBand) => string) =>
  touBands.map(({ letter, name }) => `${name}：${valueOf(letter)}`)

/** The reading times the meter's multiplier, which is its actual usage. */
export const actualUse = (beilv: Figure, reading: Figure) =>
  toBig(beilv).gt(0) && toBig(reading).gt(0) ? toBig(beilv).times(toBig(reading)).toFixed(4) : '0.00'
