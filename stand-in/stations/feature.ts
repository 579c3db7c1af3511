import type { Feature } from '../feature'
import { codes } from './handlers/codes'
import { faults } from './handlers/faults'
import { feeRules } from './handlers/feeRules'
import { orders } from './handlers/orders'
import { stations } from './handlers/stations'
import { records } from './records'
import { addStations } from './seed/stations'

export default {
  records,
  seeds: {
    271: addStations,
  },
  handlers: {
    charstat: [stations, codes, feeRules, orders, faults],
  },
} satisfies Feature
