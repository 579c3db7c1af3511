import { expect, test } from 'vitest'
import { isComplete } from './meter'

const untouched = { device_name: '庭院', device_no: '12', initial_number: 0, charge_type: 2 }

test.each([
  ['electric', { ...untouched, beilv: 1, price: '1' }, true],
  ['electric', { ...untouched, beilv: 1, price: '' }, false],
  ['electric', { ...untouched, device_name: ' ', beilv: 1, price: '1' }, false],
  ['water', { ...untouched, price: '' }, true],
  ['water', { ...untouched, initial_number: '', price: '3' }, false],
] as const)('%s meter %o', (kind, meter, complete) => expect(isComplete(kind, meter)).toBe(complete))
