import { tenancies } from '../../access'
import { done, refuse, type Handlers } from '../../call'
import { isOpen } from '../../leases/contracts'
import { remove } from '../../world'
import { totals } from '../bills'

export const accountClosing: Handlers<'login'> = {
  cancellation(call) {
    const { world, user } = call
    const owned = world.properties.filter(({ owner_id }) => owner_id === user.id).map(({ id }) => id)
    const leased = world.contracts.filter(({ property_id }) => owned.includes(property_id))
    const contracts = [...leased, ...tenancies(call)]
    const ids = new Set(contracts.map(({ id }) => id))
    if (contracts.some(isOpen)) refuse('您还有未结束的合同，暂时不能注销')
    if (world.bills.some((bill) => ids.has(bill.contract_id) && totals(bill).pending > 0))
      refuse('您还有未结清的账单，暂时不能注销')
    remove(world.users, (one) => one === user)
    return done('注销成功')
  },
}
