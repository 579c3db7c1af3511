import type { Feature } from '../feature'
import { contractFile } from './documents'
import { contract } from './handlers/contract'
import { moving } from './handlers/moving'
import { tenancy } from './handlers/tenancy'
import { records } from './records'
import { addTenancies } from './seed/tenancies'

export default {
  records,
  seeds: {
    120: addTenancies,
  },
  handlers: {
    contract: [contract],
    tenantlink: [tenancy],
    user: [moving],
  },
  file: contractFile,
} satisfies Feature
