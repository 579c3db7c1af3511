import type { Feature } from '../feature'
import { cardsOf } from './handlers/cards'
import { gatewaysOf } from './handlers/gateways'
import { doorLock, residentLocks } from './handlers/locks'
import { passcodesOf, residentPasscodes } from './handlers/passcodes'
import { settingsOf } from './handlers/settings'
import { landlord, resident, type Side } from './locks'
import { records } from './records'
import { seedKeys } from './seed/keys'
import { seedOddDevices } from './seed/oddDevices'

const bothSides = (side: Side) => [settingsOf(side), cardsOf(side), gatewaysOf(side)]

export default {
  records,
  seeds: { 240: seedOddDevices, 241: seedKeys },
  handlers: {
    doorLock: [doorLock, passcodesOf(landlord), ...bothSides(landlord)],
    tenantlink: [residentLocks, residentPasscodes, ...bothSides(resident)],
  },
} satisfies Feature
