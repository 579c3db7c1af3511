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
  video_url?: string
  goods_attr?: { attr: { value: string; detail: string[] }[]; value: Record<string, Combination> }
}

export interface Combination {
  suk: string
  picture: string
  stock: number
  price: string
  original_price: string
}

export interface Address {
  id: number
  user_id: number
  username: string
  mobile: string
  province_id: number
  city_id: number
  district_id: number
  address: string
  /** 1 yes, 2 no. */
  is_default: number
}

export interface Order {
  id: number
  user_id: number
  order_sn: string
  /** 0 unpaid, 1 paid, 2 shipped, 3 received, 4 completed. */
  status: number
  goods_id: number
  /** Empty for goods without combinations. */
  suk: string
  goods_num: number
  goods_price: string
  /** A copy of the address at the time of the order. */
  receiver: Address
  payment_ids: string[]
  /** Every step of the order adds its fields. */
  history: {
    add_time: string
    pay_time?: string
    pay_type?: string
    express_name?: string
    express_code?: string
    ship_time?: string
    finish_time?: string
  }
}

export interface ServiceBill {
  id: number
  user_id: number
  order_sn: string
  property_name: string
  remark: string
  /** 0 unpaid, 1 paid, -1 void. */
  status: string
  /** The first day of the year that is billed. */
  start: string
  kinds: { title: string; num: number; price: number }[]
}

declare module '../world' {
  interface World {
    adverts: Advert[]
    goodsCategories: { id: number; category_name: string }[]
    goods: Goods[]
    addresses: Address[]
    shopOrders: Order[]
    serviceBills: ServiceBill[]
  }
}

export const records = () => ({
  adverts: [],
  goodsCategories: [],
  goods: [],
  addresses: [],
  shopOrders: [],
  serviceBills: [],
})
