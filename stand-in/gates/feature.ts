import type { Feature } from '../feature'
import { face } from './face'
import { entrancemj, gatesAtHome } from './handlers/gates'
import { logs } from './handlers/logs'
import { persons } from './handlers/persons'
import { terminal } from './handlers/terminal'
import { residentVisitorCodes, visitorCodes } from './handlers/visitorCodes'
import { records } from './records'
import { addGateLife } from './seed/life'
import { addVisitorCodes } from './seed/visitorCodes'

export default {
  records,
  seeds: {
    130: addVisitorCodes,
    250: addGateLife,
  },
  handlers: {
    entrancemj: [visitorCodes, entrancemj, terminal, persons, logs],
    tenantlink: [residentVisitorCodes, gatesAtHome],
  },
  pictures: { face },
} satisfies Feature
