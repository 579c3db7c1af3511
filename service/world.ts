import type { Fault } from './faults'
import { seed } from './seed'

export interface User {
  id: number
  /** Empty after a logout. */
  token: string
  mobile: string
  username: string
  avatar: string
  password: string
  pay_password: string
  onoff_password: string
  organize_auth: number
  is_bind_gzh: boolean
  identity?: Identity
}

/** A real-name submission; its verdict follows from it (users.ts). */
export interface Identity {
  username: string
  idcard_number: string
  idcard_front_photo: string
  idcard_back_photo: string
  /** When the SMS check passed and the review began, in milliseconds. */
  submitted?: number
}

export interface Property {
  id: number
  owner_id: number
  name: string
  property_type: number
  province: number | ''
  city: number | ''
  district: number | ''
  address: string
  longitude: string
  latitude: string
  cover_area: string
  building_area: string
  picture: string[]
  collection?: CollectionSettings
}

export interface CollectionSettings {
  is_online: string
  online_pay_method: string
  huifu_user_id: number | string
  citic_user_id: number | string
  wechat_account: string
  wechat_pay_code: string
  alipay_account: string
  alipay_pay_code: string
  bank_username: string
  bank_name: string
  bank_account: string
}

/** Rooms without a building are in the default building, whose id is 0. */
export interface Building {
  id: number
  property_id: number
  region_name: string
}

export interface RoomTerms {
  room_num: string
  hall_num: string
  pay_method_f: number | ''
  pay_method_y: number | ''
  room_rent: string
  /** Only for an agreed amount (`pay_method_y` -1); else it follows from the rent. */
  room_deposit: string
  room_size: string
  room_direction: number | ''
  room_desc: string
  facilities_id: number[]
  picture: string[]
}

export interface RoomTemplate extends RoomTerms {
  id: number
  property_id: number
  template_name: string
}

export interface Room extends RoomTerms {
  id: number
  property_id: number
  region_id: number
  room_layer: number
  room_name: string
  template_id: number | ''
  add_date: string
}

export interface Lessee {
  id: number
  username: string
  mobile: string
  certificate_type: number
  certificate_number: string
  certificate_picture: string[]
  is_owner: '1' | '2'
}

/** The terms of a lease, as its form sends them. */
export interface ContractTerms {
  /** 1 a person's, 2 a company's. */
  contract_type: number
  company_name: string
  company_phone: string
  company_idnumber: string
  company_idpicture: string
  start_date: string
  end_date: string
  bill_generate_day: number
  bill_payment_day: number
  pay_method_f: number | ''
  pay_method_y: number | ''
  room_rent: string
  rent_calc_type: string
  centiare_price: string
  centiare: string
  room_deposit: string
  electricity_charge_scheme_id: number | ''
  water_charge_scheme_id: number | ''
  hot_water_charge_scheme_id: number | ''
  rent_inc_method: string
  next_increase_date: string
  increase_year: string
  increase_rate: string
  overdue_fine: string
  ammeter_auto_cutoff: number
  lock_auto_cutoff: number
  out_fee_flag: number
  remark: string
  other_fee: Fee[]
  /** 1 signed electronically, 2 on paper. */
  sign_type: number
  picture: string[]
}

export interface Contract extends ContractTerms {
  id: number
  property_id: number
  room_id: number
  /** The room's name, kept when the room is deleted. */
  former_room?: string
  /** 1 awaiting review, 2 in force, 3 ended, 4 awaiting signature, 5 void. */
  status: '1' | '2' | '3' | '4' | '5'
  contract_number: string
  lessee_info: Lessee[]
  sign_time: string
  end_remark: string
  add_date: string
}

export interface Fee {
  fee_name: string
  fee_amount: string
}

export interface MeterCharge {
  id: number
  device_id: number
  start_date: string
  end_date: string
  start_num: number
  end_num: number
  use_num: number
  price: number
}

