import type { Feature } from '../feature'
import { doorLock, residentLocks } from './handlers/locks'
import { records } from './records'

export default {
  records,
  handlers: {
    doorLock: [doorLock],
    tenantlink: [residentLocks],
  },
} satisfies Feature
