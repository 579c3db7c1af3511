/**
 * Defines the stored shapes of properties, buildings, room templates and rooms, and adds their
 * arrays to the shared World type. Records refer to each other by id: buildings, templates and
 * rooms carry a `property_id`, and a room also names its building and template. Templates and
 * rooms share RoomDetails, so one form reader serves both. In fields typed `number | ''`, the
 * empty string stands for a value not chosen.
 */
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

export interface RoomDetails {
  room_num: string
  hall_num: string
  pay_method_f: number | ''
  pay_method_y: number | ''
  /**
   * Amounts are kept as text, and '' means that none was entered, which differs from an amount of
   * zero.
   */
  room_rent: string
  /** Only used if `pay_method_y` is -1 or empty. Otherwise the deposit is calculated from the rent. */
  room_deposit: string
  room_size: string
  room_direction: number | ''
  room_desc: string
  facilities_id: number[]
  picture: string[]
}

export interface RoomTemplate extends RoomDetails {
  id: number
  property_id: number
  template_name: string
}

export interface Room extends RoomDetails {
  id: number
  property_id: number
  region_id: number
  room_layer: number
  room_name: string
  template_id: number | ''
  add_date: string
}

/**
 * Merges these arrays into the World interface, so other modules can use `world.rooms` with its
 * type. The names must match the keys that `records` returns.
 */
declare module '../world' {
  interface World {
    properties: Property[]
    buildings: Building[]
    templates: RoomTemplate[]
    rooms: Room[]
  }
}

/**
 * Being a function, it gives each caller new arrays, so two worlds don't share rows.
 */
export const records = () => ({
  properties: [],
  buildings: [],
  templates: [],
  rooms: [],
})
