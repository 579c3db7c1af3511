import { expect, test } from 'vitest'
import { contractPrice, rentTerms, schemeConfig, schemePrices, type ContractRecord } from './contract'

test.each([
  [
    { room_rent: '1000', pay_method_y: 2, pay_method_f: '3', room_deposit: '2000' },
    '1000元/月 押2付3 押2000元',
  ],
  [{ room_rent: '1000', pay_method_y: '0', pay_method_f: 1, room_deposit: '0.00' }, '1000元/月 无押金付1'],
  [
    { room_rent: '1000', pay_method_y: -1, pay_method_f: 1, room_deposit: '500' },
    '1000元/月 自定义押金付1 押500元',
  ],
  [{ room_rent: '', pay_method_y: '', pay_method_f: '', room_deposit: '' }, ''],
])('rent, deposit and pay cycle of %o are shown as "%s"', (terms, text) => {
  expect(rentTerms(terms as ContractRecord)).toBe(text)
})

test('a water scheme has a single price, even if it is stored with the fields of an electricity scheme', () => {
  const scheme = { charge_config: { electricity_mode: '2', is_service: '1', price: '3.5' } }
  expect(schemePrices(schemeConfig(scheme, 'water')!, 'price')).toEqual([{ name: '单价', price: '3.5' }])
  expect(schemePrices(schemeConfig(scheme, 'electric')!, 'price')).toHaveLength(4)
})

test('electricity has a price for the whole day, or one for each price band', () => {
  expect(schemePrices({ electricity_mode: '1', price: '0.5' }, 'price')).toEqual([
    { name: '单价', price: '0.5' },
  ])
  const banded = schemePrices({ electricity_mode: 2, service_price_j: '0.1' }, 'service_price')
  expect(banded.map(({ name, price }) => name + price)).toEqual([
    '单价(尖)0.1',
    '单价(峰)0.00',
    '单价(平)0.00',
    '单价(谷)0.00',
  ])

  const contract = {
    electricity_price: '0.6',
    electricity_price_j: '1',
    electricity_price_f: '0.8',
    electricity_price_p: '0.5',
    electricity_price_g: '0.3',
  } as ContractRecord
  expect(contractPrice(contract, 'electricity_price')).toBe('0.6元/度')
  expect(contractPrice({ ...contract, electricity_mode: 2 }, 'electricity_price')).toBe(
    '尖峰平谷(1/0.8/0.5/0.3)元/度',
  )
})
