import { expect, test } from 'vitest'
import { cycleText } from '@/features/properties/payCycle'
import { rentFormOf, setAreaFactor, setAreaPricing, setCycle, setMonthlyRent, type RentForm } from './rent'

type Step = (rent: RentForm) => void
const months =
  (count: number): Step =>
  (rent) =>
    setCycle(rent, 1, count)
const typed =
  (amount: string): Step =>
  (rent) =>
    setMonthlyRent(rent, amount)
const deposit =
  (amount: string): Step =>
  (rent) =>
    (rent.room_deposit = amount)
const byArea =
  (price: string, area: string): Step =>
  (rent) => {
    setAreaPricing(rent, true)
    setAreaFactor(rent, 'centiare_price', price)
    setAreaFactor(rent, 'centiare', area)
  }
const notByArea: Step = (rent) => setAreaPricing(rent, false)

test.each<[string, Step[], rent: string, deposit: string]>([
  ['a deposit of two months, picked after the rent', [typed('1000'), months(2)], '1000', '2000.00'],
  ['a deposit of two months, picked before the rent', [months(2), typed('1000')], '1000', '2000.00'],
  ['no deposit, picked after the rent', [months(2), typed('1000'), months(0)], '1000', '0.00'],
  ['a rent alone', [typed('1000')], '1000', ''],
  ['a rent that is cleared', [months(1), typed('1000'), typed('')], '', '0.00'],
  [
    'a custom deposit, however the rent changes',
    [months(-1), deposit('1500'), typed('900'), byArea('50', '20'), notByArea, typed('900'), months(-1)],
    '900',
    '1500',
  ],
  ['an area, with a deposit from the rounded rent', [months(3), byArea('0.25', '2.5')], '0.63', '1.89'],
  ['a price without an area', [months(3), byArea('50', '')], '', ''],
  ['an area that is switched off', [months(1), byArea('50', '20'), notByArea], '', '0.00'],
])('rent and deposit after %s', (_, steps, room_rent, room_deposit) => {
  const rent = rentFormOf()
  for (const step of steps) step(rent)
  expect(rent).toMatchObject({ room_rent, room_deposit })
})

test.each([
  [{ pay_method_f: 3, pay_method_y: '-1', room_deposit: '1800' }, '付三自定义押金'],
  [{ pay_method_f: '1', pay_method_y: 2, room_deposit: '1234' }, '付一押二'],
  [{ pay_method_f: 6, pay_method_y: 4, room_deposit: '4000' }, '付6押4'],
  [{ pay_method_f: '', pay_method_y: '', room_deposit: '500' }, '自定义押金'],
])('the form for %o keeps its values', (stored, text) => {
  const rent = rentFormOf({ room_rent: '1000', ...stored })
  expect(rent).toMatchObject(stored)
  expect(cycleText(rent)).toBe(text)
})

test('a deposit that was stored without a pay cycle stays, unless some months of rent are picked', () => {
  const rent = rentFormOf({ room_rent: '1000', room_deposit: '500', pay_method_f: '', pay_method_y: '' })
  setMonthlyRent(rent, '900')
  setCycle(rent, 3, -1)
  expect(rent).toMatchObject({ pay_method_f: 3, pay_method_y: -1, room_deposit: '500' })
  setCycle(rent, 3, 1)
  expect(rent.room_deposit).toBe('900.00')
})
