import { pageOf, without, type Call } from '../call'
import { now } from '../dates'
import type { Meter } from '../meters/records'
import { money } from '../money'
import { add, type World } from '../world'

/** Puts money onto a prepaid meter's balance, or takes some, and keeps a note of it. */
export function changeBalance(world: World, meter: Meter, amount: number, note: string, add_time = now()) {
  meter.balance = money(Number(meter.balance) + amount)
  const change = { meter_id: meter.id, add_time, note, amount: money(amount), after_change: meter.balance }
  return add(world, world.balanceChanges, change)
}

/** The page that a balance log asks for, the latest change first; `time` narrows it to a month. */
export function balanceLog({ world, data }: Call, meter: Meter) {
  const changes = world.balanceChanges.filter(
    ({ meter_id, add_time }) => meter_id === meter.id && add_time.startsWith(data.time || ''),
  )
  return pageOf(
    changes.reverse().map((change) => without(change, 'id', 'meter_id')),
    data,
  )
}
