import type { Feature } from '../feature'
import { figures } from './handlers/figures'
import { tenantlink } from './handlers/resident'

export default {
  handlers: {
    property: [figures],
    tenantlink: [tenantlink],
  },
} satisfies Feature
