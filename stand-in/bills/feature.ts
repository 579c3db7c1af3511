import { qrCode } from '../draw'
import type { Feature } from '../feature'
import { forEachProperty } from '../properties/seed/plans'
import { accountClosing } from './handlers/accountClosing'
import { bill } from './handlers/bill'
import { billPayment } from './handlers/billPayment'
import { finance } from './handlers/finance'
import { leaseSteps } from './handlers/leaseSteps'
import { residentBills } from './handlers/residentBills'
import { settlement } from './handlers/settlement'
import { records } from './records'
import { addLeases } from './seed/leases'
import { updateToToday } from './seed/today'

export default {
  records,
  seeds: {
    70: forEachProperty(addLeases),
    200: updateToToday,
  },
  handlers: {
    bill: [bill, finance],
    contract: [leaseSteps, settlement],
    login: [accountClosing],
    tenantlink: [billPayment, residentBills],
  },
  pictures: {
    'qr-bill': (id) => qrCode(`bill/${id}`)(),
  },
} satisfies Feature
