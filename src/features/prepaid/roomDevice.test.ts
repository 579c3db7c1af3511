import { expect, test } from 'vitest'
import { canPrestore, canRefund, monthUse } from './roomDevice'

test.each([
  ['1', '1', '0.00', true, true],
  [2, 1, '5.00', true, false],
  [1, 3, '-0.01', false, true],
  ['2', '1', null, false, false],
])('lease %s, state %s, balance %s', (contract_status, device_status, balance, refund, prestore) => {
  const device = { id: 1, contract_status, device_status, balance }
  expect([canRefund(device), canPrestore(device)]).toEqual([refund, prestore])
})

test.each([
  ['0', 1.005, '1.01'],
  [null, '12', '--'],
  ['3', '', '--'],
])('the use from %s to %s', (start_read, end_read, use) =>
  expect(monthUse({ id: 1, start_read, end_read })).toBe(use),
)