/** Amounts are numbers here; totals are worked out (bills.ts). */
export interface Bill {
  id: number
  property_id: number
  contract_id: number
  bill_type: string
  /** 0 to be reviewed, 1 to be paid, 2 paid by the resident, 3 confirmed, 4 void. Overdue follows from the date. */
  status: '0' | '1' | '2' | '3' | '4'
  start_date: string
  end_date: string
  cutoff_date: string
  rent_fee: number
  deposit_fee: number
  electricity_fee_list: MeterCharge[]
  water_fee_list: MeterCharge[]
  other_fee_info: Fee[]
  other_derate_info: Fee[]
  received_amount: number
  /** What has come in, part by part. Type 1 is online, 2 offline. */
  payments?: { amount: number; pay_type: string; time: string }[]
  pay_type: string
  pay_method: string
  handler: string
  handle_time: string
  is_urge: string
  receipt_status: string
  invoice_status: string
  invalid_remark: string
  remark: string
}

export interface Meter {
  id: number
  kind: 'electric' | 'water'
  property_id: number
  room_id: number | null
  device_name: string
  device_no: string
  /** 1 online, 0 not connected, 2 offline. */
  status: number
  /** 1 switched on, 2 switched off, 0 offline. */
  device_status: number
  is_smart_meter: string
  is_public: number
  charge_type: number
  beilv: string
  initial_number: string
  read_num: string
  read_time: string
  balance: string
  price: string
  /** The scheme that sets the price instead. */
  charge_scheme_id?: number | ''
}

/** How a landlord charges electricity ("1") or water ("2"). */
export interface ChargeScheme {
  id: number
  owner_id: number
  /** Empty: not made for one property. */
  property_id: number | ''
  scheme_name: string
  device_type: string
  charge_method: string
  charge_config: Record<string, string>
  remark: string
}

export interface DoorLock {
  id: number
  property_id: number
  room_id: number | null
  /** The building for which the lock is public. */
  region_id: number | null
  lock_name: string
  electric_quantity: number | ''
  device_id: string
  gatewayId: number
}

export interface Gateway {
  id: number
  property_id: number
  gatewayName: string
  gatewayMac: string
  isOnline: string
}

export interface Gate {
  id: number
  property_id: number
  /** The building whose residents may use the gate. */
  region_id: number | null
  name: string
  register_no: string
  online: string
  through_type: string
}

/** Opens a gate to a visitor. */
export interface VisitorCode {
  id: number
  gate_id: number
  /** Who issued it. */
  user_id: number
  name: string
  /** 1 for one visit, 2 for many. */
  qrcode_type: number
  start_time: string
  end_time: string
  use_num: number
  use_time: string
  /** Why it was made void; empty unless it was. */
  invalid_msg: string
}

/** A sticker with a code that names a meter, or is still free. */
export interface DeviceCode {
  code: string
  device_type: string
  valid: boolean
  meter_id?: number
}

/** A prepaid meter that a resident has added by its code or number. */
export interface ResidentDevice {
  id: number
  user_id: number
  meter_id: number
}

/** Money on its way through the payment page (payments.ts). */
export interface Payment {
  id: string
  title: string
  amount: string
  /** 1 not paid yet, 2 paid, 3 failed. */
  status: 1 | 2 | 3
  /** Takes the money for what was paid. */
  settle: () => void
}

/** Money that came onto a prepaid meter's balance or was used up. */
export interface BalanceChange {
  id: number
  meter_id: number
  add_time: string
  note: string
  amount: string
  after_change: string
}

export interface PayeeAccount {
  id: number
  user_id: number
  customer_type: string
  name: string
  reg_name: string
  remark: string
  /** 0 in review, 1 approved, 2 refused. */
  status: string
  refuse_content: string
  huifu_id: string
}

/** What a landlord lets another user do. */
export interface Grant {
  id: number
  owner_id: number
  user_id: number
  rules: { property_id: number; rule_id: number[] }[]
}

