import { findOrRefuse, matches, type Call } from './call'

/** The user's own properties, and those to which a landlord has granted access. */
export function ownProperties({ world, user }: Call) {
  const granted = world.grants.filter(({ user_id }) => user_id === user.id).flatMap(({ rules }) => rules)
  return world.properties.filter(
    ({ id, owner_id }) => owner_id === user.id || granted.some(({ property_id }) => property_id === id),
  )
}

/** The records that belong to the user's properties. */
export function ownRecords<T extends { property_id: number }>(call: Call, rows: T[]) {
  const ids = new Set(ownProperties(call).map(({ id }) => id))
  return rows.filter(({ property_id }) => ids.has(property_id))
}

export const ownProperty = (call: Call, id: unknown = call.id) =>
  findOrRefuse(ownProperties(call), id, '物业')

export const ownRoom = (call: Call, id: unknown = call.id) =>
  findOrRefuse(ownRecords(call, call.world.rooms), id, '房间')

/** The contracts in which the user is a resident. */
export const tenancies = ({ world, user }: Call) =>
  world.contracts.filter(({ lessee_info }) => lessee_info.some(({ mobile }) => mobile === user.mobile))

export function rentedRooms(call: Call) {
  const roomIds = new Set(
    tenancies(call)
      .filter(({ status }) => status === '2')
      .map(({ room_id }) => room_id),
  )
  return call.world.rooms.filter(({ id }) => roomIds.has(id))
}

/** The devices in the rooms that the user rents, and the public ones of their buildings. */
export function accessibleDevices<
  T extends { property_id: number; region_id: number | null; room_id?: number | null },
>(call: Call, devices: T[]) {
  const rooms = rentedRooms(call).filter(({ id }) => matches(call.data.room_id, id))
  return devices.filter((device) =>
    rooms.some(
      (room) =>
        device.room_id === room.id ||
        (device.property_id === room.property_id && device.region_id === room.region_id),
    ),
  )
}
