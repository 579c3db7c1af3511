import { without, type Handlers } from '../../call'
import { regions, type Region } from '../../properties/regions'

const coded = ({ id, name, children }: Region): object => ({ code: id, name, children: children.map(coded) })

export const huifu: Handlers<'huifu'> = {
  huifuLlist: ({ world, user }) =>
    world.payees.filter(({ user_id }) => user_id === user.id).map((payee) => without(payee, 'user_id')),
  huifugetRegionList: () => regions.map(coded),
}
