/*
 * Serves the gateways that a side may reach and shows which locks are connected to them. The
 * connection is stored on the lock as `gatewayId`, so both directions are answered by filtering on
 * it. Signal strengths are computed, not stored.
 */
import { done, findOrRefuse, matches, pageOf, type Call } from '../../call'
import { remove } from '../../world'
import { lockOf, readName, type Side } from '../locks'
import type { DoorLock } from '../records'

const gatewayOf = (side: Side, call: Call) => findOrRefuse(side.gateways(call), call.id, '网关')

/** A made-up signal strength from -55 to -94, always the same for a lock. */
const rssiOf = ({ id }: DoorLock) => -55 - ((id * 7) % 40)

export const gatewayHandlers = (side: Side) => ({
  gatewayList(call: Call) {
    const { data, world } = call
    const found = side.gateways(call).filter(({ property_id }) => matches(data.property_id, property_id))
    // `lockNum` counts the world's locks on this gateway, while `listLock` names only those the
    // side can reach.
    return pageOf(found, data, ({ id, gatewayName, gatewayMac, isOnline }) => ({
      gatewayId: id,
      gatewayName,
      gatewayMac,
      isOnline,
      lockNum: world.locks.filter(({ gatewayId }) => gatewayId === id).length,
    }))
  },

  gatewayRename(call: Call) {
    gatewayOf(side, call).gatewayName = readName(call.data.gateway_name, '网关名称')
    return done('修改成功')
  },

  gatewayDelete(call: Call) {
    const gateway = gatewayOf(side, call)
    remove(call.world.gateways, (one) => one === gateway)
    return done('删除成功')
  },

  listByLock(call: Call) {
    const lock = lockOf(side, call)
    // A lock whose gateway has been deleted gets an empty list.
    const near = call.world.gateways.filter(({ id }) => id === lock.gatewayId)
    // The strength depends on the lock alone. Id 9 gives 63 % 40 = 23, thus -78, here and in
    // `listLock`.
    return { list: near.map(({ gatewayName }) => ({ gatewayName, rssi: rssiOf(lock) })) }
  },

  listLock(call: Call) {
    const { id } = gatewayOf(side, call)
    const near = side.locks(call).filter(({ gatewayId }) => gatewayId === id)
    return { list: near.map((lock) => ({ id: lock.id, lock_name: lock.lock_name, rssi: rssiOf(lock) })) }
  },
})
