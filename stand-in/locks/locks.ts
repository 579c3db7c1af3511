import { createCipheriv } from 'node:crypto'
import { accessibleDevices, ownRecords, rentedRooms } from '../access'
import { findOrRefuse, refuse, type Call, type Fields } from '../call'
import { required } from '../checks'
import { now } from '../dates'
import type { World } from '../world'
import type { DoorLock, Gateway, LockOperation } from './records'

/** The locks and gateways that the caller manages. */
export interface Side {
  locks: (call: Call) => DoorLock[]
  gateways: (call: Call) => Gateway[]
}

export const landlord: Side = {
  locks: (call) => ownRecords(call, call.world.locks),
  gateways: (call) => ownRecords(call, call.world.gateways).filter(({ user_id }) => !user_id),
}

export const resident: Side = {
  locks(call) {
    const rooms = rentedRooms(call)
    return call.world.locks.filter(({ room_id }) => rooms.some(({ id }) => id === room_id))
  },
  gateways: ({ world, user }) => world.gateways.filter(({ user_id }) => user_id === user.id),
}

export const lockOf = (side: Side, call: Call) => findOrRefuse(side.locks(call), call.id, '门锁')

/** A resident may use, but not manage, the public locks of the building. */
export const usableLock = (call: Call) =>
  findOrRefuse(accessibleDevices(call, call.world.locks), call.id, '门锁')

export const isPublic = (lock: DoorLock) => lock.region_id !== null

/** The lock, or a refusal if it has no gateway that is online. */
export function requireOnline(world: World, lock: DoorLock) {
  const gateway = world.gateways.find(({ id }) => id === lock.gatewayId) ?? refuse('该锁附近没有可用的网关')
  return gateway.isOnline === '1' ? lock : refuse('网关离线')
}

export const onlineLock = (side: Side, call: Call) => requireOnline(call.world, lockOf(side, call))

/** The value that asks the service to make a change through the lock's gateway. */
const BY_GATEWAY = 2

export function requireGateway(way: unknown) {
  if (Number(way) !== BY_GATEWAY) refuse('只能通过网关操作')
}

const FEATURES = { passcodes: 0n, remoteOpening: 10n, freezing: 11n }

export function requireFeature({ lockInfo }: DoorLock, feature: keyof typeof FEATURES) {
  // A lock without feature data supports only passcodes.
  const bits = BigInt(`0x${lockInfo.featureValue ?? 1}`)
  if (!((bits >> FEATURES[feature]) & 1n)) refuse('该锁不支持此功能')
}

export function readPeriod({ start_date, end_date }: Fields) {
  const startDate = Number(start_date) || refuse('请选择生效时间')
  const endDate = Number(end_date) || refuse('请选择失效时间')
  if (endDate <= startDate) refuse('失效时间须晚于生效时间')
  return { startDate, endDate }
}

export const readName = (value: unknown, what: string) => required(value, `请输入${what}`)

export function addLogEntry(
  { world, user }: Call,
  lock: DoorLock,
  entry: Pick<LockOperation, 'record_type'> & Partial<LockOperation>,
) {
  world.lockOperations.unshift({
    lock_id: lock.id,
    username: user.username,
    success: '1',
    lock_date: now(),
    keyboard_pwd: '',
    ...entry,
  })
}

/** The default key is made up. The app uses the same one if it is built without `VITE_SERVICE`. */
const LOCKKEY = process.env.VITE_LOCKKEY || 'STANDINLOCKKEY01'

export function lockData({ device_id, lock_name }: DoorLock) {
  const cipher = createCipheriv('aes-128-ecb', LOCKKEY, null)
  const text = JSON.stringify({ device_id, lock_name })
  return Buffer.concat([cipher.update(text), cipher.final()]).toString('base64')
}
