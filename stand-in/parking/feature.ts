import type { Feature } from '../feature'
import { coupons } from './handlers/coupons'
import { blackList, lanesAndPayments, monthlyCars } from './handlers/parkingLot'
import { cameras, lanes } from './handlers/lanes'
import { lots } from './handlers/lots'
import { merchantAccounts, merchants, purchases } from './handlers/merchants'
import { finance, stays } from './handlers/stays'
import { spaceGroups, vehicles } from './handlers/vehicles'
import { carAtGate } from './picture'
import { records } from './records'
import { addLots } from './seed/lots'

export default {
  records,
  seeds: {
    260: addLots,
  },
  handlers: {
    parkingc: [
      lots,
      lanes,
      cameras,
      spaceGroups,
      vehicles,
      stays,
      finance,
      coupons,
      merchants,
      merchantAccounts,
      purchases,
    ],
    parkingLot: [lanesAndPayments, monthlyCars, blackList],
  },
  pictures: { 'car-at-gate': carAtGate },
} satisfies Feature
