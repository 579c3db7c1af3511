/*
 * Gives residents their contracts, reusing the landlords' list filter and detail view on what
 * `tenancies` returns, and adds the resident set of tenant handlers.
 */
import { tenancies } from '../../access'
import { findOrRefuse, pick, type Handlers } from '../../call'
import { contractDetail } from '../contracts'
import { contractList } from './contract'
import { residentLessees } from './lessees'

/** The resident's contracts, and the people who live there. */
export const tenancy: Handlers<'tenantlink'> = {
  tenContractList(call) {
    // `contractList` reverses what it gets, so ascending start dates here put the latest lease on
    // top.
    const oldestFirst = tenancies(call).sort((one, other) => one.start_date.localeCompare(other.start_date))
    const { count, list } = contractList(call, oldestFirst)
    const fields = [
      'id',
      'full_room_name',
      'status',
      'contract_type',
      'contract_number',
      'sign_type',
      'start_date',
      'end_date',
    ] as const
    return { count, list: list.map((row) => pick(row, fields)) }
  },
  tenContractDetail: (call) => contractDetail(call.world, findOrRefuse(tenancies(call), call.id, '合同')),

  ...residentLessees,
}
