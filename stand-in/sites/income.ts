import { today } from '../dates'
import { money, sum } from '../money'

export type Period = 'day' | 'month' | 'year'

/** Money that a parking lot or a charging station has taken. */
export interface Taking {
  time: string
  amount: number
}

const LENGTH = { day: 10, month: 7, year: 4 }

const periodOf = (time: string, period: Period) => time.slice(0, LENGTH[period])

export const incomeOf = (takings: Taking[]) => money(sum(takings.map(({ amount }) => amount)))

export function incomeFigures(takings: Taking[]) {
  const inThis = (period: Period) =>
    incomeOf(takings.filter(({ time }) => time.startsWith(periodOf(today(), period))))
  return {
    todayIncome: inThis('day'),
    monthIncome: inThis('month'),
    yearIncome: inThis('year'),
    totalIncome: incomeOf(takings),
  }
}

/** Rows by the day, month or year of their time, the latest period first. */
export function byPeriod<T>(rows: T[], period: Period, timeOf: (row: T) => string) {
  const groups = new Map<string, T[]>()
  for (const row of rows) {
    const name = periodOf(timeOf(row), period)
    groups.set(name, [...(groups.get(name) ?? []), row])
  }
  return [...groups].sort(([one], [other]) => other.localeCompare(one))
}
