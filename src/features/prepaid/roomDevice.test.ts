import { expect, test } from 'vitest'
import { canTopUp, canRefund, monthUse } from './roomDevice'

test.each([
  ['1', '1', '0.00', true, true],
  [2, 1, '5.00', true, false],
  [1, 3, '-0.01', false, true],
  ['2', '1', null, false, false],
])(
  'refund and top-up with lease status %s, device status %s and balance %s',
  (contract_status, device_status, balance, refund, topUp) => {
    const device = { id: 1, contract_status, device_status, balance }
    expect([canRefund(device), canTopUp(device)]).toEqual([refund, topUp])
  },
)

test.each([
  ['0', 1.005, '1.01'],
  [null, '12', '--'],
  ['3', '', '--'],
])('the monthly usage between the readings %s and %s', (start_read, end_read, use) =>
  expect(monthUse({ id: 1, start_read, end_read })).toBe(use),
)
