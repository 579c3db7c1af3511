import { expect, test } from 'vitest'
import { checkRule, emptyRule, ruleFrom, ruleToSend } from './chargeRule'
import { couponHours, couponValue } from './coupon'
import { entryLane } from './lane'
import { purchaseTotal } from './merchant'
import { isValid } from './monthlyCar'
import { checkPeriod } from './values'

test('a rule is checked and sent by its type; the two caps are always sent', () => {
  const rule = {
    ...emptyRule(),
    ...{ name: '标准', free_enter_time: '0', free_output_time: '15', start_time: '08:00:00' },
    ...{ day_highest_charge: '40', once_charge: '5' },
  }
  expect(checkRule(rule)).toBe('请选择计费结束时间')
  expect(ruleToSend(rule)).toEqual({ ...rule, once_charge: '' })

  const perStay = { ...rule, type: '2' }
  expect(checkRule(perStay)).toBeUndefined()
  expect(checkRule({ ...perStay, once_charge: ' ' })).toBe('请输入单次收费金额')
  expect(ruleToSend(perStay)).toEqual({ ...perStay, start_time: '' })
})

test.each([
  [
    { name: 'A', type: 1 },
    { free_enter_time: 0, bow_block_time: '0', bow_block_charge: '0.00' },
  ],
  [
    { name: 'A', type: '2' },
    { free_enter_time: 0, once_charge: '0.00' },
  ],
  [{}, {}],
])('if all figures of the rule %j are 0, these are real values: %j', (rule, figures) => {
  const zeros = { free_enter_time: 0, bow_block_time: '0', bow_block_charge: '0.00', once_charge: '0.00' }
  expect(ruleFrom({ ...rule, ...zeros, day_highest_charge: 0 })).toEqual({ ...rule, ...figures })
})

test('the end may equal the start, but not be before it', () => {
  expect(checkPeriod('2026-01-01 10:00:00', '2026-01-01 10:00:00')).toBeUndefined()
  expect(checkPeriod('2026-01-01 10:00:00', '')).toBeUndefined()
  expect(checkPeriod('2026-01-01 10:00:00', '2026-01-01 09:59:59')).toBe('结束时间必需大于等于起始时间')
})

test.each([
  [1, '', '0.00元'],
  ['2', 30, '30分钟'],
  [3, '50', '50%'],
  ['4', '9', '全免'],
  [5, null, '全免'],
  [9, '5', ''],
])('a coupon of type %s and value %s is worth "%s"', (ticket_type, ticket_value, text) => {
  expect(couponValue({ id: 1, ticket_type, ticket_value })).toBe(text)
})

test.each([
  [0, '08:00:00', '20:00:00', '不限制'],
  ['1', '08:00:00', null, '08:00:00-'],
  [1, '', '20:00:00', '20:00:00'],
  [null, '08:00:00', '20:00:00', ''],
])(
  'a coupon with time limit %s from %s to %s shows "%s"',
  (limit_time_status, limit_time_start, limit_time_end, text) => {
    expect(couponHours({ id: 1, limit_time_status, limit_time_start, limit_time_end })).toBe(text)
  },
)

test.each([
  ['2.50', '3', '7.50'],
  ['1.005', '1', '1.01'],
  [0, '3', '0.00'],
  ['', '3', ''],
  ['2.50', '', ''],
])('with a price of %s, "%s" coupons cost "%s"', (price, quantity, total) => {
  expect(purchaseTotal(price, quantity)).toBe(total)
})

test('a car is let in through the lane named 入口, or else the first entrance', () => {
  const lanes = [
    { id: 1, name: '出口', type: 2 },
    { id: 2, name: '南门入口', type: '1' },
    { id: 3, name: '入口', type: 1 },
  ]
  expect([3, 2, 1].map((count) => entryLane(lanes.slice(0, count))?.id)).toEqual([3, 2, undefined])
})

test.each([
  [{ day: 0, day_status: '1' }, true],
  [{ day: -1, day_status: 1 }, false],
  [{ day: 5, day_status: 2 }, false],
  [{ day: null, day_status: 1 }, false],
  [null, false],
])('a monthly car with %o is valid: %s', (days, valid) => {
  expect(isValid({ id: 1, days })).toBe(valid)
})
