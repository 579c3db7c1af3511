import { expect, test } from 'vitest'
import {
  dueOf,
  isPayable,
  residentBillAmount,
  residentBillState,
  type BillDetail,
  type BillRecord,
} from './bill'

test.each([
  ['1', '500.00', '500.00', '待支付'],
  [1, '500.00', '200.00', '支付中'],
  ['1', '1000.00', '200.00', '支付中'],
  ['5', '500.00', '200.00', '已逾期'],
  [5, '-500.00', '-500.00', '待支付'],
  ['2', '500.00', '0.00', '待确认'],
  ['9', '500.00', '500.00', undefined],
])('status %s, amount %s and %s due are shown as %s', (status, amount, pending_pay_amount, text) => {
  expect(residentBillState({ status, amount, pending_pay_amount } as BillRecord)?.text).toBe(text)
})

test.each([
  ['0', undefined],
  [1, '待缴 200.00'],
  ['2', '待确认 500.00'],
  ['3', '已支付 500.00'],
  ['4', undefined],
  ['5', '待缴 200.00'],
])('the amount shown for status %s is %s', (status, text) => {
  const shown = residentBillAmount({ status, amount: '500.00', pending_pay_amount: '200.00' } as BillRecord)
  expect(shown && `${shown.name} ${shown.amount}`).toBe(text)
})

test.each([
  [1, '200.00', true],
  ['5', undefined, true],
  ['1', '-200.00', false],
  [5, '0.00', false],
  [2, '200.00', false],
])('a resident can pay a bill with status %s of which %s is due: %s', (status, pending_pay_amount, can) => {
  expect(isPayable({ status, amount: '500.00', pending_pay_amount } as BillRecord)).toBe(can)
})

test.each([
  [{ status: 1, pending_pay_amount: 0 }, 0],
  [{ status: '1' }, '500.00'],
  [{ status: 5, pending_pay_amount: '', paid_amount: '150.00', received_amount: 50 }, '300.00'],
  [{ status: '2', pending_pay_amount: null }, '0.00'],
  [{ status: 4 }, '0.00'],
])('of a bill over 500.00 with %j, %s is due', (bill, due) => {
  expect(dueOf({ amount: '500.00', ...bill } as BillDetail)).toBe(due)
})
