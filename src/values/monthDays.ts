import { formatDate } from './date'

/** The days of a month in whole weeks from Sunday. Those of its neighbours, which complete the weeks, have no date. */
export function monthDays(month: string) {
  const [year = 0, number = 0] = month.split('-').map(Number)
  const before = new Date(year, number - 1, 1).getDay()
  const last = before + new Date(year, number, 0).getDate()
  return Array.from({ length: Math.ceil(last / 7) * 7 }, (_, index) => {
    const day = new Date(year, number - 1, 1 - before + index)
    return { day: day.getDate(), date: index >= before && index < last ? formatDate('yyyy-MM-dd', day) : '' }
  })
}
