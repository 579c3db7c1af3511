import { own, within } from '../../access'
import { done, find, has, matches, pageOf, type Call, type Handlers } from '../../call'
import { bound } from '../../places'
import { lockRow } from '../locks'

const ownLock = (call: Call) => find(own(call, call.world.locks), call.id, '门锁')

export const doorLock: Handlers<'doorLock'> = {
  list(call) {
    const { data, world } = call
    const found = own(call, world.locks).filter(
      (lock) =>
        matches(data.property_id, lock.property_id) &&
        matches(data.room_id, lock.room_id) &&
        bound(call, lock.room_id) &&
        has(lock.lock_name, data.lock_name),
    )
    const { count, list } = pageOf(found, data)
    return { count, list: list.map((lock) => lockRow(world, lock)) }
  },

  doorLockDetail: (call) => lockRow(call.world, ownLock(call)),

  unBindRoom(call) {
    ownLock(call).room_id = null
    return done('解绑成功')
  },

  gatewayList(call) {
    const { data, world } = call
    const found = own(call, world.gateways).filter((gateway) =>
      matches(data.property_id, gateway.property_id),
    )
    const { count, list } = pageOf(found, data)
    const lockNum = (gateway: number) => world.locks.filter(({ gatewayId }) => gatewayId === gateway).length
    return {
      count,
      list: list.map(({ id, ...gateway }) => ({ ...gateway, gatewayId: id, lockNum: lockNum(id) })),
    }
  },
}

export const residentLocks: Handlers<'tenantlink'> = {
  doorLockList(call) {
    const { count, list } = pageOf(within(call, call.world.locks), call.data)
    return { count, list: list.map((lock) => lockRow(call.world, lock)) }
  },
}
