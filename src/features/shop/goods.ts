import { recordOf, rowsOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface GoodsRecord {
  id: Id
  goods_name?: Maybe<string>
  picture?: Maybe<string>
  /** Yuan. */
  goods_price?: Figure
  /** The price before a discount, if there is one. */
  original_price?: Figure
}

export interface GoodsCategory {
  id: Id
  category_name?: Maybe<string>
}

/** A combination of one option from each dimension, with its own price and stock. */
export interface Combination {
  suk?: Maybe<Code>
  picture?: Maybe<string>
  stock?: Figure
  price?: Figure
  original_price?: Figure
}

export interface GoodsDetail extends Omit<GoodsRecord, 'id' | 'picture'> {
  stock?: Figure
  goods_images?: Maybe<string[]>
  video_url?: Maybe<string>
  /** HTML. */
  content?: Maybe<string>
  goods_attr?: Maybe<{
    /** The dimensions, each with its name and its options. */
    attr?: Maybe<{ value?: Maybe<string>; detail?: Maybe<Code[]> }[]>
    /** The combinations by their options, joined with commas. Missing ones can't be bought. */
    value?: Maybe<Record<string, Maybe<Combination>>>
  }>
}

export const dimensionsOf = (goods: GoodsDetail) => rowsOf(goods.goods_attr?.attr)

/** The combination with this key. For an article without dimensions, the key is empty. */
export function findCombination(goods: GoodsDetail, key: string): Combination | undefined {
  const [picture] = rowsOf(goods.goods_images)
  if (!dimensionsOf(goods).length)
    return key ? undefined : { suk: '', picture, stock: goods.stock, price: goods.goods_price }
  const found = recordOf(goods.goods_attr?.value?.[key])
  return found && { ...found, suk: found.suk || key, picture: found.picture || picture }
}
