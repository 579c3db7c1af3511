import { expect, test } from 'vitest'
import { depositFor, hasCustomDeposit, pickerValues } from './payCycle'

test.each([
  [1, 0, [1, 0]],
  ['3', '', ['3', '']],
  [0, 0, ['', '']],
  ['', 0, ['', '']],
  [0, -1, ['', -1]],
  [null, '2', ['', '2']],
])('the stored codes %j and %j select %j in the picker', (first, second, picked) => {
  expect(pickerValues(first, second)).toEqual(picked)
})

test.each([
  ['', '1500', ''],
  [2, '1500', '3000.0000'],
  ['2', '1115.15', '2230.3000'],
  [0, '1500', '0.0000'],
  [2, '', ''],
  [2, 'abc', ''],
  [-1, '1500', ''],
  ['-1', '1500', ''],
])('%s months of a rent of "%s" make a deposit of "%s"', (pay_method_y, rent, deposit) => {
  const cycle = { pay_method_f: 1, pay_method_y }
  expect(depositFor(cycle, rent, 4)).toBe(deposit)
  expect(hasCustomDeposit(cycle)).toBe(Number(pay_method_y) === -1)
})
