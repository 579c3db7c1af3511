import type { Feature } from '../feature'
import { forEachProperty } from '../properties/seed/plans'
import { lockBinding, meterBinding } from './handlers/binding'
import { electricCollectors, waterCollectors } from './handlers/collectors'
import { electricMeters, waterMeters, yicsb } from './handlers/meters'
import { electricOperations, waterOperations } from './handlers/operations'
import { publicb, publicElectric, publicWater } from './handlers/publicMeters'
import { electricUsage, propertyUsage, waterUsage } from './handlers/usage'
import { records } from './records'
import { addDevices } from './seed/devices'
import { putIntoOperation } from './seed/operation'

export default {
  records,
  seeds: {
    50: forEachProperty(addDevices),
    230: putIntoOperation,
  },
  handlers: {
    doorLock: [lockBinding],
    hardware: [
      electricMeters,
      electricCollectors,
      electricOperations,
      electricUsage,
      publicElectric,
      meterBinding,
      propertyUsage,
    ],
    publicb: [publicb],
    watermeterhe: [waterMeters, waterCollectors, waterOperations, waterUsage, publicWater],
    yicsb: [yicsb],
  },
} satisfies Feature
