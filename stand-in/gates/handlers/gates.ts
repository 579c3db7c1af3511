import { own, within } from '../../access'
import { find, has, matches, pageOf, type Handlers } from '../../call'
import { bound } from '../../places'
import { gateRow } from '../gates'

export const entrancemj: Handlers<'entrancemj'> = {
  guarDlist(call) {
    const { data, world } = call
    const found = own(call, world.gates).filter(
      (gate) =>
        matches(data.property_id, gate.property_id) &&
        bound(call, gate.region_id) &&
        has(gate.name, data.name),
    )
    const { count, list } = pageOf(found, data)
    return { count, list: list.map((gate) => gateRow(world, gate)) }
  },

  guarDetail: (call) => gateRow(call.world, find(own(call, call.world.gates), call.id, '门禁')),
}

export const gatesAtHome: Handlers<'tenantlink'> = {
  guarDlist(call) {
    const { count, list } = pageOf(within(call, call.world.gates), call.data)
    return { count, list: list.map((gate) => gateRow(call.world, gate)) }
  },
}
