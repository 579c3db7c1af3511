// Reads what the bill forms send. Their `amount` is ignored, since the total is computed from the fees.
import { refuse, toArray, type Fields } from '../call'
import { today } from '../dates'
import type { Contract, Fee } from '../leases/records'
import { money } from '../money'
import { add, type World } from '../world'
import { blankBill } from './bills'
import { toFen, touBands } from './fees'
import type { Bill, MeterCharge } from './records'

const figures = ['start_num', 'end_num', 'use_num', 'price']
const waterFields = ['start_date', 'end_date', ...figures]
const electricityFields = [
  'start_date',
  'end_date',
  'electricity_mode',
  'service_fee_name',
  ...[...figures, 'service_price'].flatMap((name) => ['', ...touBands].map((band) => name + band)),
]

const isBlank = (row: Fields) => !Object.keys(row).some((name) => /price|_num/.test(name) && row[name] !== '')

/** A row with the id of a stored row keeps its meter. */
function mergeCharges(world: World, stored: MeterCharge[], sent: Fields[], fields: string[]) {
  return toArray(sent)
    .filter((row) => !isBlank(row))
    .map((row) => {
      const storedRow = stored.find(({ id }) => String(id) === String(row.id))
      const sentFields = fields.filter((name) => name in row).map((name) => [name, row[name]] as const)
      const meter = world.meters.find(({ id }) => String(id) === String(row.device_id))
      return {
        ...(storedRow ?? { id: ++world.lastId, device_id: meter?.id }),
        ...Object.fromEntries(sentFields),
      } as MeterCharge
    })
}

const chargedFees = (fees: Fee[]) =>
  toArray(fees)
    .filter(({ fee_amount }) => parseFloat(fee_amount) > 0)
    .map(({ fee_name, fee_amount }) => ({ fee_name, fee_amount: money(toFen(parseFloat(fee_amount))) }))

/** A copy of the bill with the fields that were sent. */
export function withChanges<B extends Omit<Bill, 'id'>>(world: World, stored: B, data: Fields): B {
  const bill = { ...stored }
  for (const name of ['start_date', 'end_date', 'cutoff_date', 'remark'] as const)
    if (name in data) bill[name] = String(data[name] ?? '')
  for (const name of ['rent_fee', 'deposit_fee', 'electricity_shared_fee', 'water_shared_fee'] as const)
    if (name in data) bill[name] = toFen(parseFloat(data[name]) || 0)
  for (const name of ['other_fee_info', 'other_derate_info'] as const)
    if (name in data) bill[name] = chargedFees(data[name])
  if ('overdue_fine' in data) bill.overdue_fine = Math.max(0, parseFloat(data.overdue_fine) || 0)
  if (data.electricity_fee_list)
    bill.electricity_fee_list = mergeCharges(
      world,
      bill.electricity_fee_list,
      data.electricity_fee_list,
      electricityFields,
    )
  if (data.water_fee_list)
    bill.water_fee_list = mergeCharges(world, bill.water_fee_list, data.water_fee_list, waterFields)
  if (data.hot_water_fee_info)
    bill.hot_water_fee_info = isBlank(data.hot_water_fee_info) ? undefined : data.hot_water_fee_info
  if (!(bill.start_date && bill.start_date <= bill.end_date)) refuse('请选择正确的账单周期')
  return bill
}

/** A bill that the landlord makes needs no review. */
export function createBill(world: World, { id, property_id }: Contract, bill_type: string, data: Fields) {
  const dates = { start_date: '', end_date: '', cutoff_date: '' }
  const blank: Omit<Bill, 'id'> = { ...blankBill(), ...dates, property_id, contract_id: id, bill_type }
  const bill = withChanges(world, blank, data)
  if (!bill.overdue_fine && bill.cutoff_date < today()) refuse('最晚支付日不能小于当前日')
  return add(world, world.bills, bill)
}
