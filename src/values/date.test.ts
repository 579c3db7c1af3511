import { expect, test, vi } from 'vitest'
import {
  dateColumns,
  fillDate,
  formatDate,
  formatSeconds,
  timestampOf,
  onServiceClock,
  readDate,
  includeValue,
  yearsFromToday,
} from './date'

const ends = (format: string, values: string[], min: string, max: string) => {
  const { columns, values: settled } = dateColumns(format, values, min, max)
  return [
    fillDate(format, settled),
    ...columns.map((column) => `${column[0]!.label}…${column.at(-1)!.label}`),
  ]
}

test.each([
  [
    'a day that the month has not',
    'yyyy-MM-dd',
    ['2026', '02', '31'],
    ['2026-02-28', '2011年…2076年', '1月…12月', '1日…28日'],
  ],
  ['a month after the last one', 'yyyy-MM', ['2076', '09'], ['2076-05', '2011年…2076年', '1月…5月']],
  [
    'fixed text in the form',
    'yyyy-MM-dd HH:00',
    ['2024', '02', '29', '08'],
    ['2024-02-29 08:00', '2011年…2076年', '1月…12月', '1日…29日', '0时…23时'],
  ],
  ['a time of day', 'HH:mm:ss', ['23', '59', '00'], ['23:59:00', '0时…23时', '0分…59分', '0秒…59秒']],
])('columns with %s', (_, format, values, result) => {
  expect(ends(format, values, '2011', '2076-05-20')).toEqual(result)
})

test('dates are read and written as text parts', () => {
  const date = new Date(2026, 0, 5, 9, 3, 7)
  expect(formatDate('yyyy-MM-dd HH:mm:ss', date)).toBe('2026-01-05 09:03:07')
  expect(readDate('yyyy-MM-dd HH:00', '2026-01-05 09:30')).toEqual(['2026', '01', '05', '09'])
  expect(readDate('yyyy-MM-dd', '2026-01-05 09:30')).toEqual(['2026', '01', '05'])
  expect(readDate('HH:mm:ss', '08:30')).toEqual(['08', '30'])
  expect(readDate('HH:mm', '2026-01-05')).toBeUndefined()
  expect(readDate('yyyy-MM-dd', '0000-00-00')).toBeUndefined()
})

test('a leap day stays in February', () => {
  const leapDay = new Date(2024, 1, 29)
  expect([-1, 4].map((years) => yearsFromToday(years, 'yyyy-MM-dd', leapDay))).toEqual([
    '2023-02-28',
    '2028-02-29',
  ])
})

test.each(['Asia/Shanghai', 'Europe/Berlin', 'America/New_York'])(
  'in %s the service has its own clock',
  (zone) => {
    vi.stubEnv('TZ', zone)
    // An hour later, clocks change in Berlin.
    const moment = Date.parse('2026-03-29T08:00+08:00')
    expect(formatDate('yyyy-MM-dd HH:mm', onServiceClock(moment))).toBe('2026-03-29 08:00')
    expect(timestampOf('2026-03-29 08:00')).toBe(moment)
    vi.useFakeTimers({ now: moment })
    expect(yearsFromToday(0)).toBe('2026-03-29')
    vi.useRealTimers()
    vi.unstubAllEnvs()
  },
)

test('a moment is read from its text and written from its seconds', () => {
  const seconds = timestampOf('2026-03-05 08:30:09') / 1000
  expect(formatSeconds('yyyy-MM-dd HH:mm:ss', String(seconds))).toBe('2026-03-05 08:30:09')
  expect([0, null, ''].map((none) => formatSeconds('yyyy', none))).toEqual(['', '', ''])
})

test.each([
  ['2099-12-31', ['2011', '2099-12-31']],
  ['2010-05-01', ['2010-05-01', '2076']],
  ['2076-12-31', ['2011', '2076']],
  ['0000-00-00', ['2011', '2076']],
  ['9999-12-31', ['2011', '2076']],
  ['', ['2011', '2076']],
])('a picker from 2011 to 2076 includes the present value "%s"', (present, bounds) => {
  expect(includeValue('2011', '2076', present)).toEqual(bounds)
})
