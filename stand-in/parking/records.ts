interface Row {
  id: number
  add_time: string
}

export interface RowOfLot extends Row {
  parking_id: number
}

type TextFields<Field extends string> = Record<Field, string>

export interface Lot
  extends
    Row,
    TextFields<
      | 'park_key'
      | 'name'
      | 'username'
      | 'mobile'
      | 'stall_num'
      | 'charge_type'
      | 'is_show'
      | 'address'
      | 'longitude'
      | 'latitude'
    > {
  owner_id: number
  /** Missing until it is saved for the first time. */
  rule?: TextFields<string>
}

/** `type` is "1" for an entrance, "2" for an exit. */
export interface Lane extends RowOfLot, TextFields<'name' | 'aisle_no' | 'qrcode' | 'type'> {}

export interface Camera extends RowOfLot, TextFields<'name' | 'serial_number' | 'serial_ip' | 'camera_type'> {
  aisle_id: number
}

export interface SpaceGroup
  extends
    RowOfLot,
    TextFields<
      'group_name' | 'group_num' | 'group_tel' | 'unit_fee' | 'begin_time' | 'end_time' | 'is_free' | 'remark'
    > {}

export interface FixedVehicle
  extends
    RowOfLot,
    TextFields<
      | 'plate_number'
      | 'car_type'
      | 'start_time'
      | 'end_time'
      | 'username'
      | 'mobile'
      | 'car_space_num'
      | 'car_m_money'
      | 'remark'
    > {
  car_group_id: number | null
  /** Fields of a monthly car that only the endpoint group `parkingLot` uses. */
  monthly?: TextFields<'plate_type' | 'car_type' | 'month_type' | 'is_show'>
}

export interface StayPayment extends TextFields<
  'pay_order_no' | 'pay_scene' | 'status' | 'pay_time' | 'fail_desc'
> {
  amount: number
}

/** The exit's fields are empty while the vehicle is in the lot. */
export interface Stay
  extends
    TextFields<'plate_number' | 'vehicle_type' | 'enter_time' | 'enter_aisle_name' | 'remark'>,
    TextFields<'output_time' | 'output_aisle_name' | 'output_type' | 'output_msg'> {
  id: number
  parking_id: number
  payments: StayPayment[]
}

export interface Coupon
  extends
    RowOfLot,
    TextFields<
      | 'ticket_name'
      | 'ticket_type'
      | 'ticket_value'
      | 'price'
      | 'qrcode_type'
      | 'allow_time'
      | 'allow_limit_time'
    >,
    TextFields<'limit_time_status' | 'limit_time_start' | 'limit_time_end'> {}

/** `status` is "0" until the coupon is used ("1") or made void ("2"). */
export interface CouponGrant extends RowOfLot, TextFields<'status' | 'send_type'> {
  ticket_id: number
  /** The merchant's account that has issued the coupon. */
  account_id?: number
  plate_number?: string
  use_time?: string
  invalid_msg?: string
  invalid_time?: string
}

export interface Merchant extends Row, TextFields<'mer_name' | 'username' | 'mobile' | 'address' | 'remark'> {
  parking_ids: number[]
}

export interface MerchantAccount extends Row, TextFields<'account' | 'username' | 'mobile' | 'remark'> {
  mer_id: number
}

export interface CouponOfMerchant extends RowOfLot {
  mer_id: number
  ticket_id: number
}

export interface CouponHolding extends CouponOfMerchant {
  ticket_num: number
  ticket_surplus_num: number
}

export interface CouponPurchase extends CouponOfMerchant, TextFields<'buy_price' | 'pay_price'> {
  buy_num: number
}

export interface BlackListEntry extends TextFields<'plate_number' | 'remark'> {
  id: number
  owner_id: number
}

declare module '../world' {
  interface World {
    lots: Lot[]
    lanes: Lane[]
    cameras: Camera[]
    spaceGroups: SpaceGroup[]
    fixedVehicles: FixedVehicle[]
    stays: Stay[]
    coupons: Coupon[]
    couponGrants: CouponGrant[]
    merchants: Merchant[]
    merchantAccounts: MerchantAccount[]
    couponHoldings: CouponHolding[]
    couponPurchases: CouponPurchase[]
    blackList: BlackListEntry[]
  }
}

export const records = () => ({
  lots: [],
  lanes: [],
  cameras: [],
  spaceGroups: [],
  fixedVehicles: [],
  stays: [],
  coupons: [],
  couponGrants: [],
  merchants: [],
  merchantAccounts: [],
  couponHoldings: [],
  couponPurchases: [],
  blackList: [],
})
