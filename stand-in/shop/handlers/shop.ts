import { find, matches, pageOf, type Handlers } from '../../call'

export const shop: Handlers<'shop'> = {
  categoryList: ({ world }) => world.goodsCategories,

  goodsList({ world, data }) {
    const { category_id, keywords = '' } = data
    const found = world.goods.filter(
      (one) => matches(category_id, one.category_id) && one.goods_name.includes(keywords.trim()),
    )
    return pageOf(found, data)
  },

  goodsDetail: ({ world, id }) => find(world.goods, id, '商品'),
}