export interface Message {
  id: number
  user_id: number
  side: 'owner' | 'tenant'
  /** 1 system, 2 contract, 3 bill, 4 chat with the service. */
  message_type: number
  title: string
  content: string
  send_time: string
  /** 1 unread, 2 read. */
  status: number
}

export type ArticleKind = 'notice' | 'news' | 'guide' | 'faq'

export interface ArticleCategory {
  id: number
  kind: ArticleKind
  name: string
}

export interface Article {
  id: number
  kind: ArticleKind
  category_id: number
  title: string
  desc: string
  picture: string
  content: string
  add_time: string
  click: number
  is_top: string
  /** 2: nothing but a link to `network_url`. */
  content_type: string
  network_url: string
}

export interface Advert {
  id: number
  place: string
  picture: string
  openurl: string
  opentype: string
}

export interface Goods {
  id: number
  category_id: number
  goods_name: string
  goods_price: string
  original_price: string
  picture: string
  goods_images: string[]
  stock: number
  content: string
}

export interface ServiceBill {
  id: number
  user_id: number
  order_sn: string
  property_name: string
  remark: string
  amount: string
  /** 0 unpaid, 1 paid, -1 void. */
  status: string
}

export interface Feedback {
  id: number
  user_id: number
  feedback_type: string
  desc: string
  picture: string[]
  status: string
  reply_content: string
  handling_time: string
}

/** A resident's request for a repair, with its steps, the newest first. */
export interface Repair {
  id: number
  /** Who filed it; 0 for residents without an account. */
  user_id: number
  property_id: number
  room_id: number
  contact_name: string
  contact_number: string
  repair_item: number
  hope_repair_time: string
  content: string
  picture: string[]
  /** 1 waiting, 2 in work, 3 done, 4 cancelled. */
  status: 1 | 2 | 3 | 4
  log: { add_time: string; handler: string; remark: string; log_type: string }[]
}

/** All records of one session. */
const emptyWorld = () => ({
  lastId: 100,
  faults: [] as Fault[],
  captcha: '',
  /** SMS codes by type and number. */
  codes: new Map<string, string>(),
  users: [] as User[],
  grants: [] as Grant[],
  properties: [] as Property[],
  buildings: [] as Building[],
  templates: [] as RoomTemplate[],
  rooms: [] as Room[],
  contracts: [] as Contract[],
  bills: [] as Bill[],
  meters: [] as Meter[],
  chargeSchemes: [] as ChargeScheme[],
  locks: [] as DoorLock[],
  gateways: [] as Gateway[],
  gates: [] as Gate[],
  visitorCodes: [] as VisitorCode[],
  deviceCodes: [] as DeviceCode[],
  residentDevices: [] as ResidentDevice[],
  balanceChanges: [] as BalanceChange[],
  payments: [] as Payment[],
  payees: [] as PayeeAccount[],
  messages: [] as Message[],
  articleCategories: [] as ArticleCategory[],
  articles: [] as Article[],
  adverts: [] as Advert[],
  goodsCategories: [] as { id: number; category_name: string }[],
  goods: [] as Goods[],
  serviceBills: [] as ServiceBill[],
  feedback: [] as Feedback[],
  repairs: [] as Repair[],
})

export type World = ReturnType<typeof emptyWorld>

export function createWorld(): World {
  const world = emptyWorld()
  seed(world)
  return world
}

/** Adds a record and gives it the next id. */
export function add<T extends { id: number }>(world: World, rows: T[], row: Omit<T, 'id'>): T {
  const added = { id: ++world.lastId, ...row } as T
  rows.push(added)
  return added
}

/** Takes records out of a table. */
export function remove<T>(rows: T[], gone: (row: T) => boolean) {
  rows.splice(0, rows.length, ...rows.filter((row) => !gone(row)))
}
