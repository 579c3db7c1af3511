import type { Feature } from '../feature'
import { forEachProperty } from '../properties/seed/plans'
import { hardware, watermeterhe } from './handlers/meters'
import { electricOperations, waterOperations } from './handlers/operations'
import { records } from './records'
import { addDevices } from './seed/devices'

export default {
  records,
  seeds: {
    50: forEachProperty(addDevices),
  },
  handlers: {
    hardware: [hardware, electricOperations],
    watermeterhe: [watermeterhe, waterOperations],
  },
} satisfies Feature
