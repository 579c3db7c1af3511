// The steps of a lease that also add or delete bills.
import { done, refuse, type Handlers } from '../../call'
import { addDays, addMonths, today } from '../../dates'
import { ownContract } from '../../leases/contracts'
import { approve } from '../../leases/handlers/signing'
import type { Contract } from '../../leases/records'
import { money } from '../../money'
import { add, remove, type World } from '../../world'
import { blankBill, totals } from '../bills'

/** Charges the deposit, and the rent and fees of the first period. */
function addFirstBill(world: World, contract: Contract) {
  const { start_date, end_date } = contract
  const months = contract.pay_method_f || 1
  const periodEnd = addDays(addMonths(start_date, months), -1)
  add(world, world.bills, {
    ...blankBill(),
    property_id: contract.property_id,
    contract_id: contract.id,
    bill_type: '1',
    start_date,
    end_date: periodEnd < end_date ? periodEnd : end_date,
    cutoff_date: addDays(start_date > today() ? start_date : today(), contract.bill_payment_day),
    rent_fee: Number(contract.room_rent) * months,
    deposit_fee: Number(contract.room_deposit),
    overdue_fine: Number(contract.overdue_fine),
    other_fee_info: contract.other_fee.map((fee) => ({
      ...fee,
      fee_amount: money(Number(fee.fee_amount) * months),
    })),
  })
}

export const leaseSteps: Handlers<'contract'> = {
  contractReview: (call) => approve(call, (contract) => addFirstBill(call.world, contract)),

  contractDelete(call) {
    const { world } = call
    const { id, status } = ownContract(call)
    if (!['1', '3', '5'].includes(status)) refuse('进行中或待签署的合同不能删除')
    if (world.bills.some((bill) => bill.contract_id === id && totals(bill).pending > 0))
      refuse('该合同还有未结清的账单，不能删除')
    remove(world.bills, ({ contract_id }) => contract_id === id)
    remove(world.contracts, (contract) => contract.id === id)
    return done('删除成功')
  },
}
