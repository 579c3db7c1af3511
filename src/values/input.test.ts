import { expect, test } from 'vitest'
import { firstMissing } from './input'

test('blank text, an empty list and `false` are missing, but a figure of 0 is not', () => {
  const values = [undefined, ' ', [], false, 0, '0', true, [0]]
  expect(values.filter((value) => firstMissing([value, '请填写']))).toEqual([undefined, ' ', [], false])
})
