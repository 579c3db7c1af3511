import { expect, test } from 'vitest'
import { costOf, shareOf, sumOf } from './fee'

test('fees are exact and rounded once', () => {
  expect(sumOf('0.1', 0.2, undefined, '')).toBe('0.30')
  expect(costOf('170.5', '0.78')).toBe('132.99')
  expect(costOf(undefined, '0.78')).toBe('0.00')
  expect([shareOf('100', '0.6'), shareOf('3', '0.5')]).toEqual(['0.60', '0.02'])
})
