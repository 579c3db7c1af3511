import { ownRecords } from '../access'
import { findOrRefuse, without, type Call } from '../call'
import { addDays, addMonths, daysBetween, now, today } from '../dates'
import { money, round } from '../money'
import { fullRoomName } from '../places'
import { add, type World } from '../world'
import type { Meter } from './records'

/** A random number from 0 to 1 that is always the same for a meter and a day. */
function randomFor(meter: number, day: number) {
  let hash = Math.imul(meter + 1, 0x9e3779b1) ^ Math.imul(day + 1, 0x85ebca6b)
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d)
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32
}

const typicalDailyUsage = { electric: 6, water: 0.25 }

/** The `device_type` of each kind. */
export const deviceTypes = { electric: 1, water: 2 }

export const ownMeters = (call: Call, kind: Meter['kind']) =>
  ownRecords(call, call.world.meters).filter((meter) => meter.kind === kind)

export const ownMeter = (call: Call, kind: Meter['kind'], id: unknown = call.id) =>
  findOrRefuse(ownMeters(call, kind), id, '设备')

export const isNumber = (value: unknown) => /^\d+(\.\d+)?$/.test(String(value).trim())

export const dayNumber = (day: string) => daysBetween('2020-01-01', day)

/** What a meter in use counts on a day, given as its `dayNumber`. */
export const dailyUsage = (meter: Meter, day: number) =>
  typicalDailyUsage[meter.kind] * (0.4 + randomFor(meter.id, day)) * (0.5 + randomFor(meter.id, 0))

/** What a meter in use counts from one day to another, both included. */
export function usageBetween(meter: Meter, from: string, to: string) {
  let usage = 0
  for (let day = dayNumber(from), last = dayNumber(to); day <= last; day++) usage += dailyUsage(meter, day)
  return round(usage)
}

type NewMeter = Pick<Meter, 'kind' | 'property_id' | 'device_name' | 'device_no' | 'charge_type'> &
  Partial<Meter>

/** Adds the meter at the start, since lists show the newest first. */
export function addMeter(world: World, meter: NewMeter) {
  const initial_number = money(Number(meter.initial_number ?? 0))
  const added = add(world, world.meters, {
    room_id: null,
    status: 1,
    device_status: 1,
    is_smart_meter: '1',
    is_public: 0,
    beilv: '1',
    read_time: now(),
    balance: meter.charge_type === 2 ? money(0) : '',
    ...meter,
    initial_number,
    read_num: initial_number,
    price: String(meter.price ?? ''),
  })
  world.meters.unshift(...world.meters.splice(-1))
  return added
}

/** Public meters always count, the others only while their room is let. */
export const isInUse = (meter: Meter, leased: Map<number, unknown>) =>
  meter.is_public === 1 || (meter.room_id !== null && leased.has(meter.room_id))

export const isAbnormal = (meter: Meter) => meter.status !== 1

export function meterRow(world: World, meter: Meter) {
  const { kind, room_id, collector_id, ...rest } = meter
  const row = without(
    rest,
    'property_id',
    'former_room_id',
    'hasCalculatedUsage',
    'chargeTypeChangedOn',
    'commandReadAt',
  )
  const collector = world.collectors.find(({ id }) => id === collector_id)
  const room = world.rooms.find((one) => one.id === room_id)
  const property = world.properties.find((one) => one.id === meter.property_id)
  const scheme = world.chargeSchemes.find((one) => one.id === meter.charge_scheme_id)
  return {
    ...row,
    beilv: kind === 'electric' ? row.beilv : undefined,
    // In these records a water meter's `device_type` isn't its kind: "1" means that it is connected through a collector,
    // as all smart meters of the stand-in are.
    [kind === 'electric' ? 'newsletter_type' : 'device_type']: meter.is_smart_meter === '1' ? '1' : '',
    collector: collector && { id: collector.id, device_no: collector.device_no },
    roomInfo: room && { id: room.id, full_room_name: fullRoomName(world, room) },
    property: property && { id: property.id, name: property.name },
    chargeSchemeInfo: scheme && { scheme_name: scheme.scheme_name },
  }
}

/** The past days of a month, or of the last 60 days, the latest first. Usage is stored for a year. */
export function pastDays(month: string) {
  const yesterday = addDays(today(), -1)
  const start = month ? `${month}-01` : addDays(today(), -60)
  const end = month ? addDays(addMonths(start, 1), -1) : yesterday
  const last = end < yesterday ? end : yesterday
  const days = start < addMonths(today(), -12) ? 0 : daysBetween(start, last) + 1
  return Array.from({ length: Math.max(0, days) }, (_, index) => addDays(last, -index))
}
