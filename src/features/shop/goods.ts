import type { Id } from '@/values/id'

export interface GoodsRecord {
  id: number
  goods_name: string
  picture: string
  /** Yuan. */
  goods_price: string
  /** What it cost before; may be empty. */
  original_price: string
}

export interface GoodsCategory {
  id: Id
  category_name: string
}
