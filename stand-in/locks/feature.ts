/*
 * Registers the lock records, seeds and handlers. Landlords reach them under `doorLock`, residents
 * under `tenantlink`.
 */
import type { Feature } from '../feature'
import { cardHandlers } from './handlers/cards'
import { gatewayHandlers } from './handlers/gateways'
import { doorLock, residentLocks } from './handlers/locks'
import { passcodeHandlers, residentPasscodes } from './handlers/passcodes'
import { settingHandlers } from './handlers/settings'
import { landlord, resident, type Side } from './locks'
import { records } from './records'
import { seedKeys } from './seed/keys'
import { seedOddDevices } from './seed/oddDevices'

/**
 * Each call builds separate handlers bound to one side, so the same code serves both with
 * different access to locks and gateways.
 */
const sharedHandlers = (side: Side) => [settingHandlers(side), cardHandlers(side), gatewayHandlers(side)]

export default {
  records,
  seeds: { 240: seedOddDevices, 241: seedKeys },
  handlers: {
    doorLock: [doorLock, passcodeHandlers(landlord), ...sharedHandlers(landlord)],
    tenantlink: [residentLocks, residentPasscodes, ...sharedHandlers(resident)],
  },
} satisfies Feature
