import type { Feature } from '../feature'
import { paying } from './handlers/paying'
import { records } from './records'

export default {
  records,
  handlers: {
    tenantlink: [paying],
  },
} satisfies Feature
