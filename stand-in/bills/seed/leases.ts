import { personName } from '../../account/seed/people'
import { addDays, addMonths, daysBetween, today } from '../../dates'
import { contractDefaults, contractNumber } from '../../leases/contracts'
import type { Contract } from '../../leases/records'
import { newLessee } from '../../leases/seed/lessee'
import { usageBetween } from '../../meters/meters'
import type { Meter } from '../../meters/records'
import { withBands } from '../../meters/usage'
import { money, round } from '../../money'
import { fullRoomName } from '../../places'
import type { Property, Room } from '../../properties/records'
import type { Plan } from '../../properties/seed/plans'
import { seededRandom, type SeededRandom } from '../../random'
import { add, type World } from '../../world'
import { blankBill, collect, totals } from '../bills'
import { bandsOf, energyTerms, touBands } from '../fees'
import type { Bill, MeterCharge } from '../records'

const companies = ['拾光花艺工作室', '禾木设计工作室', '清语茶舍']

/**
 * Leases in every status for a property's rooms, with their bills. A room gets the same kind of lease on whichever day the
 * data is created.
 */
export function addLeases(world: World, property: Property, plan: Plan) {
  const since = addMonths(today(), -plan.history)
  const meters = world.meters.filter(({ property_id }) => property_id === property.id)
  const rooms = world.rooms.filter(({ property_id }) => property_id === property.id)
  const unsettled: Bill[] = []

  for (const [index, room] of rooms.entries()) {
    const random = seededRandom(room.id)
    const roomMeters = meters.filter(({ room_id }) => room_id === room.id)
    const addLease = (status: Contract['status'], start: string, more: Partial<Contract> = {}) => {
      const contract = addContract(world, random, room, status, start, more)
      return status === '2' || status === '3' ? addBills(world, contract, roomMeters, since) : []
    }

    const roomName = fullRoomName(world, room)
    const resident = plan.homes?.[roomName]
    if (resident) {
      const user = world.users.find(({ mobile }) => mobile === resident)
      const lessee_info = [newLessee(world, user?.username ?? '', resident)]
      const scheme = (position: 0 | 1) =>
        world.chargeSchemes.find(({ scheme_name }) => scheme_name === plan.schemes?.[roomName]?.[position])
          ?.id ?? ''
      const terms: Partial<Contract> = {
        lessee_info,
        electricity_charge_scheme_id: scheme(0),
        water_charge_scheme_id: scheme(1),
      }
      // The newest bill is two days old at most, and of this month: the resident's list begins with this month's bills.
      const age = Math.min(2, Number(today().slice(8)) - 1)
      const [newest, , ...older] = addLease('2', addDays(addMonths(today(), -5), -age), terms).reverse()
      if (newest) collect(newest, 500, '1', '')
      older.forEach((bill) => pay(random, bill))
      continue
    }

    const percentile = (index * 37 + 90) % 100
    const start = addDays(today(), -random.between(0, 364))
    const movedOutOn =
      percentile < 88 ? addDays(start, -random.between(1, 20)) : addDays(today(), -random.between(2, 75))
    const endedTerms = { end_date: movedOutOn, end_remark: '租期届满，房屋已交还' }
    addLease('3', addDays(addMonths(movedOutOn, -12), 1), endedTerms).forEach((bill) => pay(random, bill))
    if (percentile < 82) unsettled.push(...addLease('2', start))
    else if (percentile < 85) addLease('1', addDays(today(), random.between(0, 9)))
    else if (percentile < 88) addLease('4', addDays(today(), random.between(0, 9)), { sign_type: 1 })
    else if (percentile > 97) addLease('5', addDays(today(), -30), { end_remark: '住户临时改变计划' })
  }
  settleBills(unsettled)
}

function addContract(
  world: World,
  random: SeededRandom,
  room: Room,
  status: Contract['status'],
  start_date: string,
  more: Partial<Contract>,
) {
  const lessee_info = [newLessee(world, personName(random))]
  if (random.chance(0.15)) lessee_info.push(newLessee(world, personName(random), undefined, '2'))
  const company = random.chance(0.04) && { contract_type: 2, company_name: random.pick(companies) }
  const terms = {
    property_id: room.property_id,
    room_id: room.id,
    status,
    contract_number: contractNumber(world.lastId + 1, start_date),
    lessee_info,
    start_date,
    end_date: addDays(addMonths(start_date, 12), -1),
    bill_payment_day: 7,
    pay_method_f: room.pay_method_f,
    pay_method_y: room.pay_method_y,
    room_rent: room.room_rent,
    room_deposit: room.room_rent,
    overdue_fine: '0.05',
    sign_time: status === '1' || status === '4' ? '' : `${addDays(start_date, -3)} 10:20:00`,
    end_remark: '',
    add_date: addDays(start_date < today() ? start_date : today(), -3),
  }
  // Assigning is much quicker than spreading, and a world has thousands of contracts and bills.
  return add(world, world.contracts, Object.assign({}, contractDefaults, Object.assign(terms, company, more)))
}

