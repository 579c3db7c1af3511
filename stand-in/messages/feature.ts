import type { Feature } from '../feature'
import { landlordMessages, residentMessages } from './handlers/messages'
import { records } from './records'
import { addMessages } from './seed/messages'

export default {
  records,
  seeds: {
    80: addMessages,
  },
  handlers: {
    business: [landlordMessages],
    tenantlink: [residentMessages],
  },
} satisfies Feature
