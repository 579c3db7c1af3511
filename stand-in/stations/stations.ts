import { findOrRefuse, type Call } from '../call'

export const ownStations = ({ world, user }: Call) =>
  world.stations.filter(({ user_id }) => user_id === user.id)

export const ownStation = (call: Call, id: unknown = call.id) => findOrRefuse(ownStations(call), id, '充电桩')

/** The record with the id in the path, if it belongs to one of the user's stations. */
export function ownRecord<T extends { id: number; piles_id: number }>(call: Call, rows: T[], what: string) {
  const record = findOrRefuse(rows, call.id, what)
  return { record, station: ownStation(call, record.piles_id) }
}

/** The records of the station in `piles_id`, the latest first. */
export function recordsOfStation<T extends { piles_id: number }>(call: Call, rows: T[]) {
  const station = ownStation(call, call.data.piles_id ?? '')
  return { station, rows: rows.filter(({ piles_id }) => piles_id === station.id).reverse() }
}

export const ownRules = ({ world, user }: Call) =>
  world.chargingRules.filter(({ user_id }) => user_id === user.id)
