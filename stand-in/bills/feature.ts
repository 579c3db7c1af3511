import { qrCode } from '../draw'
import type { Feature } from '../feature'
import { forEachProperty } from '../properties/seed/plans'
import { bill } from './handlers/bill'
import { billPayment } from './handlers/billPayment'
import { closing } from './handlers/closing'
import { finance } from './handlers/finance'
import { leaseSteps } from './handlers/leaseSteps'
import { residentBills } from './handlers/residentBills'
import { settlement } from './handlers/settlement'
import { records } from './records'
import { addLeases } from './seed/leases'
import { catchUp } from './seed/today'

export default {
  records,
  seeds: {
    70: forEachProperty(addLeases),
    200: catchUp,
  },
  handlers: {
    bill: [bill, finance],
    contract: [leaseSteps, settlement],
    login: [closing],
    tenantlink: [billPayment, residentBills],
  },
  pictures: {
    'qr-bill': (id) => qrCode(`bill/${id}`)(),
  },
} satisfies Feature
