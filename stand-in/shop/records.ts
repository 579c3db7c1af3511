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

declare module '../world' {
  interface World {
    adverts: Advert[]
    goodsCategories: { id: number; category_name: string }[]
    goods: Goods[]
  }
}

export const records = () => ({
  adverts: [],
  goodsCategories: [],
  goods: [],
})
