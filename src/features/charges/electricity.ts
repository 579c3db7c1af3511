import { textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import { today } from '@/values/date'
import { isBlank } from '@/values/input'
import { addUp, isNegative } from '@/values/money'
import { isSame } from '@/values/option'
import { costOfUse, periodFrom, pickFields, type Band, type ReadPeriod } from './charge'
import { touBands } from './touBand'

const timeBands = touBands.map(({ letter }): Band => `_${letter}`)
/** In the order in which a meter reports its readings. */
export const allBands: Band[] = ['', ...timeBands]

const figures = ['start_num', 'end_num', 'use_num', 'price', 'service_price'] as const
export type ElectricityFigure = (typeof figures)[number]
type Field = `${ElectricityFigure}${Band}`

/** One meter's electricity over one period, as a bill stores it. */
export interface ElectricityRow extends ReadPeriod, Record<Field, Figure> {
  /** 1 at a single rate, 2 by the bands of the day. */
  electricity_mode: Code
  /** If empty, there is no service fee, even if the row has prices for it. */
  service_fee_name: string
}

/** A row in the form, with its two switches. */
export interface ElectricityEntry extends ElectricityRow {
  /** Priced by the bands of the day. */
  pfjsflg_1: boolean
  /** With a service fee. */
  pfjsflg_2: boolean
}

/** The charge of a new bill, with its amount. */
export interface ElectricityFee extends ElectricityEntry {
  electricity_fee: number
}

type LooseRow = { [F in keyof ElectricityRow]?: Maybe<ElectricityRow[F]> }

/** An object with the fields of a figure for all bands, such as `price`, `price_j` and so on. */
export const bandFields = <F extends string>(figure: F, valueOf: (band: Band) => Figure) =>
  Object.fromEntries(allBands.map((band) => [figure + band, valueOf(band) ?? ''])) as Record<
    `${F}${Band}`,
    Figure
  >

const fields = figures.flatMap((figure) => allBands.map((band): Field => `${figure}${band}`))

/** Takes only a row's own fields from the `source`; missing ones get a blank value. */
export const electricityRow = (source: LooseRow = {}): ElectricityRow => ({
  electricity_mode: source.electricity_mode || 1,
  ...periodFrom(source),
  ...pickFields(fields, source),
  service_fee_name: textOf(source.service_fee_name),
})

const hasBands = (row: LooseRow) => isSame(row.electricity_mode, 2)
const hasServiceFee = (row: LooseRow) => !isBlank(row.service_fee_name)

/** The bands that a row is charged by. */
export const bandsOf = (row: LooseRow): Band[] => (hasBands(row) ? timeBands : [''])

export const electricityEntry = (source: LooseRow = {}): ElectricityEntry => ({
  pfjsflg_1: hasBands(source),
  pfjsflg_2: hasServiceFee(source),
  ...electricityRow(source),
  ...periodFrom(source, today()),
})

/** What a row costs with its service fee, rounded once. */
export function electricityCharge(row: LooseRow) {
  const cost = (price: 'price' | 'service_price') =>
    bandsOf(row).map((band) => costOfUse(row[`use_num${band}`], row[`${price}${band}`]))
  return addUp([...cost('price'), ...(hasServiceFee(row) ? cost('service_price') : [])]).toFixed(2)
}

export function checkElectricity(entry: ElectricityEntry) {
  const lacks = (price: 'price' | 'service_price') =>
    bandsOf(entry).some((band) => isBlank(entry[`${price}${band}`]))
  // A service fee without a name would be ignored.
  const lacksServiceFee = entry.pfjsflg_2 && (isBlank(entry.service_fee_name) || lacks('service_price'))
  return lacks('price') || lacksServiceFee ? '请完善信息' : undefined
}

/** The question to ask about a usage below 0, which costs nothing, unless the row had it from the start. */
export const usageWarning = (row: LooseRow, initial: LooseRow) =>
  bandsOf(row).some((band) => {
    const use = row[`use_num${band}`]
    return isNegative(use) && !isSame(use, initial[`use_num${band}`])
  })
    ? '用电量为负数，这部分电费将为0元，确定提交吗？'
    : undefined

/** A copy in which the numbers of the unused mode are empty. */
export function withoutUnusedFigures<E extends ElectricityEntry>(entry: E): E {
  const unused = allBands.filter((band) => !bandsOf(entry).includes(band))
  const emptied = figures
    .filter((figure) => figure !== 'service_price' || entry.pfjsflg_2)
    .flatMap((figure) => unused.map((band) => [figure + band, '']))
  const service_fee_name = hasServiceFee(entry) ? entry.service_fee_name : ''
  return { ...entry, ...Object.fromEntries(emptied), service_fee_name }
}

/**
 * A stored row as form data. The service fills unused fields with "0.00", which would look like entered values, so they
 * are emptied; if the row has no mode, all of them.
 */
export function storedEntry(row: LooseRow = {}) {
  const isKnown = isSame(row.electricity_mode, 1) || isSame(row.electricity_mode, 2)
  const entry = electricityEntry(isKnown ? row : { ...row, ...pickFields(fields, {}) })
  return withoutUnusedFigures(
    hasServiceFee(row) ? entry : { ...entry, ...bandFields('service_price', () => '') },
  )
}
