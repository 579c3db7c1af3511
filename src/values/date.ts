import { countOf } from './answer'
import type { Option } from './option'

const TOKENS = /yyyy|MM|dd|HH|mm|ss/g
const UNITS: Record<string, string> = { yyyy: '年', MM: '月', dd: '日', HH: '时', mm: '分', ss: '秒' }
const FIRST: Record<string, number> = { MM: 1, dd: 1 }
const LAST: Record<string, number> = { MM: 12, HH: 23, mm: 59, ss: 59 }

const pad = (token: string, value: number) => String(value).padStart(token.length, '0')

/** The service uses China's time, 8 hours ahead of UTC. In milliseconds. */
const SERVICE_UTC_OFFSET = 8 * 3_600_000

/** A `Date` whose local parts (day, hour, …) show the service's time, wherever the phone is. */
export const onServiceClock = (moment = Date.now()) =>
  new Date(new Date(moment + SERVICE_UTC_OFFSET).toISOString().slice(0, -1))

/** Now, or another date, as text in the given format. */
export function formatDate(format: string, date = onServiceClock()) {
  const parts: Record<string, number> = {
    yyyy: date.getFullYear(),
    MM: date.getMonth() + 1,
    dd: date.getDate(),
    HH: date.getHours(),
    mm: date.getMinutes(),
    ss: date.getSeconds(),
  }
  return format.replace(TOKENS, (token) => pad(token, parts[token]!))
}

export const today = () => formatDate('yyyy-MM-dd')

/** The date, or today if it is earlier or missing. */
export const todayOrLater = (date = '') => (date > today() ? date : today())

/** A time in seconds since the epoch as text. Empty if there is none. */
export const formatSeconds = (format: string, seconds: unknown) =>
  countOf(seconds) > 0 ? formatDate(format, onServiceClock(countOf(seconds) * 1000)) : ''

/** Today's date in another year. 29 February becomes the 28th if that year has none. */
export function yearsFromToday(years: number, format = 'yyyy-MM-dd', now = onServiceClock()) {
  const day = new Date(now.getFullYear() + years, now.getMonth(), now.getDate())
  if (day.getMonth() !== now.getMonth()) day.setDate(0)
  return formatDate(format, day)
}

/** The last five years, this one last. */
export const recentYears = () => [-4, -3, -2, -1, 0].map((years) => yearsFromToday(years, 'yyyy'))

/** "01" to "12". */
export const months = Array.from({ length: 12 }, (_, index) => pad('MM', index + 1))

/** Converts a text such as "2026-03-05 08:30", in the service's time, to milliseconds since the epoch. */
export function timestampOf(text: string) {
  const [year = 0, month = 1, day = 1, hours = 0, minutes = 0, seconds = 0] = text.split(/\D/).map(Number)
  return Date.UTC(year, month - 1, day, hours, minutes, seconds) - SERVICE_UTC_OFFSET
}

/** Puts picked numbers into the places of a format. */
export function fillDate(format: string, values: string[]) {
  let index = 0
  return format.replace(TOKENS, () => values[index++] ?? '')
}

/**
 * The numbers of a date text, one for each part of the format. The text may have more parts than the format, or lack its
 * last ones. Undefined for a text in another format, and for the service's "0000-00-00".
 */
export function readDate(format: string, text: string) {
  const tokens = [...format.matchAll(TOKENS)]
  for (let count = tokens.length; count; count--) {
    const last = tokens[count - 1]!
    const start = format.slice(0, last.index + last[0].length)
    const pattern = start.replace(TOKENS, (token) => `(\\d{${token.length}})`)
    const isWhole = count === tokens.length
    const parts = new RegExp(`^${pattern}${isWhole ? '' : '$'}`).exec(text)?.slice(1)
    if (parts) return parts[0] === '0000' ? undefined : parts
  }
}

/** Widens the bounds of a picker so that they include the present value, except for a placeholder such as 9999-12-31. */
export function includeValue(min: string, max: string, present = '') {
  if (!/^[12]\d{3}/.test(present)) return [min, max] as const
  return [present < min ? present : min, present.slice(0, max.length) > max ? present : max] as const
}

/** Days of a month; 31 if the format has no month. */
const daysIn = (year = '2000', month = '1') => new Date(Number(year), Number(month), 0).getDate()

/**
 * A date picker's columns, one for each part of the format, with the values moved to the nearest ones on offer.
 * A bound may be short: up to "2026" includes all of 2026. Formats without a year have no bounds.
 */
export function dateColumns(format: string, wanted: string[], min: string, max: string) {
  const tokens: string[] = format.match(TOKENS) ?? []
  const [low = [], high = []] =
    tokens[0] === 'yyyy' ? [min, max].map((bound) => bound.match(/\d+/g) ?? []) : []
  const values: string[] = []

  const columns = tokens.map((token, index): Option[] => {
    const limit = (bound: string[]) =>
      values.every((value, before) => value === bound[before]) && bound[index]
        ? Number(bound[index])
        : undefined
    const lastOfAll =
      token === 'dd'
        ? daysIn(values[tokens.indexOf('yyyy')], values[tokens.indexOf('MM')])
        : (LAST[token] ?? 9999)
    const first = limit(low) ?? FIRST[token] ?? 0
    const last = limit(high) ?? lastOfAll
    values.push(pad(token, Math.min(Math.max(Number(wanted[index] ?? first), first), last)))
    return Array.from({ length: last - first + 1 }, (_, step) => {
      const value = pad(token, first + step)
      return { value, label: Number(value) + UNITS[token]! }
    })
  })
  return { columns, values }
}
