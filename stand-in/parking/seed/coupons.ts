import { personName } from '../../account/seed/people'
import type { SeededRandom } from '../../random'
import { add, type World } from '../../world'
import { buyCoupons } from '../lots'
import type { Coupon, Lot } from '../records'
import { daysAgo, randomMobile, randomPlate } from './sampleValues'

/** A coupon of each type, and two merchants, one of whom has bought and handed out the newest coupon. */
export function addCoupons(world: World, random: SeededRandom, lot: Lot, otherLot: Lot) {
  const add_time = daysAgo(120)
  const addCoupon = (
    ticket_type: string,
    ticket_name: string,
    ticket_value: string,
    price: string,
    more?: Partial<Coupon>,
  ) =>
    add(world, world.coupons, {
      ...{ parking_id: lot.id, add_time, ticket_type, ticket_name, ticket_value, price, qrcode_type: '1' },
      ...{
        limit_time_status: '0',
        limit_time_start: '',
        limit_time_end: '',
        allow_time: '0',
        allow_limit_time: '0',
      },
      ...more,
    })
  addCoupon('5', '贵宾专享券', '', '30.00')
  addCoupon('4', '访客即用全免券', '', '20.00', { qrcode_type: '2' })
  addCoupon('3', '夜间五折券', '50', '4.00', {
    limit_time_status: '1',
    limit_time_start: '18:00:00',
    limit_time_end: '23:00:00',
  })
  addCoupon('1', '立减5元券', '5', '2.50')
  const coupon = addCoupon('2', '两小时免费券', '120', '6.00', { allow_time: '20', allow_limit_time: '240' })

  const contact = () => ({ username: personName(random), mobile: randomMobile(random), remark: '', add_time })
  add(world, world.merchants, {
    ...contact(),
    mer_name: '悦动健身',
    address: '澄湖大道270号2楼',
    parking_ids: [lot.id],
  })
  const { id: mer_id } = add(world, world.merchants, {
    ...contact(),
    mer_name: '湖畔小厨',
    address: '澄湖大道266号',
    parking_ids: [lot.id, otherLot.id],
  })
  const account = add(world, world.merchantAccounts, {
    ...contact(),
    mer_id,
    account: 'hupan01',
    remark: '前台',
  })
  buyCoupons(world, mer_id, coupon, 100, daysAgo(60))
  const holding = buyCoupons(world, mer_id, coupon, 50, daysAgo(14))

  for (let days = 9; days > 0; days--) {
    const used = days > 4 && {
      status: '1',
      plate_number: randomPlate(random),
      use_time: daysAgo(days, '14:05:00'),
    }
    const voided = days === 4 && {
      status: '2',
      invalid_msg: '发错了',
      invalid_time: daysAgo(days, '12:40:00'),
    }
    const byMerchant = days % 2 === 1 && { account_id: account.id, send_type: '2' }
    if (byMerchant) holding.ticket_surplus_num--
    const grant = {
      parking_id: lot.id,
      ticket_id: coupon.id,
      add_time: daysAgo(days, '12:10:00'),
      status: '0',
      send_type: '1',
    }
    add(world, world.couponGrants, { ...grant, ...byMerchant, ...used, ...voided })
  }
}
