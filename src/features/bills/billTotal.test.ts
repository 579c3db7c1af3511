import { expect, test } from 'vitest'
import { billTotal, lateFeeWaiver } from './billTotal'

const entries = (amounts: string[], fee_name = '') => amounts.map((fee_amount) => ({ fee_name, fee_amount }))

test.each([
  [['0.1', 0.2], [], [], '0.30'],
  [['1.005', '', undefined, '.'], [], [], '1.01'],
  [['100'], ['50', '0', '-5'], ['-10', ''], '150.00'],
  [['100'], [], ['120.5'], '-20.50'],
  [['1'], [], ['1.001'], '0.00'],
  [['1.005', '1.005'], ['0.005'], [], '2.03'],
  [['89.83'], [], ['1.005'], '88.82'],
])('%j with the fees %j and the discounts %j come to %s', (parts, fees, discounts, total) => {
  expect(billTotal(parts, entries(fees), entries(discounts))).toBe(total)
})

test.each([
  ['14.27', entries(['5'], '老客户'), '14.27'],
  ['14.27', entries(['10'], '优惠滞纳金'), '4.27'],
  ['14.27', entries(['10', '4.27'], '优惠滞纳金'), undefined],
  [null, [], undefined],
])('of a late fee of %s with the discounts %j, %s is left to waive', (accruedLateFee, discounts, left) => {
  expect(lateFeeWaiver(accruedLateFee, discounts)?.fee_amount).toBe(left)
})
