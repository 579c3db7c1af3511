import { without } from '../call'
import { daysBetween, now, today } from '../dates'
import { contractRoomName, mainLessee } from '../leases/contracts'
import { money, round, sum } from '../money'
import type { World } from '../world'
import { feesOf, waterCost } from './fees'
import type { Bill, MeterCharge } from './records'

/** The default values of a new bill. */
export const blankBill = () => ({
  rent_fee: 0,
  deposit_fee: 0,
  electricity_fee_list: [],
  water_fee_list: [],
  other_fee_info: [],
  other_derate_info: [],
  received_amount: 0,
  pay_type: '',
  pay_method: '',
  handler: '',
  handle_time: '',
  is_urge: '',
  receipt_status: '1',
  invoice_status: '1',
  invalid_remark: '',
  remark: '',
  status: '1' as const,
})

export function totals(bill: Bill) {
  const fees = feesOf(bill)
  const energy = sum([
    fees.electricity_fee,
    fees.electricity_service_fee,
    fees.water_fee,
    fees.hot_water_fee,
    fees.electricity_shared_fee,
    fees.water_shared_fee,
  ])
  const extras = fees.deposit_fee + fees.other_fee - fees.other_derate_fee
  const lateFee = lateFeeOf(bill, bill.rent_fee + energy + extras)
  const amount = sum([bill.rent_fee, energy, extras, lateFee])
  const received = bill.received_amount
  return {
    rent: bill.rent_fee,
    energy,
    other: round(extras + lateFee),
    lateFee,
    amount,
    received,
    pending: bill.status === '4' ? 0 : round(amount - received),
  }
}

function lateFeeOf({ status, overdue_fine, cutoff_date, storedLateFee }: Bill, due: number) {
  const storedAmount = storedLateFee?.amount ?? 0
  if (!overdue_fine || status !== '1' || due <= 0) return storedAmount
  const days = daysBetween(
    storedLateFee && storedLateFee.day > cutoff_date ? storedLateFee.day : cutoff_date,
    today(),
  )
  return round(storedAmount + (Math.max(0, days) * due * overdue_fine) / 100)
}

/** Stores the late fee up to today. Needed before a change of the bill's rate, total, date or status. */
export function storeLateFee(bill: Bill) {
  if (bill.overdue_fine) bill.storedLateFee = { amount: totals(bill).lateFee, day: today() }
  return bill
}

/** The stored status, or 5 if the bill is overdue. */
export const billStatus = ({ status, cutoff_date }: Bill) =>
  status === '1' && cutoff_date < today() ? '5' : status

export const isPending = (bill: Bill) => ['0', '1', '2', '5'].includes(billStatus(bill))

/** By the `type` in the request for a list of bills. Only residents use -1. */
export const billFilters: Record<string, (bill: Bill) => boolean> = {
  '-1': (bill) => ['1', '5'].includes(billStatus(bill)),
  1: isPending,
  2: (bill) => billStatus(bill) === '0',
  3: (bill) => billStatus(bill) === '1',
  4: (bill) => billStatus(bill) === '2',
  5: (bill) => billStatus(bill) === '3',
  6: (bill) => billStatus(bill) === '5',
  7: (bill) => bill.invoice_status === '2',
  8: (bill) => bill.receipt_status === '2',
  9: (bill) => billStatus(bill) === '4',
}

/** Counts as paid until the landlord rejects it. */
export const declaredAmount = (bill: Bill) =>
  bill.status === '2' ? Math.min(bill.declared_amount ?? 0, totals(bill).pending) : 0

export function billRow(world: World, bill: Bill) {
  const contract = world.contracts.find(({ id }) => id === bill.contract_id)
  const { amount, pending, lateFee } = totals(bill)
  const status = billStatus(bill)
  const declared = declaredAmount(bill)
  const online = sum((bill.payments ?? []).map((one) => (one.pay_type === '1' ? one.amount : 0)))
  const fees = Object.entries(feesOf(bill)).map(([name, fee]) => [name, money(fee)])
  return {
    ...without(
      bill,
      'payments',
      'declared_amount',
      'storedLateFee',
      'electricity_fee_list',
      'water_fee_list',
      'hot_water_fee_info',
      'other_fee_info',
      'other_derate_info',
    ),
    ...(Object.fromEntries(fees) as Record<keyof ReturnType<typeof feesOf>, string>),
    status,
    room_id: contract?.room_id,
    room_name: world.rooms.find(({ id }) => id === contract?.room_id)?.room_name ?? '',
    full_room_name: contract ? contractRoomName(world, contract) : '',
    contract: contract && { id: contract.id, mainRentLesseeInfo: mainLessee(contract) },
    overdue_days: status === '5' ? daysBetween(bill.cutoff_date, today()) : 0,
    overdue_fine: String(bill.overdue_fine ?? 0),
    overdue_fine_fee: money(lateFee),
    amount: money(amount),
    pending_pay_amount: money(pending - declared),
    paid_amount: money(online + declared),
    received_amount: money(bill.received_amount - online),
    pay_time: bill.pay_type === '1' ? new Date(bill.handle_time.replace(' ', 'T')).getTime() / 1000 : 0,
  }
}

/** The fields that only a bill's detail has, not its row in a list. */
export function billCharges(world: World, bill: Bill) {
  const meterOf = ({ device_id }: MeterCharge) => world.meters.find(({ id }) => id === device_id)
  const row = (charge: MeterCharge) => ({
    ...without(charge, 'device_id'),
    device_no: meterOf(charge)?.device_no ?? '',
    device_name: meterOf(charge)?.device_name ?? '',
  })
  return {
    electricMeterList: bill.electricity_fee_list.map((charge) => ({
      electricity_mode: 1,
      ...row(charge),
      beilv: meterOf(charge)?.beilv ?? '',
    })),
    waterMeterList: bill.water_fee_list.map((charge) => ({
      ...row(charge),
      amount: money(waterCost(charge)),
    })),
    hot_water_fee_info: bill.hot_water_fee_info,
    other_fee_info: bill.other_fee_info,
    other_derate_info: bill.other_derate_info,
  }
}

/** Adds a payment to a bill, and confirms the bill once nothing is left to pay. */
export function collect(bill: Bill, amount: number, pay_method: string, handler: string, time = now()) {
  const pay_type = handler ? '2' : '1'
  storeLateFee(bill)
  bill.received_amount = round(bill.received_amount + amount)
  if (amount) bill.payments = [...(bill.payments ?? []), { amount, pay_type, time }]
  if (totals(bill).pending > 0) bill.status = '1'
  else Object.assign(bill, { status: '3', pay_type, pay_method, handler, handle_time: time })
}
