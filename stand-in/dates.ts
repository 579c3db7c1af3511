// A day is a text such as "2026-12-01", so that days can be compared.

const DAY = 86_400_000

const pad = (value: number) => String(value).padStart(2, '0')

const textOf = (date: Date) =>
  `${date.getUTCFullYear()}-${pad(date.getUTCMonth() + 1)}-${pad(date.getUTCDate())}`

export function now() {
  const time = new Date()
  return `${today()} ${pad(time.getHours())}:${pad(time.getMinutes())}:${pad(time.getSeconds())}`
}

export function today() {
  const time = new Date()
  return `${time.getFullYear()}-${pad(time.getMonth() + 1)}-${pad(time.getDate())}`
}

export function addDays(day: string, days: number) {
  return textOf(new Date(Date.parse(day) + days * DAY))
}

/** The same day of another month, or that month's last day. */
export function addMonths(day: string, months: number) {
  const date = new Date(day)
  const dayOfMonth = date.getUTCDate()
  date.setUTCMonth(date.getUTCMonth() + months)
  if (date.getUTCDate() !== dayOfMonth) date.setUTCDate(0)
  return textOf(date)
}

export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / DAY

export const monthOf = (day: string) => day.slice(0, 7)

/** A time of that day, given in minutes since midnight. */
export const timeOn = (day: string, minutes: number) =>
  `${day} ${pad(Math.floor(minutes / 60) % 24)}:${pad(minutes % 60)}:00`

/** Whether a time lies in a range such as "2026-12-01 - 2026-12-20". An empty range contains every time. */
export function isInRange(range: unknown, time: string) {
  const [from = '', to = '9999'] = String(range ?? '').split(' - ')
  return time >= from && time.slice(0, 10) <= to
}
