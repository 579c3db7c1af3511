import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface GoodsRecord {
  id: Id
  goods_name?: Maybe<string>
  picture?: Maybe<string>
  /** Yuan. */
  goods_price?: Maybe<Code>
  /** What it cost before; may be empty. */
  original_price?: Maybe<Code>
}

export interface GoodsCategory {
  id: Id
  category_name?: Maybe<string>
}
