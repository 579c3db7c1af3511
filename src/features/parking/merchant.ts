import type { StateTable } from '@/ui/tone'
import { isNothing, type Code, type Figure, type Maybe } from '@/values/answer'
import { costOf } from '@/values/fee'
import type { Id } from '@/values/id'
import { bracketed } from './values'

interface Contact {
  id: Id
  mer_name?: Maybe<string>
  username?: Maybe<string>
  mobile?: Maybe<Code>
  remark?: Maybe<string>
  add_time?: Maybe<string>
}

/** A business that buys a lot's coupons for its customers. */
export interface MerchantRecord extends Contact {
  address?: Maybe<string>
  relation_parking?: Maybe<{ parking_id: Id; parking_name?: Maybe<string> }[]>
}

/** A login of a merchant's staff. */
export interface MerchantAccountRecord extends Contact {
  account?: Maybe<string>
}

export interface CouponOfMerchant {
  id: Id
  ticket_name?: Maybe<string>
  ticket_type?: Maybe<Code>
  parking_name?: Maybe<string>
  add_time?: Maybe<string>
}

/** How many of one coupon a merchant has bought, and how many are left. */
export interface MerchantCouponRecord extends CouponOfMerchant {
  ticket_num?: Figure
  ticket_surplus_num?: Figure
  ticket_amount?: Figure
  ticket_surplus_amount?: Figure
  status?: Maybe<Code>
  mer_name?: Maybe<string>
}

export interface CouponPurchaseRecord extends CouponOfMerchant {
  buy_num?: Figure
  buy_price?: Figure
  pay_price?: Figure
}

export const merchantCouponStates: StateTable = {
  1: { text: '正常', tone: 'success' },
  2: { text: '禁用', tone: 'danger' },
}

export const contactOf = ({ username, mobile }: Contact) =>
  isNothing(username) ? '' : username + bracketed(mobile)

/** Empty while the price or the quantity is missing. */
export const purchaseTotal = (price: Figure, quantity: string) =>
  isNothing(price) || isNothing(quantity) ? '' : costOf(quantity, price)
