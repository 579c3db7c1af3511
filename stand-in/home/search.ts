import { own, properties } from '../access'
import { billRow } from '../bills/bills'
import type { Call } from '../call'
import { contractRoom, contractRow, leases, mainLessee } from '../leases/contracts'
import type { Contract } from '../leases/records'
import { meterRow } from '../meters/meters'
import { fullRoomName } from '../places'
import { propertyRow } from '../properties/properties'
import { roomRow } from '../properties/rooms'

/** Finds what holds the words, in six groups of at most 20. */
export function search(call: Call) {
  const { world } = call
  const words = String(call.data.keywords ?? '').trim()
  const holds = (...texts: (string | undefined)[]) =>
    words !== '' && texts.some((text) => text?.includes(words))
  const group = <T, R>(rows: T[], row: (found: T) => R) => ({ list: rows.slice(0, 20).map(row) })

  const leased = leases(world)
  const resident = (contract?: Contract) => contract && mainLessee(contract)
  const meters = own(call, world.meters).filter(({ device_name, device_no }) => holds(device_name, device_no))
  const contracts = own(call, world.contracts).filter((contract) =>
    holds(
      contract.contract_number,
      contractRoom(world, contract),
      resident(contract)?.username,
      resident(contract)?.mobile,
    ),
  )
  const found = new Set(contracts.map(({ id }) => id))
  return {
    electricMeter: group(
      meters.filter(({ kind }) => kind === 'electric'),
      (meter) => meterRow(world, meter),
    ),
    waterMeter: group(
      meters.filter(({ kind }) => kind === 'water'),
      (meter) => meterRow(world, meter),
    ),
    property: group(
      properties(call).filter(({ name, address }) => holds(name, address)),
      propertyRow,
    ),
    room: group(
      own(call, world.rooms).filter((room) =>
        holds(fullRoomName(world, room), resident(leased.get(room.id))?.username),
      ),
      (room) => roomRow(world, room, leased.get(room.id)),
    ),
    contract: group(contracts, (contract) => contractRow(world, contract)),
    bill: group(
      own(call, world.bills)
        .filter(({ contract_id }) => found.has(contract_id))
        .reverse(),
      (bill) => billRow(world, bill),
    ),
  }
}
