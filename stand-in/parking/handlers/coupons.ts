import { containsKeyword, done, matches, refuse, without, type Call, type Handlers } from '../../call'
import { now } from '../../dates'
import { money } from '../../money'
import { add } from '../../world'
import {
  createRow,
  deleteRows,
  inLot,
  newestPage,
  ownLot,
  ownRow,
  readNumber,
  readTexts,
  updateRow,
  withLotName,
} from '../lots'
import type { CouponGrant } from '../records'

const ownCoupon = (call: Call, id?: unknown) => ownRow(call, call.world.coupons, '优惠券', id)

function readForm({ data }: Call) {
  const form = readTexts(data, {
    ticket_name: '优惠券名称',
    ticket_type: '优惠类型',
    ticket_value: Number(data.ticket_type) < 4 ? '优惠值' : '',
    price: '购买单价',
    qrcode_type: '领券码类型',
    limit_time_status: '使用时长限制',
    limit_time_start: '',
    limit_time_end: '',
    allow_time: '',
    allow_limit_time: '',
  })
  if (readNumber(form.ticket_value, '优惠值') > 100 && form.ticket_type === '3') refuse('百分比不能超过100')
  return { ...form, price: money(readNumber(form.price, '购买单价')) }
}

const couponNumber = ({ id, add_time }: CouponGrant) => `Q${add_time.slice(2, 10).replaceAll('-', '')}${id}`
const linkOf = (grant: CouponGrant) => `https://www.example.com/coupon/${couponNumber(grant)}`

export const coupons: Handlers<'parkingc'> = {
  ticketList: (call) =>
    newestPage(call, inLot(call, call.world.coupons), (coupon) => without(coupon, 'parking_id')),
  ticketDetail: (call) => without(withLotName(call.world, ownCoupon(call)), 'parking_id'),
  ticketCreate: (call) =>
    createRow(call.world, call.world.coupons, { ...readForm(call), parking_id: ownLot(call).id }),
  ticketUpdate: (call) => updateRow(ownCoupon(call), readForm(call)),

  ticketDelete(call) {
    const coupon = ownCoupon(call)
    if (call.world.couponHoldings.some((one) => one.ticket_id === coupon.id && one.ticket_surplus_num))
      refuse('还有商家持有该优惠券，不能删除')
    return deleteRows(call.world.coupons, coupon)
  },

  /** If the coupon has "即用" in its name, the grant counts as used by a driver at once. */
  sendTicket(call) {
    const { world } = call
    const { id: ticket_id, parking_id, ticket_name } = ownCoupon(call)
    const use = ticket_name.includes('即用') && { status: '1', plate_number: '浙A8K266', use_time: now() }
    const grant = add(world, world.couponGrants, {
      ticket_id,
      parking_id,
      send_type: '1',
      status: '0',
      add_time: now(),
      ...use,
    })
    return { codeLinkUrl: linkOf(grant) }
  },

  ticketSendList(call) {
    const { data, world } = call
    const { id, ticket_type } = ownCoupon(call, data.ticket_id ?? '')
    const found = inLot(call, world.couponGrants).filter(
      (grant) =>
        grant.ticket_id === id &&
        matches(data.status, grant.status) &&
        containsKeyword(grant.plate_number ?? '', data.plate_number),
    )
    return newestPage(call, found, (grant) => {
      const issuer = world.merchantAccounts.find((account) => account.id === grant.account_id)
      return {
        ...without(grant, 'parking_id', 'ticket_id', 'account_id'),
        coupon_no: couponNumber(grant),
        codeLinkUrl: linkOf(grant),
        ticket: { ticket_type },
        merAdminInfo: issuer ? { username: issuer.username } : null,
      }
    })
  },

  ticketSendInvalid(call) {
    const grant = ownRow(call, call.world.couponGrants, '发放记录')
    if (grant.status !== '0') refuse('只有待使用的优惠券可以作废')
    Object.assign(grant, { status: '2', invalid_time: now(), ...readTexts(call.data, { invalid_msg: '' }) })
    return done('作废成功')
  },
}
