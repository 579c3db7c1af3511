import { expect, test } from 'vitest'
import { monthDays } from './monthDays'

test.each([
  { month: '2026-02', about: 'four whole weeks', before: [], weeks: 4, after: [] },
  { month: '2026-01', about: 'begins on a Thursday', before: [28, 29, 30, 31], weeks: 5, after: [] },
  {
    month: '2026-08',
    about: 'six weeks',
    before: [26, 27, 28, 29, 30, 31],
    weeks: 6,
    after: [1, 2, 3, 4, 5],
  },
  { month: '2024-02', about: 'a leap year', before: [28, 29, 30, 31], weeks: 5, after: [1, 2] },
])('$month: $about', ({ month, before, weeks, after }) => {
  const days = monthDays(month)
  const first = days.findIndex(({ date }) => date)
  const last = days.findLastIndex(({ date }) => date)
  const numbers = days.map(({ day }) => day)
  expect(days).toHaveLength(weeks * 7)
  expect([numbers.slice(0, first), numbers.slice(last + 1)]).toEqual([before, after])
  expect(days[first]).toEqual({ day: 1, date: `${month}-01` })
  expect(days[last]!.date).toBe(`${month}-${last - first + 1}`)
})
