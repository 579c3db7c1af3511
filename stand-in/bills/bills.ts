import { without } from '../call'
import { daysBetween, now, today } from '../dates'
import { contractRoom, mainLessee } from '../leases/contracts'
import type { Fee } from '../leases/records'
import { money, round, sum } from '../money'
import type { World } from '../world'
import type { Bill, MeterCharge } from './records'

const charged = (rows: MeterCharge[]) => sum(rows.map((row) => row.use_num * row.price))
const listed = (fees: Fee[]) => sum(fees.map((fee) => Number(fee.fee_amount) || 0))

export function totals(bill: Bill) {
  const energy = charged(bill.electricity_fee_list) + charged(bill.water_fee_list)
  const other = bill.deposit_fee + listed(bill.other_fee_info) - listed(bill.other_derate_info)
  const amount = sum([bill.rent_fee, energy, other])
  const received = bill.received_amount
  return {
    rent: bill.rent_fee,
    energy,
    other,
    amount,
    received,
    pending: bill.status === '4' ? 0 : amount - received,
  }
}

/** 5: overdue. */
export const billStatus = ({ status, cutoff_date }: Bill) =>
  status === '1' && cutoff_date < today() ? '5' : status

/** The choices of the bill lists; -1 is the residents' own. */
export const billTypes: Record<string, (bill: Bill) => boolean> = {
  '-1': (bill) => ['1', '5'].includes(billStatus(bill)),
  1: (bill) => ['0', '1', '2', '5'].includes(billStatus(bill)),
  2: (bill) => billStatus(bill) === '0',
  3: (bill) => billStatus(bill) === '1',
  4: (bill) => billStatus(bill) === '2',
  5: (bill) => billStatus(bill) === '3',
  6: (bill) => billStatus(bill) === '5',
  7: (bill) => bill.invoice_status === '2',
  8: (bill) => bill.receipt_status === '2',
  9: (bill) => billStatus(bill) === '4',
}

export function billRow(world: World, bill: Bill) {
  const contract = world.contracts.find(({ id }) => id === bill.contract_id)
  const { amount, pending } = totals(bill)
  const status = billStatus(bill)
  const { electricity_fee_list, water_fee_list, other_fee_info, other_derate_info, ...row } = bill
  return {
    ...without(row, 'payments'),
    status,
    room_id: contract?.room_id,
    room_name: world.rooms.find(({ id }) => id === contract?.room_id)?.room_name ?? '',
    full_room_name: contract ? contractRoom(world, contract) : '',
    contract: contract && { id: contract.id, mainRentLesseeInfo: mainLessee(contract) },
    overdue_days: status === '5' ? daysBetween(bill.cutoff_date, today()) : 0,
    amount: money(amount),
    pending_pay_amount: money(pending),
    received_amount: money(bill.received_amount),
    rent_fee: money(bill.rent_fee),
    deposit_fee: money(bill.deposit_fee),
    electricity_fee: money(charged(electricity_fee_list)),
    water_fee: money(charged(water_fee_list)),
    other_fee: money(listed(other_fee_info)),
    other_derate_fee: money(listed(other_derate_info)),
  }
}

/** What a bill's detail shows besides its row. */
export function charges(world: World, bill: Bill) {
  const rows = (charged: MeterCharge[]) =>
    charged.map((charge) => {
      const meter = world.meters.find(({ id }) => id === charge.device_id)
      const { device_no = '', device_name = '', beilv = '' } = meter ?? {}
      return {
        ...charge,
        electricity_mode: 1,
        device_no,
        device_name,
        beilv,
        amount: money(charge.use_num * charge.price),
      }
    })
  return {
    electricMeterList: rows(bill.electricity_fee_list),
    waterMeterList: rows(bill.water_fee_list),
    other_fee_info: bill.other_fee_info,
    other_derate_info: bill.other_derate_info,
    electricity_service_fee: money(0),
    electricity_shared_fee: money(0),
    water_shared_fee: money(0),
    hot_water_fee: money(0),
  }
}

/** Takes money for a bill; once nothing is left to pay, the bill is confirmed. */
export function collect(bill: Bill, amount: number, pay_method: string, handler: string, time = now()) {
  const pay_type = handler ? '2' : '1'
  bill.received_amount = round(bill.received_amount + amount)
  bill.payments = [...(bill.payments ?? []), { amount, pay_type, time }]
  if (totals(bill).pending > 0) return
  Object.assign(bill, { status: '3', pay_type, pay_method, handler, handle_time: time })
}
