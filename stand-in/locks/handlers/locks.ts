/*
 * Lists, shows, opens and closes door locks for landlords and residents, and lets landlords manage
 * room binding and public use. Both sides share the filter, the basic row and the operating steps,
 * and differ in how a lock is looked up and how its room is shown. `room_id` and `region_id` hold
 * the binding, with null for none.
 */
import { accessibleDevices } from '../../access'
import { containsKeyword, done, matches, pageOf, refuse, type Call, type Handlers } from '../../call'
import { fullRoomName, matchesBindStatus } from '../../places'
import type { World } from '../../world'
import {
  addLogEntry,
  isPublic,
  landlord,
  lockOf,
  requireFeature,
  requireOnline,
  resident,
  usableLock,
} from '../locks'
import type { DoorLock } from '../records'

const OPENED_BY_GATEWAY = 12

/**
 * Gives undefined for a lock without a room. The resident row spreads the result, and spreading
 * undefined adds no field.
 */
function roomInfoOf(world: World, lock: DoorLock) {
  const room = world.rooms.find(({ id }) => id === lock.room_id)
  return room && { full_room_name: fullRoomName(world, room) }
}

function lockRow(lock: DoorLock) {
  const { id, lock_name, electric_quantity, property_id, device_id } = lock
  return { id, lock_name, electric_quantity, property_id, device_id, is_public: Number(isPublic(lock)) }
}
const landlordRow = (world: World, lock: DoorLock) => ({
  ...lockRow(lock),
  roomInfo: roomInfoOf(world, lock),
})
const residentRow = (world: World, lock: DoorLock) => ({ ...lockRow(lock), ...roomInfoOf(world, lock) })

/**
 * The caller chooses the locks and the row format, so access must be settled before this filter.
 */
function lockList(call: Call, locks: DoorLock[], toRow: (world: World, lock: DoorLock) => object) {
  const { data, world } = call
  const found = locks.filter(
    (lock) =>
      matches(data.property_id, lock.property_id) &&
      matchesBindStatus(call, lock.room_id) &&
      containsKeyword(lock.lock_name, data.lock_name),
  )
  return pageOf(found, data, (lock) => toRow(world, lock))
}

/**
 * The checks go from feature to connection to frozen state, and the log entry comes last, so a
 * refused attempt leaves none.
 */
function operateLock(call: Call, lock: DoorLock, message: string) {
  requireFeature(lock, 'remoteOpening')
  if (requireOnline(call.world, lock).isFrozen) refuse('门锁已冻结，无法使用')
  addLogEntry(call, lock, { record_type: OPENED_BY_GATEWAY })
  return done(message)
}

export const doorLock: Handlers<'doorLock'> = {
  list(call) {
    // The room filter applies to landlords only, and the shared filters follow in `lockList`.
    const locks = landlord.locks(call).filter(({ room_id }) => matches(call.data.room_id, room_id))
    return lockList(call, locks, landlordRow)
  },

  doorLockDetail(call) {
    const lock = lockOf(landlord, call)
    return { ...landlordRow(call.world, lock), lockInfo: lock.lockInfo }
  },

  doorLockOpen: (call) => operateLock(call, lockOf(landlord, call), '开锁成功'),
  doorLockClose: (call) => operateLock(call, lockOf(landlord, call), '关锁成功'),

  unBindRoom(call) {
    lockOf(landlord, call).room_id = null
    return done('解绑成功')
  },

  doorLockSetPublic(call) {
    const lock = lockOf(landlord, call)
    // A lock serves either a room or the public, so a bound one must be released first.
    if (lock.room_id !== null) refuse('该锁已绑定房间')
    if (isPublic(lock)) refuse('该锁已是公共设备')
    const region_id = Number(call.data.region_id)
    const isInProperty = call.world.buildings.some(
      (one) => one.id === region_id && one.property_id === lock.property_id,
    )
    // 0 is accepted without a building, and any other id must be a building of the lock's own
    // property. A missing field becomes NaN and is refused. The stored 0 differs from the null
    // that `doorLockUnsetPublic` writes.
    if (region_id !== 0 && !isInProperty) refuse('楼栋不存在')
    lock.region_id = region_id
    return done('设置成功')
  },

  doorLockUnsetPublic(call) {
    const lock = lockOf(landlord, call)
    if (!isPublic(lock)) refuse('该锁不是公共设备')
    lock.region_id = null
    return done('解绑成功')
  },
}

export const residentLocks: Handlers<'tenantlink'> = {
  doorLockList: (call) => lockList(call, accessibleDevices(call, call.world.locks), residentRow),

  doorLockDetail(call) {
    const lock = lockOf(resident, call)
    return { ...residentRow(call.world, lock), lockInfo: lock.lockInfo, is_private: String(lock.is_private) }
  },

  // Opening finds the lock with `usableLock`, closing with `lockOf`, so a rule added to one lookup
  // does not reach the other by itself.
  doorLockOpen: (call) => operateLock(call, usableLock(call), '开锁成功'),
  doorLockClose: (call) => operateLock(call, lockOf(resident, call), '关锁成功'),
}
