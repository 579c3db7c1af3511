import { ownProperties, ownRecords } from '../access'
import { billRow } from '../bills/bills'
import { pick, type Call } from '../call'
import { trimmed } from '../checks'
import { contractRoomName, contractRow, mainLessee, openContractsByRoom } from '../leases/contracts'
import type { Contract } from '../leases/records'
import { fullRoomName } from '../places'
import { roomRow } from '../properties/rooms'

/** Finds the records that contain the keywords, in six groups of at most 20. */
export function search(call: Call) {
  const { world } = call
  const keywords = trimmed(call.data.keywords)
  const contains = (...texts: (string | undefined)[]) =>
    keywords !== '' && texts.some((text) => text?.includes(keywords))
  const group = <T, R>(rows: T[], toRow: (found: T) => R) => ({ list: rows.slice(0, 20).map(toRow) })

  const leased = openContractsByRoom(world)
  const resident = (contract?: Contract) => contract && mainLessee(contract)
  const meters = ownRecords(call, world.meters).filter(({ device_name, device_no }) =>
    contains(device_name, device_no),
  )
  const contracts = ownRecords(call, world.contracts).filter((contract) =>
    contains(
      contract.contract_number,
      contractRoomName(world, contract),
      resident(contract)?.username,
      resident(contract)?.mobile,
    ),
  )
  const contractIds = new Set(contracts.map(({ id }) => id))
  return {
    electricMeter: group(
      meters.filter(({ kind }) => kind === 'electric'),
      (meter) => pick(meter, ['id', 'device_name', 'device_no']),
    ),
    waterMeter: group(
      meters.filter(({ kind }) => kind === 'water'),
      (meter) => pick(meter, ['id', 'device_name', 'device_no']),
    ),
    property: group(
      ownProperties(call).filter(({ name, address }) => contains(name, address)),
      (property) => pick(property, ['id', 'name', 'address', 'picture']),
    ),
    room: group(
      ownRecords(call, world.rooms).filter((room) =>
        contains(fullRoomName(world, room), resident(leased.get(room.id))?.username),
      ),
      (room) =>
        pick(roomRow(world, room, leased.get(room.id)), [
          'id',
          'property_id',
          'full_room_name',
          'status',
          'room_rent',
          'contract_info',
        ]),
    ),
    contract: group(contracts, (contract) =>
      pick(contractRow(world, contract), ['id', 'property_id', 'full_room_name', 'contract_number']),
    ),
    bill: group(
      ownRecords(call, world.bills)
        .filter(({ contract_id }) => contractIds.has(contract_id))
        .reverse(),
      (bill) =>
        pick(billRow(world, bill), ['id', 'property_id', 'full_room_name', 'contract', 'cutoff_date']),
    ),
  }
}
