import { tenancies } from '../../access'
import { findOrRefuse, type Call, type Handlers } from '../../call'
import { billCharges, billRow } from '../bills'
import { billList } from './bill'

export function ownBills(call: Call) {
  const ids = new Set(tenancies(call).map(({ id }) => id))
  return call.world.bills.filter(({ contract_id, status }) => ids.has(contract_id) && status !== '0')
}

export const residentBills: Handlers<'tenantlink'> = {
  tenBillList: (call) => billList(call, ownBills(call)),

  tenBillDetail(call) {
    const bill = findOrRefuse(ownBills(call), call.id, '账单')
    return { ...billRow(call.world, bill), ...billCharges(call.world, bill) }
  },
}
