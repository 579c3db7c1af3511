import type { Handlers } from '../../call'
import { money, sum } from '../../money'

export const servicebill: Handlers<'servicebill'> = {
  checkUnpaidBill({ world, user }) {
    const unpaid = world.serviceBills.filter(({ user_id, status }) => user_id === user.id && status === '0')
    return { amount: money(sum(unpaid.map(({ amount }) => Number(amount)))), remark: unpaid[0]?.remark ?? '' }
  },
}
