import type { Feature } from '../feature'
import { face } from './face'
import { entrancemj, residentGates } from './handlers/gates'
import { logs } from './handlers/logs'
import { persons } from './handlers/persons'
import { terminal } from './handlers/terminal'
import { residentVisitorCodes, visitorCodes } from './handlers/visitorCodes'
import { records } from './records'
import { addGateActivity } from './seed/activity'
import { addVisitorCodes } from './seed/visitorCodes'

export default {
  records,
  seeds: {
    130: addVisitorCodes,
    250: addGateActivity,
  },
  handlers: {
    entrancemj: [visitorCodes, entrancemj, terminal, persons, logs],
    tenantlink: [residentVisitorCodes, residentGates],
  },
  pictures: { face },
} satisfies Feature
