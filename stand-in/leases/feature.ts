/*
 * Joins the records, seeds, request handlers and file function for leases into one object that
 * `satisfies` checks against `Feature`. A handler key is the first half of a request name, as in
 * `contract.addContract`, and may list several handler objects.
 */
import type { Feature } from '../feature'
import { contractFile } from './documents'
import { contract } from './handlers/contract'
import { energy } from './handlers/energy'
import { landlordLessees } from './handlers/lessees'
import { mobileChange } from './handlers/mobileChange'
import { signing } from './handlers/signing'
import { templates } from './handlers/templates'
import { tenancy } from './handlers/tenancy'
import { records } from './records'
import { addBillTemplates } from './seed/templates'
import { addTenancies } from './seed/tenancies'

export default {
  records,
  seeds: {
    120: addTenancies,
    212: addBillTemplates,
  },
  handlers: {
    contract: [contract, landlordLessees, signing, templates],
    property: [energy],
    tenantlink: [tenancy],
    user: [mobileChange],
  },
  file: contractFile,
} satisfies Feature
