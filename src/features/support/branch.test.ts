import { expect, test } from 'vitest'
import { openingHours } from './branch'

test.each([
  ['周一至周五', '09:00', '18:00', '周一至周五 09:00-18:00'],
  ['全年', '', null, '全年'],
  [null, null, null, ''],
])(
  'the opening hours %j, %j, %j are shown as %j',
  (business_cycle, business_hours_start, business_hours_end, text) => {
    expect(openingHours({ id: 1, business_cycle, business_hours_start, business_hours_end })).toBe(text)
  },
)
