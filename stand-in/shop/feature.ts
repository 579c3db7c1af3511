import { readFileSync } from 'node:fs'
import { namedPictures } from '../draw'
import type { Feature } from '../feature'
import { addresses } from './handlers/addresses'
import { orders } from './handlers/orders'
import { servicebill } from './handlers/serviceBills'
import { advanceOrders } from './orders'
import { adverts } from './handlers/adverts'
import { shop } from './handlers/shop'
import { goods, products } from './pictures/goods'
import { records } from './records'
import { addOrders } from './seed/orders'
import { addMoreServiceBills, addServiceBills } from './seed/serviceBills'
import { addCombinations, addShop } from './seed/shop'

export default {
  records,
  seeds: {
    30: addShop,
    62: addServiceBills,
    280: addCombinations,
    281: addOrders,
    282: addMoreServiceBills,
  },
  handlers: {
    base: [adverts],
    servicebill: [servicebill],
    shop: [shop, addresses, orders],
  },
  externalEvents: { advanceOrders },
  pictures: {
    ...namedPictures('goods', Object.keys(products), goods),
  },
  file: (name) =>
    name === 'goods-lock.webm'
      ? { type: 'video/webm', bytes: readFileSync(new URL('pictures/lock.webm', import.meta.url)) }
      : undefined,
} satisfies Feature
