import { findOrRefuse, matches, pageOf, without, type Handlers } from '../../call'

export const shop: Handlers<'shop'> = {
  categoryList: ({ world }) => world.goodsCategories,

  goodsList({ world, data }) {
    const { category_id, keywords = '' } = data
    const found = world.goods.filter(
      (one) => matches(category_id, one.category_id) && one.goods_name.includes(keywords.trim()),
    )
    return pageOf(
      found.map((one) =>
        without(one, 'category_id', 'goods_images', 'stock', 'content', 'video_url', 'goods_attr'),
      ),
      data,
    )
  },

  goodsDetail: ({ world, id }) =>
    without(findOrRefuse(world.goods, id, '商品'), 'id', 'category_id', 'picture'),
}
