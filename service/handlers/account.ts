import { tenancies } from '../access'
import { totals } from '../bills'
import { done, refuse, type Handlers } from '../call'
import { checkCode } from '../codes'
import { isOpen } from '../contracts'
import { remove } from '../world'

export const closing: Handlers<'login'> = {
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

export const moving: Handlers<'user'> = {
  /** The user's homes stay theirs under the new number. */
  modifyMobile(call) {
    const { world, user } = call
    const mobile = String(call.data.mobile ?? '').trim()
    if (world.users.some((one) => one.mobile === mobile)) refuse('该手机号已被其他账号使用')
    checkCode(call, '2', mobile)
    const tenant = tenancies(call).flatMap(({ lessee_info }) => lessee_info)
    for (const lessee of tenant) if (lessee.mobile === user.mobile) lessee.mobile = mobile
    user.mobile = mobile
    return done('修改成功')
  },
}
