import { named } from '../draw'
import type { Feature } from '../feature'
import { adverts } from './handlers/adverts'
import { shop } from './handlers/shop'
import { goods, things } from './pictures/goods'
import { records } from './records'
import { addShop } from './seed/shop'

export default {
  records,
  seeds: {
    30: addShop,
  },
  handlers: {
    base: [adverts],
    shop: [shop],
  },
  pictures: {
    ...named('goods', Object.keys(things), goods),
  },
} satisfies Feature
