import { expect, test } from 'vitest'
import { isComplete, meterLines } from './meter'

const untouched = { device_name: '庭院', device_no: '12', initial_number: 0, charge_type: 2 }

test.each([
  ['electric', { ...untouched, beilv: 1, price: '1' }, true],
  ['electric', { ...untouched, beilv: 1, price: '' }, false],
  ['electric', { ...untouched, device_name: ' ', beilv: 1, price: '1' }, false],
  ['water', { ...untouched, price: '' }, true],
  ['water', { ...untouched, initial_number: '', price: '3' }, false],
] as const)('whether the form of the new %s meter %o is complete', (kind, meter, complete) =>
  expect(isComplete(kind, meter)).toBe(complete),
)

test.each([
  ['electric', 20, '电表编号：12 （20倍）'],
  ['electric', '0', '电表编号：12'],
  ['water', '1', '水表编号：12'],
] as const)('the number line of a %s meter with multiplier %s', (kind, beilv, line) =>
  expect(meterLines(kind, { id: 1, device_no: 12, beilv })).toContain(line),
)
