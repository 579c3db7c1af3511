import type { Feature } from '../feature'
import { forEachProperty } from '../properties/seed/plans'
import { bill } from './handlers/bill'
import { billPayment } from './handlers/billPayment'
import { closing } from './handlers/closing'
import { finance } from './handlers/finance'
import { residentBills } from './handlers/residentBills'
import { records } from './records'
import { addLeases } from './seed/leases'

export default {
  records,
  seeds: {
    70: forEachProperty(addLeases),
  },
  handlers: {
    bill: [bill, finance],
    login: [closing],
    tenantlink: [billPayment, residentBills],
  },
} satisfies Feature
