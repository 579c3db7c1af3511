import { ownRecords } from '../access'
import { findOrRefuse, type Call } from '../call'
import { finishOverdueCommands, startCommand } from '../commands'
import { today } from '../dates'
import { buildingName } from '../places'
import { add, type World } from '../world'
import type { Gate } from './records'

const propertyOf = (world: World, id: number) => {
  const property = world.properties.find((one) => one.id === id)
  return property && { id, name: property.name }
}

export const gateRow = (world: World, gate: Gate) => ({
  ...gate,
  bind_status: gate.region_id === null ? 2 : 1,
  propertyRegion: gate.region_id ? { region_name: buildingName(world, gate.region_id) } : undefined,
  property: propertyOf(world, gate.property_id),
})

export function ownGate(call: Call, id: unknown = call.id) {
  finishOverdueCommands(call.world)
  return findOrRefuse(ownRecords(call, call.world.gates), id, '门禁')
}

/** Adds a command to the gate's log, and returns a function that adds the outcome. */
export function logOperation(world: World, gate: Gate, method: string) {
  const entry = { gate_id: gate.id, method, status: 0, remark: '', day: today(), result_time: 0 }
  const operation = add(world, world.gateOperations, entry)
  return (failure = '') =>
    void Object.assign(operation, {
      status: failure ? 2 : 1,
      remark: failure,
      result_time: Math.floor(Date.now() / 1000),
    })
}

/** The command fails if the gate is offline, or as the end of its registration number says (see `Command`). */
export const startGateCommand = (call: Call, gate: Gate, method: string, onSuccess?: () => unknown) =>
  startCommand(call, {
    device_no: gate.register_no,
    failure: gate.online !== '1' && '设备离线',
    onSuccess,
    onSettled: logOperation(call.world, gate, method),
  })
