import { expect, test } from 'vitest'
import type { ContractRecord } from './contract'
import {
  applyTemplate,
  blankLease,
  checkLease,
  endOfOneYearLease,
  leaseFormOf,
  rentWarning,
  templateTerms,
} from './leaseForm'
import { blankLesseeRow } from './lessee'
import { increaseSummary, lateFeeSummary, rentSummary } from './terms'

test.each([
  [new Date(2024, 2, 15), '2025-03-14'],
  [new Date(2025, 0, 1), '2025-12-31'],
  [new Date(2024, 1, 29), '2025-02-28'],
])('a lease for a year from %s ends on %s', (today, end) => {
  expect(endOfOneYearLease(today)).toBe(end)
})

const person = { lessee_info: [{ ...blankLesseeRow(), username: '何雨桐' }] }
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

test('a lease that was stored with half an increase can be edited', () => {
  const stored = { increase_rate: '5.00', rent_inc_method: 1, next_increase_date: null } as ContractRecord
  const form = { ...leaseFormOf(stored), ...person }
  expect(checkLease(form, { stored })).toBeUndefined()
  expect(checkLease({ ...form, increase_rate: '8' }, { stored })).toBe('请选择下次涨租日期')
})

test.each([
  ['', undefined, true],
  ['0.00', undefined, true],
  ['1800', undefined, false],
  ['', '1800.00', true],
  ['0.00', '0.00', false],
])('a rent of %j, stored as %j, is asked about: %s', (room_rent, stored, isAsked) => {
  const contract = stored === undefined ? undefined : ({ room_rent: stored } as ContractRecord)
  expect(!!rentWarning({ ...blankLease(), room_rent }, contract)).toBe(isAsked)
})

test("a template replaces all terms except the schemes that can't be chosen", () => {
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

test.each([
  { rent_inc_method: '1', next_increase_date: '2027-12-31', increase_rate: '10' },
  { rent_inc_method: 2, increase_year: '2', increase_rate: '10' },
])('picking the template that was added from a lease with the increase %j changes nothing', (increase) => {
  const lease = {
    ...blankLease(),
    ...increase,
    bill_generate_day: 4,
    room_rent: '3000',
    overdue_fine: '0.05',
    other_fee: [{ fee_name: '停车费', fee_amount: '300' }],
  }
  const form = structuredClone(lease)
  applyTemplate(form, templateTerms(lease), () => true)
  expect(form).toEqual(lease)
})

const none = {
  pay_method_f: 0,
  pay_method_y: 0,
  rent_calc_type: 0,
  room_rent: '0.00',
  room_deposit: '0.00',
  increase_year: 0,
  increase_rate: '0.00',
  overdue_fine: '0.00',
}

test('terms of 0 in a template count as missing', () => {
  const form = blankLease()
  applyTemplate(form, none, () => false)
  expect(form).toMatchObject({
    pay_method_f: '',
    pay_method_y: '',
    rent_calc_type: '1',
    rent_inc_method: '1',
  })
  expect(rentSummary(form) + increaseSummary(form) + lateFeeSummary(form.overdue_fine)).toBe('')
})

const noCycle = { pay_method_f: '', pay_method_y: '' }
test.each([
  [{}, noCycle, ''],
  [{ pay_method_f: 3 }, {}, ''],
  [{ room_deposit: '500.00' }, noCycle, '租金0.00元/月、押金500.00元'],
  [{ pay_method_f: 1, room_rent: '900.00', room_deposit: '' }, {}, '租金900.00元/月'],
  [{ increase_year: 2, increase_rate: '5.00' }, { ...noCycle, rent_inc_method: 2 }, ''],
])('a stored contract with only the terms %j is sent unchanged except %j', (agreed, changed, rent) => {
  const stored = { ...none, rent_inc_method: 0, ...agreed }
  const form = leaseFormOf(stored as unknown as ContractRecord)
  expect(form).toMatchObject({ ...stored, ...changed })
  expect(rentSummary(form)).toBe(rent)
})

test('a stored contract keeps values that no picker offers, and gets defaults only for missing ones', () => {
  const stored = {
    bill_generate_day: 31,
    pay_method_f: 1,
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
