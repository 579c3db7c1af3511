import type { Handlers } from '../call'
import { money, sum } from '../money'
import { regions, type Region } from '../regions'

const coded = ({ id, name, children }: Region): object => ({ code: id, name, children: children.map(coded) })

export const huifu: Handlers<'huifu'> = {
  huifuLlist: ({ world, user }) => world.payees.filter(({ user_id }) => user_id === user.id),
  huifugetRegionList: () => regions.map(coded),
}

export const servicebill: Handlers<'servicebill'> = {
  checkUnpaidBill({ world, user }) {
    const unpaid = world.serviceBills.filter(({ user_id, status }) => user_id === user.id && status === '0')
    return { amount: money(sum(unpaid.map(({ amount }) => Number(amount)))), remark: unpaid[0]?.remark ?? '' }
  },
}
