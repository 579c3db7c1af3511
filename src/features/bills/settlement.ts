// The last bill of a lease. Its rows are computed from the room's meters.
import {
  isFromMeter,
  meterName,
  usageOf,
  type Band,
  type ReadPeriod,
  type RowMeter,
} from '@/features/charges/charge'
import {
  allBands,
  bandFields,
  bandsOf,
  electricityRow,
  type ElectricityEntry,
} from '@/features/charges/electricity'
import { waterAmount, waterRow, type WaterRow } from '@/features/charges/water'
import { countOf, isNothing, rowsOf, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import { formatDate, onServiceClock } from '@/values/date'
import { isNegative, isNumber, numberOf, toBig } from '@/values/money'
import { isSame } from '@/values/option'
import type { BillDetail, MeterCharge } from './bill'

type Figures<Name extends string> = Partial<Record<`${Name}${Band}`, Figure>>

interface EnergyTerms extends Figures<'electricity_price' | 'electricity_service_fee'> {
  bill_generate_day?: Maybe<Code>
  electricity_mode?: Maybe<Code>
  electricity_service_fee_name?: Maybe<string>
  water_price?: Figure
  hot_water_price?: Figure
}

/** `start_read` is the reading at the start of the lease, `read_num` the latest one. */
type RoomMeter = RowMeter & Figures<'start_read' | 'read_num'> & { charge_type?: Maybe<Code> }

export interface MoveOutBillInfo {
  contractInfo?: Maybe<EnergyTerms>
  /** The previous bill. Its end readings are the start readings of the move-out bill. */
  billInfo?: Maybe<Pick<BillDetail, 'electricMeterList' | 'waterMeterList'>>
  /** 1 electric meters, 2 water meters. */
  roomDevice?: Maybe<Partial<Record<'1' | '2', Maybe<RoomMeter[]>>>>
}

export type SettledElectricity = RowMeter & ElectricityEntry
export type SettledWater = RowMeter & WaterRow

/** The latest bill day that is not after `now`. */
export function periodStart(billDay: unknown, now = onServiceClock()) {
  const day = countOf(billDay) || 1
  const month = now.getMonth() - (now.getDate() < day ? 1 : 0)
  const lastDay = new Date(now.getFullYear(), month + 1, 0).getDate()
  return formatDate('yyyy-MM-dd', new Date(now.getFullYear(), month, Math.min(day, lastDay)))
}

export const electricityTerms = (terms: Maybe<EnergyTerms>) => ({
  electricity_mode: isSame(terms?.electricity_mode, 2) ? 2 : 1,
  ...bandFields('price', (band) => terms?.[`electricity_price${band}`]),
  ...bandFields('service_price', (band) => terms?.[`electricity_service_fee${band}`]),
  service_fee_name: textOf(terms?.electricity_service_fee_name),
})

/** Stands for a charge that may belong to another meter. Without its reading, the usage since then is unknown. */
const UNKNOWN_CHARGE: MeterCharge = {}

/**
 * The previous bill's row for a meter; undefined if that bill had none. A row entered by hand names no meter: it is used
 * if the room has only one.
 */
function previousCharge(meter: RoomMeter, isOnlyMeter: boolean, billed: Maybe<MeterCharge[]>) {
  const rows = rowsOf(billed)
  const own = rows.find((row) => textOf(row.device_no) && isSame(row.device_no, meter.device_no))
  const isFilled = (row: MeterCharge) =>
    allBands.some((band) => toBig(row[`use_num${band}`]).gt(0) || toBig(row[`end_num${band}`]).gt(0))
  const [byHand, other] = rows.filter((row) => !textOf(row.device_no) && isFilled(row))
  if (own || !byHand) return own
  // The meter reads less than was billed: it was replaced, or has not reported since.
  const isBelowBilled = allBands.some((band) =>
    numberOf(meter[`read_num${band}`])?.lt(toBig(byHand[`end_num${band}`])),
  )
  return isOnlyMeter && !other && !isBelowBilled ? byHand : UNKNOWN_CHARGE
}

/**
 * Whether the `last` charge holds a real reading of this meter for this `band`. The service stores a missing reading as
 * 0, but a single band may really be at 0 if it was never used.
 */
function wasRead(meter: RoomMeter, last: MeterCharge, band: Band) {
  const bands = bandsOf({ electricity_mode: band ? 2 : 1 })
  const billed = (one: Band) => toBig(last[`end_num${one}`])
  const fits = (one: Band) =>
    billed(one).gte(toBig(meter[`start_read${one}`])) &&
    (billed(one).gt(0) || toBig(last[`use_num${one}`]).eq(0))
  return bands.some((one) => billed(one).gt(0)) && bands.every(fits)
}

/**
 * The readings and usage since the meter's `last` charge. The usage is empty if one of the readings is unknown, or if
 * the meter now reads less, for instance because it was replaced.
 */
function readingsSince(meter: RoomMeter, last: MeterCharge | undefined, band: Band = '') {
  const known = (reading: Figure): Figure => (isNumber(reading) ? reading : '')
  // If the last charge has no reading, the start is unknown. The reading from the start of the lease would bill the
  // same usage twice.
  const billed = last && wasRead(meter, last, band) ? last[`end_num${band}`] : ''
  const start_num = known(last ? billed : meter[`start_read${band}`])
  const end_num = known(meter[`read_num${band}`])
  const use_num = start_num === '' || end_num === '' ? '' : usageOf(start_num, end_num, 2)
  return { start_num, end_num, use_num: isNegative(use_num) ? '' : use_num }
}

/** Without prepaid meters (2), whose usage is paid already. */
const postpaid = (meters: Maybe<RoomMeter[]>) =>
  rowsOf(meters).filter(({ charge_type }) => !isSame(charge_type, 2))

export const meteredElectricity = (info: MoveOutBillInfo, period: ReadPeriod) =>
  postpaid(info.roomDevice?.[1]).map((meter, _, { length }): SettledElectricity => {
    const last = previousCharge(meter, length === 1, info.billInfo?.electricMeterList)
    const allBandsOf = <F extends 'start_num' | 'end_num' | 'use_num'>(figure: F) =>
      bandFields(figure, (band) => readingsSince(meter, last, band)[figure])
    return {
      ...meter,
      ...period,
      ...electricityTerms(info.contractInfo),
      ...allBandsOf('start_num'),
      ...allBandsOf('end_num'),
      ...allBandsOf('use_num'),
      pfjsflg_1: false,
      pfjsflg_2: false,
    }
  })

export const meteredWater = (info: MoveOutBillInfo, period: ReadPeriod) =>
  postpaid(info.roomDevice?.[2]).map((meter, _, { length }): SettledWater => {
    const last = previousCharge(meter, length === 1, info.billInfo?.waterMeterList)
    const row = { ...readingsSince(meter, last), price: info.contractInfo?.water_price }
    return { ...meter, ...waterRow({ ...row, ...period, amount: waterAmount(row) }) }
  })

export const rowLabel = (kind: string, row: RowMeter) => `${kind}[${meterName(row) || '人工抄表'}]`

/** Whether a meter's row still lacks a usage, which the user has to enter before the bill is sent. */
const isIncomplete = (row: RowMeter & Figures<'use_num'>, bands: Band[]) =>
  isFromMeter(row) && bands.some((band) => !isNumber(row[`use_num${band}`]))
export const isElectricityIncomplete = (row: SettledElectricity) => isIncomplete(row, bandsOf(row))
export const isWaterIncomplete = (row: SettledWater) => isIncomplete(row, [''])

/** Whether some usage has the price 0, for instance because the lease sets none. */
export const isFree = (row: Figures<'use_num' | 'price'> & { electricity_mode?: Code }) =>
  bandsOf(row).some((band) => toBig(row[`use_num${band}`]).gt(0) && toBig(row[`price${band}`]).eq(0))

export function checkRows(electricity: SettledElectricity[], water: SettledWater[]) {
  const [incomplete] = [
    ...electricity.filter(isElectricityIncomplete).map((row) => rowLabel('电费', row)),
    ...water.filter(isWaterIncomplete).map((row) => rowLabel('水费', row)),
  ]
  return incomplete && `请完善${incomplete}的读数`
}

function rowsToSend<R extends RowMeter>(rows: R[], fieldsOf: (row?: R) => object) {
  const meterOf = ({ device_id, device_no }: R) =>
    Object.fromEntries(Object.entries({ device_id, device_no }).filter(([, value]) => !isNothing(value)))
  return rows.length ? rows.map((row) => ({ ...meterOf(row), ...fieldsOf(row) })) : [fieldsOf()]
}

/** The bill's two lists. An empty list is sent as one blank row. */
export const listsToSend = (electricity: SettledElectricity[], water: SettledWater[]) => ({
  electricity_fee_list: rowsToSend(electricity, electricityRow),
  water_fee_list: rowsToSend(water, waterRow),
})
