import { addDays, today } from '../dates'
import { money, round } from '../money'
import type { World } from '../world'
import { dailyUsage, dayNumber } from './meters'
import type { Meter } from './records'

/** A meter on one day. Both lists hold the total and, for electricity, the four bands. */
export interface MeterDay {
  day: string
  readings: number[]
  usages: number[]
}

const bands = ['j', 'f', 'p', 'g']
const shares = [0.1, 0.3, 0.35]

/** A total, followed by the four time-of-use bands that add up to it if the meter is electric. */
export function withBands({ kind }: Meter, total: number) {
  if (kind === 'water') return [total]
  const parts = shares.map((share) => round(total * share))
  return [total, ...parts, round(parts.reduce((rest, part) => rest - part, total))]
}

/** A total and its bands as the fields of an answer: `read_num`, `read_num_j`, … */
export const bandFields = (
  name: string,
  [total = 0, ...parts]: number[],
  bandName = (band: string) => `${name}_${band}`,
) => ({
  [name]: money(total),
  ...Object.fromEntries(parts.map((part, index) => [bandName(bands[index]!), money(part)])),
})

/** The days of a meter without manual readings, calculated back from its current one for a year at most. */
function calculatedDays(meter: Meter, from: string, dayText: (daysAgo: number) => string) {
  const days: MeterDay[] = []
  const last = dayNumber(today())
  let reading = Number(meter.read_num)
  for (let daysAgo = 0; daysAgo <= 366 && dayText(daysAgo) >= from; daysAgo++) {
    const usage = round(dailyUsage(meter, last - daysAgo))
    if (usage > reading) break
    days.push({ day: dayText(daysAgo), readings: withBands(meter, reading), usages: withBands(meter, usage) })
    reading = round(reading - usage)
  }
  return days.reverse()
}

function manualDays({ manualReadings }: World, meter: Meter) {
  const own = manualReadings.filter(({ meter_id }) => meter_id === meter.id)
  return own.map(({ day, readings }, index): MeterDay => {
    const previous = own[index - 1]?.readings ?? withBands(meter, Number(meter.initial_number))
    return {
      day,
      readings,
      usages: readings.map((value, part) => Math.max(0, round(value - previous[part]!))),
    }
  })
}

/** Returns a function for the days of a meter within a year, a month or a day, the earliest first. */
export function dayLogs(world: World, period: string) {
  const texts: string[] = []
  const dayText = (daysAgo: number) => (texts[daysAgo] ??= addDays(today(), -daysAgo))
  return (meter: Meter) =>
    (meter.hasCalculatedUsage ? calculatedDays(meter, period, dayText) : manualDays(world, meter)).filter(
      ({ day }) => day.startsWith(period),
    )
}

/** The total usage of these days, followed by that of each band. */
export const totalOf = (days: MeterDay[]) =>
  days.reduce<number[]>(
    (total, { usages }) => usages.map((usage, part) => round(usage + (total[part] ?? 0))),
    [],
  )

/** The usage of several meters within a year, a month or a day. */
export const usageIn = (world: World, meters: Meter[], period: string) =>
  money(totalOf(meters.flatMap(dayLogs(world, period)))[0] ?? 0)