/** One bill for each period that has begun. It charges the electricity and water of the previous period. */
function addBills(world: World, contract: Contract, meters: Meter[], since: string) {
  const months = contract.pay_method_f || 1
  const prices = energyTerms(world, contract)
  const until = contract.end_date < today() ? contract.end_date : today()
  const bills: Bill[] = []
  let previousPeriod: { start_date: string; end_date: string } | undefined
  for (let next = contract.start_date, count = 1; next <= until; count++) {
    const start_date = next
    next = addMonths(contract.start_date, count * months)
    const period = { start_date, end_date: addDays(next, -1) }
    const usagePeriod = previousPeriod
    previousPeriod = period
    if (start_date < since) continue
    const charge = (kind: Meter['kind']) =>
      usagePeriod
        ? meters
            .filter((meter) => meter.kind === kind && meter.charge_type === 1)
            .map((meter) => readMeter(world, prices, meter, usagePeriod))
        : []
    const terms = {
      property_id: contract.property_id,
      contract_id: contract.id,
      bill_type: usagePeriod ? '4' : '1',
      ...period,
      cutoff_date: addDays(start_date, contract.bill_payment_day),
      rent_fee: Number(contract.room_rent) * months,
      deposit_fee: usagePeriod ? 0 : Number(contract.room_deposit),
      electricity_fee_list: charge('electric'),
      water_fee_list: charge('water'),
      other_fee_info: [{ fee_name: '宽带费', fee_amount: money(30 * months) }],
    } satisfies Partial<Bill>
    bills.push(add(world, world.bills, Object.assign(blankBill(), terms)))
  }
  return bills
}

/** Pays most bills. Many of the latest stay open, and a few older ones are overdue or void. */
function settleBills(bills: Bill[]) {
  const random = seededRandom(1)
  const ageOf = (bill: Bill) => daysBetween(bill.start_date, today())
  const latest = bills.filter((bill) => ageOf(bill) <= 7)
  latest.forEach((bill, index) => (bill.status = (['1', '0', '1', '2', '1'] as const)[index % 5] ?? '1'))
  for (const bill of latest) if (bill.status === '2') bill.declared_amount = totals(bill).pending
  const older = bills.filter((bill) => ageOf(bill) > 7).reverse()
  for (const [index, bill] of older.entries()) {
    if (index % 40 === 3) Object.assign(bill, { status: '4', invalid_remark: '金额有误，已重新开具' })
    else if (index % 20 !== 0 || ageOf(bill) > 62) pay(random, bill)
  }
}

function pay(random: SeededRandom, bill: Bill) {
  const pay_method = String(random.between(1, 4))
  const handler = random.chance(0.5) ? '陈思雨' : ''
  const yesterday = addDays(today(), -1)
  const day = addDays(bill.start_date, random.between(0, 6))
  const time = `${String(8 + (bill.id % 12)).padStart(2, '0')}:32:08`
  collect(bill, totals(bill).amount, pay_method, handler, `${day < yesterday ? day : yesterday} ${time}`)
  bill.receipt_status = random.chance(0.3) ? '2' : '1'
  bill.invoice_status = random.chance(0.2) ? '2' : '1'
}

function readMeter(
  world: World,
  prices: ReturnType<typeof energyTerms>,
  meter: Meter,
  period: { start_date: string; end_date: string },
) {
  const start = Number(meter.read_num)
  const end = round(start + usageBetween(meter, period.start_date, period.end_date))
  meter.read_num = money(end)
  const isWater = meter.kind === 'water'
  const row: MeterCharge = { id: ++world.lastId, device_id: meter.id, ...period }
  if (!isWater) row.electricity_mode = prices.electricity_mode
  const [starts, ends] = [withBands(meter, start), withBands(meter, end)]
  for (const band of bandsOf(row)) {
    const position = touBands.indexOf(band) + 1
    row[`start_num${band}`] = starts[position]
    row[`end_num${band}`] = ends[position]
    row[`use_num${band}`] = round(ends[position]! - starts[position]!)
    row[`price${band}`] = isWater ? prices.water_price : prices[`electricity_price${band}`]
  }
  return row
}
