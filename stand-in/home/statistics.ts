import { own, properties } from '../access'
import { billStatus, billTypes, totals } from '../bills/bills'
import type { Bill } from '../bills/records'
import type { Call } from '../call'
import { addDays, monthOf, today } from '../dates'
import { endsIn, leases } from '../leases/contracts'
import type { Contract } from '../leases/records'
import { inUse, isAbnormal, useOver } from '../meters/meters'
import type { Meter } from '../meters/records'
import { money, sum } from '../money'
import type { Property } from '../properties/records'
import { roomCounts } from '../properties/rooms'
import type { World } from '../world'

const of = <T extends { property_id: number }>(rows: T[], property: Property) =>
  rows.filter(({ property_id }) => property_id === property.id)

/** What was billed, and how much of it has come in. Void bills don't count. */
function takings(bills: Bill[]) {
  const parts = bills.filter(({ status }) => status !== '4').map(totals)
  const total = (part: keyof (typeof parts)[number]) => money(sum(parts.map((one) => one[part])))
  return {
    rent: total('rent'),
    energy: total('energy'),
    other: total('other'),
    amount: total('amount'),
    received: total('received'),
    pending: total('pending'),
  }
}

const withStatus = (contracts: Contract[], status: string) =>
  contracts.filter((one) => one.status === status).length

export function homeFigures(call: Call) {
  const { world } = call
  const contracts = own(call, world.contracts)
  const bills = own(call, world.bills)
  const { room_num, rent_num, vacancy_num } = roomCounts(own(call, world.rooms), leases(world))
  const month = monthOf(today())
  return {
    property_num: properties(call).length,
    room_num,
    room_rent_num: rent_num,
    room_vacancy_num: vacancy_num,
    room_vacancy_rate: money(room_num && (vacancy_num / room_num) * 100),
    bill: {
      pending_received_amount: takings(bills).pending,
      overdue_amount: takings(bills.filter((bill) => billStatus(bill) === '5')).pending,
    },
    contract: {
      pending: withStatus(contracts, '1'),
      month_end: contracts.filter((one) => endsIn(one, month)).length,
    },
  }
}

export const roomFigures = (world: World, property: Property) =>
  roomCounts(of(world.rooms, property), leases(world))

export function contractFigures(world: World, property: Property) {
  const contracts = of(world.contracts, property)
  return {
    normal_num: withStatus(contracts, '2'),
    to_be_reviewed_num: withStatus(contracts, '1'),
    to_be_signed_num: withStatus(contracts, '4'),
    end_num: withStatus(contracts, '3'),
  }
}

export function billFigures(world: World, property: Property) {
  const bills = of(world.bills, property)
  const { rent, energy, other, amount, received, pending } = takings(bills)
  return {
    pending_bill_num: bills.filter((bill) => billTypes[1]?.(bill)).length,
    ele_prepaid_amount: money(0),
    water_prepaid_amount: money(0),
    rent_amount: rent,
    energy_amount: energy,
    other_fee_amount: other,
    total_amount: amount,
    actual_to_account: received,
    pending_received_amount: pending,
  }
}

function meterFigures(world: World, meters: Meter[]) {
  const leased = leases(world)
  const running = meters.filter((meter) => inUse(meter, leased))
  const use = (from: string, to: string) => money(sum(running.map((meter) => useOver(meter, from, to))))
  const yesterday = addDays(today(), -1)
  const abnormal_num = meters.filter(isAbnormal).length
  return {
    abnormal_num,
    normal_num: meters.length - abnormal_num,
    month_use_num: use(`${monthOf(today())}-01`, today()),
    yesterday_use_num: use(yesterday, yesterday),
  }
}

export function propertyFigures(world: World, property: Property) {
  const meters = of(world.meters, property)
  return {
    bill: billFigures(world, property),
    room: roomFigures(world, property),
    contract: contractFigures(world, property),
    water_meter: meterFigures(
      world,
      meters.filter(({ kind }) => kind === 'water'),
    ),
    electric_meter: meterFigures(
      world,
      meters.filter(({ kind }) => kind === 'electric'),
    ),
  }
}

/** One row for each month with bills, the latest first. */
export function monthsOfYear(world: World, property: Property, year: string) {
  const months = new Map<string, Bill[]>()
  for (const bill of of(world.bills, property)) {
    const month = monthOf(bill.start_date)
    if (month.startsWith(year)) months.set(month, [...(months.get(month) ?? []), bill])
  }
  return [...months]
    .sort()
    .reverse()
    .map(([month, bills]) => {
      const { rent, energy, other, amount, received, pending } = takings(bills)
      return {
        month: Number(month.slice(5)),
        elePrepaidAmount: money(0),
        waterPrepaidAmount: money(0),
        rentAmount: rent,
        energyAmount: energy,
        otherFeeAmount: other,
        totalAmount: amount,
        receivedAmount: received,
        pendingAmount: pending,
      }
    })
}

export function dayOfUse(world: World, property: Property, day: string) {
  const leased = leases(world)
  const figures = (kind: Meter['kind']) => {
    const meters = of(world.meters, property).filter((meter) => meter.kind === kind)
    const failed = meters.filter(isAbnormal).length
    const running = meters.filter((meter) => inUse(meter, leased))
    return [money(sum(running.map((meter) => useOver(meter, day, day)))), meters.length - failed, failed]
  }
  const [ele_use_num, ele_read_success_num, ele_read_fail_num] = figures('electric')
  const [water_use_num, water_read_success_num, water_read_fail_num] = figures('water')
  return {
    day,
    ele_use_num,
    ele_read_success_num,
    ele_read_fail_num,
    water_use_num,
    water_read_success_num,
    water_read_fail_num,
  }
}
