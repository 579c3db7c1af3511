import { expect, test } from 'vitest'
import { actualUse, totalText } from './usage'

test.each([
  ['2', '100.5', '201.0000'],
  [null, '100.5', '0.00'],
  [2, '', '0.00'],
])('the actual usage for multiplier %s and reading %s', (beilv, reading, use) =>
  expect(actualUse(beilv, reading)).toBe(use),
)

test('a total has two decimals and is never below 0', () =>
  expect([7.5, '-1', undefined].map(totalText)).toEqual(['7.50', '0.00', '0.00']))
