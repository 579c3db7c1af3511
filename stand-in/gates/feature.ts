import type { Feature } from '../feature'
import { entrancemj, gatesAtHome } from './handlers/gates'
import { residentVisitorCodes, visitorCodes } from './handlers/visitorCodes'
import { records } from './records'
import { addVisitorCodes } from './seed/visitorCodes'

export default {
  records,
  seeds: {
    130: addVisitorCodes,
  },
  handlers: {
    entrancemj: [visitorCodes, entrancemj],
    tenantlink: [residentVisitorCodes, gatesAtHome],
  },
} satisfies Feature
