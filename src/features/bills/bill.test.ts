import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { messages } from '@/framework/messages'
import { $https } from '@/services/https'
import { mountTestPage } from '@/testing/page'
import {
  dueOf,
  isPayable,
  residentBillAmount,
  residentBillState,
  type BillDetail,
  type BillRecord,
} from './bill'
import PayBill from './PayBill.vue'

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

test('a bill that was left while it asked again how to pay shows no message of the first attempt', async () => {
  const get = vi.spyOn($https, 'get').mockResolvedValue({ code: 400, msg: '操作频繁', data: null })
  const { root, close } = mountTestPage(() => h(PayBill, { bill: { property_id: 1 } as BillDetail }))
  await vi.waitUntil(() => root.textContent!.includes('操作频繁'))
  root.querySelector<HTMLElement>('.van-button')!.click()
  close()
  await Promise.all(get.mock.results.map(({ value }) => value))
  await new Promise((resolve) => setTimeout(resolve))
  expect([get.mock.calls.length, messages.toasts.length]).toEqual([2, 0])
})
