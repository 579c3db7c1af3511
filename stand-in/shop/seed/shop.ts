import { add, type World } from '../../world'

const categories: Record<string, [name: string, picture: string, price: string, originalPrice?: string][]> = {
  智能门锁: [
    ['公寓密码门锁 远程授权 刷卡开门', 'lock', '399.00', '499.00'],
    ['门锁感应卡 五张装', 'card', '25.00'],
  ],
  水电仪表: [
    ['单相智能电表 远程抄表 预付费', 'meter', '168.00', '198.00'],
    ['物联网冷水表 DN15', 'water', '236.00'],
    ['智能计量插座 16A', 'socket', '59.00', '79.00'],
  ],
  网关门禁: [
    ['门锁网关 一拖二十', 'gateway', '129.00'],
    ['人脸识别门禁一体机', 'gate', '1180.00', '1380.00'],
    ['独立式烟感报警器', 'smoke', '69.00'],
  ],
  公寓用品: [
    ['全棉三件套 学生宿舍单人床', 'bedding', '139.00', '169.00'],
    ['护眼折叠台灯', 'lamp', '88.00'],
  ],
}

export function addShop(world: World) {
  for (const [category_name, articles] of Object.entries(categories)) {
    const { id: category_id } = add(world, world.goodsCategories, { category_name })
    for (const [goods_name, name, goods_price, original_price = ''] of articles) {
      const picture = `/api/files/goods-${name}.svg`
      add(world, world.goods, {
        category_id,
        goods_name,
        goods_price,
        original_price,
        picture,
        goods_images: [picture],
        stock: name === 'lamp' ? 0 : 86,
        content: `<p>${goods_name}，正品保障，七天无理由退货。</p><p><img src="${picture}" alt=""></p>`,
      })
    }
  }

  const lock = world.goods[0]?.id
  add(world, world.adverts, {
    place: '1',
    picture: '/api/files/advert-0.svg',
    openurl: '/api/files/guides.html',
    opentype: 'browser',
  })
  add(world, world.adverts, {
    place: '1',
    picture: '/api/files/advert-1.svg',
    openurl: `/pages/shopbox/shopdata?goods_id=${lock}`,
    opentype: 'current',
  })
  add(world, world.adverts, {
    place: '1',
    picture: '/api/files/advert-2.svg',
    openurl: '/pages/index/ggao?url=/api/files/guides.html',
    opentype: 'current',
  })
}

/** The lock has a video, and comes in two colours and three versions. One combination is missing, one is sold out. */
export function addCombinations({ goods: [lock, card] }: World) {
  if (!lock || !card) return
  const combinations = (
    [
      ['曜石黑,密码版', 40, '399.00', '499.00'],
      ['曜石黑,指纹版', 26, '529.90', '629.00'],
      ['曜石黑,人脸版', 0, '899.00', ''],
      ['香槟金,密码版', 17, '419.00', '519.00'],
      ['香槟金,指纹版', 3, '549.90', ''],
    ] as const
  ).map(([suk, stock, price, original_price]) => ({
    suk,
    picture: lock.picture,
    stock,
    price,
    original_price,
  }))
  lock.goods_attr = {
    attr: [
      { value: '颜色', detail: ['曜石黑', '香槟金'] },
      { value: '版本', detail: ['密码版', '指纹版', '人脸版'] },
    ],
    value: Object.fromEntries(combinations.map((one) => [one.suk, one])),
  }
  lock.goods_images.push(card.picture)
  lock.video_url = '/api/files/goods-lock.webm'
  card.content = ''
}
