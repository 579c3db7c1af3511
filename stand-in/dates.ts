/** Days are texts, year-month-day; texts of this form can be compared. */
const DAY = 86_400_000

const pad = (value: number) => String(value).padStart(2, '0')

const textOf = (date: Date) => date.toISOString().slice(0, 10)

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
  const wanted = date.getUTCDate()
  date.setUTCMonth(date.getUTCMonth() + months)
  if (date.getUTCDate() !== wanted) date.setUTCDate(0)
  return textOf(date)
}

export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / DAY

export const monthOf = (day: string) => day.slice(0, 7)
