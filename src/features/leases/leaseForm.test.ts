import { expect, test } from 'vitest'
import type { ContractRecord } from './contract'
import { applyTemplate, blankLease, checkLease, endOfYearLease, leaseFormOf } from './leaseForm'
import { newLessee } from './lessee'
import { lateFeeSummary, rentSummary } from './terms'

test.each([
  [new Date(2024, 2, 15), '2025-03-14'],
  [new Date(2025, 0, 1), '2025-12-31'],
  [new Date(2024, 1, 29), '2025-02-28'],
])('a year from %s ends on %s', (today, end) => {
  expect(endOfYearLease(today)).toBe(end)
})

const person = { lessee_info: [{ ...newLessee(), username: '何雨桐' }] }
const company = { contract_type: '2', company_name: '清语茶舍' }
const backwards = { start_date: '2026-05-02', end_date: '2026-05-01' }
const WRONG_DATES = '合同结束日期必需大于等于合同起始日期'

test.each([
  [{}, false, '请完善住户信息'],
  [{ lessee_info: [] }, false, '请完善住户信息'],
  [{ ...person, contract_type: 2 }, false, '请完善公司信息'],
  [{ ...person, ...backwards }, false, WRONG_DATES],
  [{ ...company, ...backwards }, false, WRONG_DATES],
  [{ ...person, ...backwards }, true, undefined],
  [{ ...person, increase_rate: '5' }, true, '请选择下次涨租日期'],
  [{ ...person, increase_rate: '5', rent_inc_method: 2 }, false, '请输入涨租年限'],
  [{ ...person, increase_rate: '5', next_increase_date: '2027-05-01' }, false, undefined],
  [{ ...person, increase_rate: '0.00' }, false, undefined],
  [{ ...person, start_date: '2026-05-01', end_date: '2026-05-01' }, false, undefined],
])('%j with locked dates %s: %s', (fields, datesLocked, message) => {
  expect(checkLease({ ...blankLease(), ...fields }, { datesLocked })).toBe(message)
})

test('a template replaces the terms, but no scheme by one that is not on offer', () => {
  const form = {
    ...blankLease(),
    room_rent: '900',
    overdue_fine: '1',
    electricity_charge_scheme_id: 5,
    hot_water_charge_scheme_id: 6,
  }
  const template = {
    id: 1,
    room_rent: null,
    increase_year: 2,
    increase_rate: '5',
    electricity_charge_scheme_id: 99,
    water_charge_scheme_id: '7',
    hot_water_charge_scheme_id: 0,
    other_fee: null,
  }
  applyTemplate(form, template, (_, id) => id === '7')
  expect(form).toEqual({
    ...blankLease(),
    increase_year: 2,
    increase_rate: '5',
    rent_inc_method: 2,
    electricity_charge_scheme_id: 5,
    water_charge_scheme_id: '7',
    hot_water_charge_scheme_id: 6,
  })
  expect(rentSummary(form) + lateFeeSummary(form.overdue_fine)).toBe('')
})

test('a stored contract keeps what no list offers, and gets defaults only where it has nothing', () => {
  const stored = {
    bill_generate_day: 31,
    pay_method_y: 0,
    increase_year: '1',
    increase_rate: '3',
    water_charge_scheme_id: '0',
    lessee_info: [{ id: 4, certificate_type: '2' }],
    picture: '',
  }
  expect(leaseFormOf(stored as unknown as ContractRecord)).toMatchObject({
    bill_generate_day: 31,
    pay_method_y: 0,
    sign_type: 1,
    rent_calc_type: '',
    rent_inc_method: 2,
    water_charge_scheme_id: '',
    lessee_info: [{ id: 4, certificate_type: '2', certificate_type_xb: 1 }],
    picture: [],
  })
})
