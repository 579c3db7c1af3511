import {
  containsKeyword,
  done,
  findOrRefuse,
  matches,
  pageOf,
  refuse,
  without,
  type Call,
  type Fields,
} from '../call'
import type { World } from '../world'
import type { SmartDevice, SmartGateway, SwitchState } from './records'

export const FACTORY_CODE = 21337

const kinds = {
  socket: { name: '智能插座', factory_type: 35, factory_sub_type: 10004, fields: ['power_switch'] },
  twoWay: { name: '两路开关', factory_type: 2, factory_sub_type: 10022, fields: ['switch_1', 'switch_2'] },
  box: { name: '控制盒', factory_type: 3, factory_sub_type: 0, fields: ['power_switch'] },
  panel: { name: '场景面板', factory_type: 41, factory_sub_type: 10019, fields: [] },
  sensor: { name: '门磁传感器', factory_type: 24, factory_sub_type: 10001, fields: [] },
}
export type Kind = (typeof kinds)[keyof typeof kinds]

/** The devices that a gateway can find in a search. */
export const findableDevices = (gateway: SmartGateway) =>
  [
    kinds.twoWay,
    kinds.socket,
    kinds.box,
    kinds.panel,
    kinds.socket,
    kinds.sensor,
    kinds.twoWay,
    kinds.socket,
  ].map((kind, index) => ({ kind, device_sn: `5C02${String(gateway.id).padStart(6, '0')}A${index + 1}` }))

/** A newly added device has all switches off. */
export const newDevice = (gateway: SmartGateway, { kind, device_sn }: { kind: Kind; device_sn: string }) => ({
  gateway_id: gateway.id,
  device_sn,
  online: gateway.online,
  factory_code: FACTORY_CODE,
  factory_type: kind.factory_type,
  factory_sub_type: kind.factory_sub_type,
  state: Object.fromEntries(kind.fields.map((field) => [field, '0'])),
})

export const deviceRow = (device: SmartDevice) => without(device, 'state')

/** The sent state, or a refusal if it doesn't contain all of the device's switches. */
export function readState(device: SmartDevice, sent: Fields | null | undefined): SwitchState {
  const fields = Object.keys(device.state)
  if (!fields.length) refuse('该设备不支持开关控制')
  if (fields.some((field) => !['0', '1'].includes(sent?.[field]))) refuse('设备状态不完整')
  return Object.fromEntries(fields.map((field) => [field, sent![field]]))
}

export const ownGateways = ({ world, user }: Call) =>
  world.smartGateways.filter(({ user_id }) => user_id === user.id)

export const ownGateway = (call: Call, id: unknown = call.id) => findOrRefuse(ownGateways(call), id, '网关')

/** The records that belong to the user's gateways. */
export function ofOwnGateways<T extends { gateway_id: number }>(call: Call, rows: T[]) {
  const ids = new Set(ownGateways(call).map(({ id }) => id))
  return rows.filter(({ gateway_id }) => ids.has(gateway_id))
}

export const ownDevice = (call: Call, id: unknown = call.id) =>
  findOrRefuse(ofOwnGateways(call, call.world.smartDevices), id, '设备')

export const ownScene = (call: Call, id: unknown = call.id) =>
  findOrRefuse(ofOwnGateways(call, call.world.scenes), id, '场景')

/** The requested page of the user's records, filtered by gateway and by keywords in the field `name`. */
export function searchOwn<T extends { gateway_id: number }>(
  call: Call,
  rows: T[],
  field: keyof T,
  toRow: (row: T) => object = (row) => row,
) {
  const { data } = call
  const found = ofOwnGateways(call, rows).filter(
    (row) => matches(data.gateway_id, row.gateway_id) && containsKeyword(String(row[field]), data.keywords),
  )
  return pageOf(found, data, toRow)
}

/** Runs the action if the gateway is online. The answer's `status` is 2 if it ran, and 3 if the gateway is offline. */
export function runOnGateway(world: World, gateway_id: number, action: () => unknown) {
  const isOnline = findOrRefuse(world.smartGateways, gateway_id, '网关').online === '1'
  if (isOnline) action()
  return done('指令已下发', { status: isOnline ? 2 : 3 })
}
