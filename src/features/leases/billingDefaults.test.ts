import { expect, test } from 'vitest'
import { electricityFormOf, electricityLines, billingDefaultsOf } from './billingDefaults'

const bands = (field: string, ...rates: string[]) =>
  Object.fromEntries([...'jfpg'].map((letter, index) => [`${field}_${letter}`, rates[index]]))
const banded = { electricity_mode: '2', ...bands('electricity_price', '1.2', '1.0', '0.8', '0.5') }
const fees = bands('electricity_service_fee', '0.1', '0.1', '0.1', '0.1')

test.each([
  [{ electricity_mode: 1 }, '0.00元/度', false],
  [{ electricity_mode: 1, electricity_price: '0.20', electricity_service_fee: 0.1 }, '0.3元/度', true],
  [banded, '尖：1.2元/度 峰：1元/度 平：0.8元/度 谷：0.5元/度', false],
  [{ ...banded, ...fees }, '尖：1.30元/度 峰：1.10元/度 平：0.90元/度 谷：0.60元/度', true],
])('%j is shown as %s', (record, lines, hasFee) => {
  const form = billingDefaultsOf(record)
  expect(electricityLines(form).join(' ')).toBe(lines)
  expect(electricityFormOf(form).hasServiceFee).toBe(hasFee)
})

test.each([{}, { electricity_mode: null }, { electricity_mode: 0 }])('%j has a single rate', (record) =>
  expect(billingDefaultsOf(record).electricity_mode).toBe(1),
)

test('a rent increase or late fee of 0 counts as none', () => {
  const form = billingDefaultsOf({
    increase_year: 2,
    increase_rate: '0.00',
    overdue_fine: 0,
    bill_review_method: 0,
  })
  expect(form).toMatchObject({
    increase_year: '',
    increase_rate: '',
    overdue_fine: '',
    bill_review_method: 1,
  })
})
