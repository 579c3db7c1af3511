import {
  containsKeyword,
  done,
  findOrRefuse,
  refuse,
  toArray,
  without,
  type Call,
  type Handlers,
} from '../../call'
import { isQuantity } from '../../checks'
import { money } from '../../money'
import { remove } from '../../world'
import {
  buyCoupons,
  createRow,
  deleteRows,
  inLot,
  newestPage,
  ownLot,
  ownLots,
  ownRow,
  readTexts,
  updateRow,
  withLotName,
} from '../lots'
import type { CouponOfMerchant, MerchantAccount } from '../records'

const ownMerchants = (call: Call) =>
  call.world.merchants.filter(({ parking_ids }) => ownLots(call).some(({ id }) => parking_ids.includes(id)))

const ownMerchant = (call: Call, id: unknown = call.id) => findOrRefuse(ownMerchants(call), id, '商家')

const CONTACT = { username: '联系人', mobile: '联系电话', remark: '' }

function readMerchantForm(call: Call) {
  const parking_ids = toArray(call.data.parking_id).map((id) => ownLot(call, id).id)
  if (!parking_ids.length) refuse('请选择车场')
  return { ...readTexts(call.data, { mer_name: '商家名称', address: '商家地址', ...CONTACT }), parking_ids }
}

export const merchants: Handlers<'parkingc'> = {
  merchantList(call) {
    const { id } = ownLot(call, call.data.parking_id ?? '')
    const found = call.world.merchants.filter(
      (one) =>
        one.parking_ids.includes(id) &&
        containsKeyword(`${one.mer_name} ${one.username} ${one.mobile} ${one.address}`, call.data.keyword),
    )
    return newestPage(call, found, (merchant) => without(merchant, 'parking_ids'))
  },

  merchantDetail(call) {
    const { parking_ids, ...merchant } = ownMerchant(call)
    const relation_parking = parking_ids.map((id) => ({
      parking_id: id,
      parking_name: ownLot(call, id).name,
    }))
    return { ...merchant, relation_parking }
  },

  merchantCreate: (call) => createRow(call.world, call.world.merchants, readMerchantForm(call)),
  merchantUpdate: (call) => updateRow(ownMerchant(call), readMerchantForm(call)),

  merchantDelete(call) {
    const { world } = call
    const merchant = ownMerchant(call)
    for (const rows of [world.merchantAccounts, world.couponHoldings, world.couponPurchases])
      remove<{ mer_id: number }>(rows, ({ mer_id }) => mer_id === merchant.id)
    return deleteRows(world.merchants, merchant)
  },
}

function ownAccount(call: Call) {
  const account = findOrRefuse(call.world.merchantAccounts, call.id, '商家账号')
  ownMerchant(call, account.mer_id)
  return account
}

const accountRow = (call: Call, { mer_id, ...account }: MerchantAccount) => ({
  ...account,
  mer_name: ownMerchant(call, mer_id).mer_name,
})

/** The stand-in has no login for these accounts, so the password is checked but not stored. */
function readAccountForm({ data, world }: Call, except?: MerchantAccount) {
  const { password, ...form } = readTexts(data, { account: '商家账号', password: '登录密码', ...CONTACT })
  if (password.length < 6) refuse('登录密码至少6位')
  if (world.merchantAccounts.some((one) => one !== except && one.account === form.account))
    refuse('该账号已存在')
  return form
}

export const merchantAccounts: Handlers<'parkingc'> = {
  accountList(call) {
    const { id } = ownMerchant(call, call.data.mer_id ?? '')
    const found = call.world.merchantAccounts.filter(({ mer_id }) => mer_id === id)
    return newestPage(call, found, (account) => accountRow(call, account))
  },

  accountDetail: (call) => accountRow(call, ownAccount(call)),
  accountCreate: (call) =>
    createRow(call.world, call.world.merchantAccounts, {
      ...readAccountForm(call),
      mer_id: ownMerchant(call).id,
    }),
  accountUpdate: (call) => updateRow(ownAccount(call), readAccountForm(call, ownAccount(call))),
  accountDelete: (call) => deleteRows(call.world.merchantAccounts, ownAccount(call)),
}

/** A page of the rows that belong to the requested merchant and lot, with the name and type of their coupon. */
function merchantPage<T extends CouponOfMerchant>(
  call: Call,
  rows: T[],
  extraFields: (row: T, price: number) => object = () => ({}),
) {
  const { world, data } = call
  const { id } = ownMerchant(call, data.mer_id ?? '')
  return newestPage(
    call,
    inLot(call, rows).filter(({ mer_id }) => mer_id === id),
    (row) => {
      const {
        ticket_name,
        ticket_type,
        price = 0,
      } = world.coupons.find((one) => one.id === row.ticket_id) ?? {}
      const shown = without(withLotName(world, row), 'parking_id', 'mer_id', 'ticket_id')
      return { ...shown, ticket_name, ticket_type, ...extraFields(row, Number(price)) }
    },
  )
}

const deleteByIds = <T extends CouponOfMerchant>(call: Call, rows: T[], ids: unknown) =>
  Array.isArray(ids) && ids.length
    ? deleteRows(rows, ...ids.map((id) => ownRow(call, rows, '记录', id)))
    : refuse('请选择要删除的记录')

export const purchases: Handlers<'parkingc'> = {
  sjticketSist: (call) =>
    merchantPage(call, call.world.couponHoldings, (holding, price) => ({
      ticket_amount: money(holding.ticket_num * price),
      ticket_surplus_amount: money(holding.ticket_surplus_num * price),
      mer_name: ownMerchant(call, holding.mer_id).mer_name,
      status: '1',
    })),

  sjticketSelete: (call) => deleteByIds(call, call.world.couponHoldings, call.data.mer_ticket_id),
  buyTicketRecordList: (call) => merchantPage(call, call.world.couponPurchases),
  buyTicketRecordDelete: (call) => deleteByIds(call, call.world.couponPurchases, call.data.buy_ticket_id),

  buyTicketSubmit(call) {
    const { data, world } = call
    const coupon = findOrRefuse(inLot(call, world.coupons), data.ticket_id, '优惠券')
    const merchant = ownMerchant(call, data.mer_id ?? '')
    if (!merchant.parking_ids.includes(coupon.parking_id)) refuse('该商家不属于此车场')
    if (!isQuantity(data.buy_num)) refuse('购买数量须为大于0的整数')
    if (data.pay_price !== money(Number(coupon.price) * data.buy_num)) refuse('总金额与单价不符')
    buyCoupons(world, merchant.id, coupon, Number(data.buy_num))
    return done('购买成功')
  },
}
