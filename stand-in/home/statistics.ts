import { ownProperties, ownRecords } from '../access'
import { billStatus, isPending, totals } from '../bills/bills'
import type { Bill } from '../bills/records'
import type { Call } from '../call'
import { addDays, monthOf, today } from '../dates'
import { endsIn, openContractsByRoom } from '../leases/contracts'
import type { Contract } from '../leases/records'
import { isAbnormal } from '../meters/meters'
import type { Meter } from '../meters/records'
import { usageIn } from '../meters/usage'
import { money, sum } from '../money'
import { topUpsAndRefunds } from '../prepaid/balance'
import type { Property } from '../properties/records'
import { roomCounts } from '../properties/rooms'
import type { World } from '../world'

const ofProperty = <T extends { property_id: number }>(rows: T[], property: Property) =>
  rows.filter(({ property_id }) => property_id === property.id)

/** The billed, received and pending amounts. Void bills don't count. */
function billTotals(bills: Bill[]) {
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

const countWithStatus = (contracts: Contract[], status: string) =>
  contracts.filter((one) => one.status === status).length

export function homeFigures(call: Call) {
  const { world } = call
  const contracts = ownRecords(call, world.contracts)
  const bills = ownRecords(call, world.bills)
  const { room_num, rent_num, vacancy_num } = roomCounts(
    ownRecords(call, world.rooms),
    openContractsByRoom(world),
  )
  const month = monthOf(today())
  return {
    property_num: ownProperties(call).length,
    room_num,
    room_rent_num: rent_num,
    room_vacancy_num: vacancy_num,
    room_vacancy_rate: money(room_num && (vacancy_num / room_num) * 100),
    bill: {
      pending_received_amount: billTotals(bills).pending,
      overdue_amount: billTotals(bills.filter((bill) => billStatus(bill) === '5')).pending,
    },
    contract: {
      pending: countWithStatus(contracts, '1'),
      month_end: contracts.filter((one) => endsIn(one, month)).length,
    },
  }
}

export const roomFigures = (world: World, property: Property) =>
  roomCounts(ofProperty(world.rooms, property), openContractsByRoom(world))

export function contractFigures(world: World, property: Property) {
  const contracts = ofProperty(world.contracts, property)
  return {
    normal_num: countWithStatus(contracts, '2'),
    to_be_reviewed_num: countWithStatus(contracts, '1'),
    to_be_signed_num: countWithStatus(contracts, '4'),
    end_num: countWithStatus(contracts, '3'),
  }
}

/** The top-ups and refunds of a property's meters, each with the kind of its meter. */
function prepaidChanges(world: World, property: Property) {
  const kinds = new Map(ofProperty(world.meters, property).map(({ id, kind }) => [id, kind]))
  return topUpsAndRefunds(world).flatMap((change) => {
    const kind = kinds.get(change.meter_id)
    return kind ? { ...change, kind } : []
  })
}

function prepaidTotals(changes: ReturnType<typeof prepaidChanges>) {
  const total = (kind: Meter['kind']) =>
    money(sum(changes.filter((one) => one.kind === kind).map(({ amount }) => Number(amount))))
  return { electric: total('electric'), water: total('water') }
}

export function billFigures(world: World, property: Property) {
  const bills = ofProperty(world.bills, property)
  const { rent, energy, other, amount, received, pending } = billTotals(bills)
  const prepaid = prepaidTotals(prepaidChanges(world, property))
  return {
    pending_bill_num: bills.filter(isPending).length,
    ele_prepaid_amount: prepaid.electric,
    water_prepaid_amount: prepaid.water,
    rent_amount: rent,
    energy_amount: energy,
    other_fee_amount: other,
    total_amount: amount,
    actual_to_account: received,
    pending_received_amount: pending,
  }
}

function meterFigures(world: World, meters: Meter[]) {
  const abnormal_num = meters.filter(isAbnormal).length
  return {
    abnormal_num,
    normal_num: meters.length - abnormal_num,
    month_use_num: usageIn(world, meters, monthOf(today())),
    yesterday_use_num: usageIn(world, meters, addDays(today(), -1)),
  }
}

export function propertyFigures(world: World, property: Property) {
  const meters = ofProperty(world.meters, property)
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

/** One row for each month with bills, top-ups or refunds, the latest first. */
export function monthlyIncome(world: World, property: Property, year: string) {
  const bills = ofProperty(world.bills, property)
  const changes = prepaidChanges(world, property)
  const months = new Set([
    ...bills.map(({ start_date }) => monthOf(start_date)),
    ...changes.map(({ add_time }) => monthOf(add_time)),
  ])
  return [...months]
    .filter((month) => month.startsWith(year))
    .sort()
    .reverse()
    .map((month) => {
      const { rent, energy, other, amount, received, pending } = billTotals(
        bills.filter(({ start_date }) => monthOf(start_date) === month),
      )
      const prepaid = prepaidTotals(changes.filter(({ add_time }) => monthOf(add_time) === month))
      return {
        month: Number(month.slice(5)),
        elePrepaidAmount: prepaid.electric,
        waterPrepaidAmount: prepaid.water,
        rentAmount: rent,
        energyAmount: energy,
        otherFeeAmount: other,
        totalAmount: amount,
        receivedAmount: received,
        pendingAmount: pending,
      }
    })
}

export function dayUsage(world: World, property: Property, day: string) {
  const figures = (kind: Meter['kind']) => {
    const meters = ofProperty(world.meters, property).filter((meter) => meter.kind === kind)
    const failed = meters.filter(isAbnormal).length
    return [usageIn(world, meters, day), meters.length - failed, failed]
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
