import { expect, test } from 'vitest'
import { repairDays } from './repair'

test('the days to choose from continue into the next year', () => {
  expect(repairDays(new Date(2026, 11, 31, 23, 30))).toEqual([
    { label: '今天', value: '2026/12/31' },
    { label: '明天', value: '2027/01/01' },
    { label: '后天', value: '2027/01/02' },
  ])
})
