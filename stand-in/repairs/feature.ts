import type { Feature } from '../feature'
import { repairhe, repairRequests } from './handlers/repair'
import { records } from './records'
import { addRepairs } from './seed/repairs'

export default {
  records,
  seeds: {
    90: addRepairs,
  },
  handlers: {
    repairhe: [repairhe],
    tenantlink: [repairRequests],
  },
} satisfies Feature
