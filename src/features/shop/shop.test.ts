import { expect, test } from 'vitest'
import { checkAddress } from './address'
import { findCombination, type GoodsDetail } from './goods'
import { periodOf } from './serviceFee'

const plain: GoodsDetail = { goods_price: '10.00', stock: 5, goods_images: ['first'] }
const varied: GoodsDetail = {
  ...plain,
  goods_attr: {
    attr: [{ value: '颜色', detail: ['黑', '白', '红'] }],
    value: {
      黑: { suk: '黑', price: '12.00', picture: 'black' },
      白: { price: '13.00', picture: '' },
      红: null,
    },
  },
}

test.each([
  [plain, '', ['', '10.00', 'first']],
  [{ ...plain, goods_attr: { attr: [] } }, '', ['', '10.00', 'first']],
  [plain, '黑', undefined],
  [varied, '黑', ['黑', '12.00', 'black']],
  [varied, '白', ['白', '13.00', 'first']],
  [varied, '红', undefined],
  [varied, '蓝', undefined],
  [varied, '', undefined],
])('only existing combinations are offered, each at its own price (%#)', (goods, key, wanted) => {
  const combination = findCombination(goods, key)
  expect(combination && [combination.suk, combination.price, combination.picture]).toEqual(wanted)
})

test.each([
  [{}, undefined],
  [{ mobile: '16600000000' }, undefined],
  [{ mobile: '19900000000' }, undefined],
  [{ mobile: '12300000000' }, '请输入有效的号码！'],
  [{ mobile: '1380000000' }, '请输入有效的号码！'],
  [{ mobile: '138000000001' }, '请输入有效的号码！'],
  [{ username: '  ', mobile: '' }, '请填写收货人姓名'],
  [{ mobile: '' }, '请填写联系电话'],
  [{ province_id: '', address: '' }, '请选择收货地址'],
  [{ address: ' ' }, '请填写详细地址'],
])('the error for an address with %o: %s', (changes, message) => {
  const form = { username: '何雨桐', mobile: '13800000000', province_id: 1, address: '文三路1号' }
  expect(checkAddress({ ...form, ...changes })).toBe(message)
})

test('a billed period is shown in months, and a missing date stays empty', () => {
  const march = Date.parse('2024-03-15T00:00+08:00') / 1000
  expect(periodOf({ start_time: String(march), end_time: null })).toBe('2024年-03月 - ')
  expect(periodOf({ start_time: 0, end_time: march })).toBe(' - 2024年-03月')
})
