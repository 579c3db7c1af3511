import type { Feature } from '../feature'
import { paying } from './handlers/paying'
import { servicebill } from './handlers/serviceBills'
import { records } from './records'
import { addServiceBills } from './seed/serviceBills'

export default {
  records,
  seeds: {
    62: addServiceBills,
  },
  handlers: {
    servicebill: [servicebill],
    tenantlink: [paying],
  },
} satisfies Feature
