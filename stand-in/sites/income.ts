import { today } from '../dates'
import { money, sum } from '../money'

export type Period = 'day' | 'month' | 'year'

/** Money that a parking lot or a charging station has earned. */
export interface IncomeEntry {
  time: string
  amount: number
}

const LENGTH = { day: 10, month: 7, year: 4 }

const periodOf = (time: string, period: Period) => time.slice(0, LENGTH[period])

export const incomeOf = (entries: IncomeEntry[]) => money(sum(entries.map(({ amount }) => amount)))

export function incomeFigures(entries: IncomeEntry[]) {
  const currentIncome = (period: Period) =>
    incomeOf(entries.filter(({ time }) => time.startsWith(periodOf(today(), period))))
  return {
    todayIncome: currentIncome('day'),
    monthIncome: currentIncome('month'),
    yearIncome: currentIncome('year'),
    totalIncome: incomeOf(entries),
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
