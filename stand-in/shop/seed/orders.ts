import { addDays, today } from '../../dates'
import { place } from '../../properties/regions'
import { add, type World } from '../../world'
import { complete, markPaid, placeOrder, ship } from '../orders'

/** The first landlord has two addresses, and an order in every state. */
export function addOrders(world: World) {
  const { id: user_id, mobile } = world.users[0]!
  function addAddress(username: string, districtName: string, address: string, is_default: number) {
    const { province, city, district } = place('杭州市', districtName)
    const region = { province_id: province, city_id: city, district_id: district }
    return add(world, world.addresses, { user_id, username, mobile, ...region, address, is_default })
  }
  const office = addAddress('王承安', '滨江区', '澄湖大道268号澄湖公寓物业办公室', 1)
  addAddress('陈思雨', '滨江区', '江南大道66号3幢门卫室', 2)

  const purchases = [
    [4, 2, '', 8],
    [3, 5, '', 1],
    [2, 0, '曜石黑,指纹版', 2],
    [1, 7, '', 6],
    [0, 3, '', 4],
  ] as const
  for (const [status, goodsIndex, suk, count] of purchases) {
    const order = placeOrder(world, office, world.goods[goodsIndex]!.id, suk, count)
    const timeAfter = (days: number, time: string) => `${addDays(today(), days - 1 - status * 4)} ${time}`
    order.history.add_time = timeAfter(0, '10:24:08')
    if (status >= 1) markPaid(order, 'wechat', timeAfter(0, '10:25:31'))
    if (status >= 2) ship(order, timeAfter(1, '16:02:45'))
    if (status >= 3) order.status = 3
    if (status >= 4) complete(order, timeAfter(10, '00:00:00'))
  }
}
