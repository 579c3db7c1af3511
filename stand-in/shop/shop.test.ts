import { expect, test } from 'vitest'
import type { Fields } from '../call'
import { connect } from '../testing'

const landlord = () => connect('demo-token-1')

test('an order reduces the stock, and only an unpaid or a received order can be deleted', async () => {
  const request = landlord()
  const goods_id = (await request('shop.goodsList')).data.list[0].id
  const address_id = (await request('shop.defaultAddressInfo')).data.id
  const buy = async (attr_suk: string, goods_num: number, pay_password = '123456') =>
    (
      await request('shop.purchaseCommitOrder', {
        address_id,
        goods_id,
        goods_num,
        attr_suk,
        pay_type: 'wechat',
        pay_password,
      })
    ).msg

  expect(await buy('香槟金,指纹版', 3, 'wrong')).toBe('支付密码错误')
  expect(await buy('香槟金,人脸版', 1)).toBe('库存不足')
  expect(await buy('', 1)).toBe('库存不足')
  expect(await buy('香槟金,指纹版', 3)).toBe('success')
  expect(await buy('香槟金,指纹版', 1)).toBe('库存不足')

  for (const { id, status } of (await request('shop.OrderList')).data.list)
    expect((await request('shop.delOrder', {}, id)).code === 200).toBe(status === 0 || status === 3)
  expect(await buy('香槟金,指纹版', 3)).toBe('success')
})

test('there is always exactly one default address', async () => {
  const request = landlord()
  const list = async (): Promise<Fields[]> => (await request('shop.UserAddressList')).data.list
  const marks = async () => (await list()).map(({ is_default }) => is_default)
  const [first, second] = await list()

  await request('shop.addUserAddress', { ...first, is_default: '2' })
  expect(await marks()).toEqual([1, 2, 2])
  await request('shop.editUserAddress', { ...second, is_default: 1 }, second!.id)
  expect(await marks()).toEqual([2, 1, 2])
  await request('shop.delAddress', {}, second!.id)
  expect(await marks()).toEqual([1, 2])
})
