import { expect, test } from 'vitest'
import { checkRule, ruleForm, ruleToSend } from './feeRule'

const common = { name: '标准', remark: '', minimum_money: 0, power: [{ max: 300 }] }
const view = [{ param: '2' }]
const electric = { price: '0.58', service_fee: '0', service_fee_max: '' }
const customize = [{ price: '1', time: '3' }]

test.each([
  { charge_type: '1', customize, electric: {}, view: [] },
  { charge_type: '2', customize, electric, view },
  { charge_type: '3', customize: [], electric, view },
])('an unchanged rule of type $charge_type is sent as it was stored', (terms) => {
  const stored = { id: 1, ...common, ...terms }
  expect(ruleToSend(ruleForm(stored), stored)).toEqual({ ...common, ...terms })
})

test('a rule that now charges by time keeps no terms of its former type', () => {
  const stored = { id: 1, ...common, charge_type: '2', electric, view }
  expect(ruleToSend({ ...ruleForm(stored), charge_type: '1', steps: customize }, stored)).toEqual({
    ...common,
    ...{ charge_type: '1', customize, electric: {}, view: [], power: [] },
  })
})

test('the form offers three steps, but only a blank one for a stored rule by time that has none', () => {
  expect(ruleForm().steps).toHaveLength(3)
  expect(ruleForm({ id: 1, charge_type: 3, customize: [] }).steps).toHaveLength(3)
  for (const charge_type of [1, null])
    expect(ruleForm({ id: 1, charge_type, customize: [] }).steps).toEqual([{ price: '', time: '' }])
})

test.each([
  [{ name: ' ' }, '请输入收费规则名称'],
  [{ customize: [...customize, { price: '2', time: '' }] }, '请填写每个收费标准的金额和时长'],
  [{ customize: [{ price: '一', time: '2' }] }, '请填写每个收费标准的金额和时长'],
  [{ customize: [{ price: 0, time: '.5' }] }, undefined],
  [{ charge_type: 3, electric: null }, '请输入电费单价'],
  [{ charge_type: 3, electric }, undefined],
])('the error message for the rule %o is %s', (fields, message) => {
  expect(checkRule(ruleForm({ id: 1, name: '标准', ...fields }))).toBe(message)
})
