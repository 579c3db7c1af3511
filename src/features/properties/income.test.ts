import { expect, test } from 'vitest'
import { prepaidTotal, shortAmount } from './income'

test.each([
  [12500, '1.25w'],
  ['10000.01', '1.00w'],
  [10000, '10000'],
  [9999.5, '9999.5'],
  [0, '0.00'],
  [undefined, '0.00'],
])('an amount of %s is shown as %s', (amount, text) => expect(shortAmount(amount)).toBe(text))

test('prepaid amounts are added up, even if one is missing', () => {
  expect(prepaidTotal({ month: 1, elePrepaidAmount: 12.5, waterPrepaidAmount: '7.25' })).toBe('19.75')
  expect(prepaidTotal({ month: 1, elePrepaidAmount: 12.5 })).toBe('12.50')
})
