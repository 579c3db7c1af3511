import { addDays, addMonths, now, timeOn, today } from '../../dates'
import type { SeededRandom } from '../../random'
import { add, type World } from '../../world'
import type { Lot, StayPayment } from '../records'
import { randomPlate } from './sampleValues'

/**
 * A stay of `duration` minutes; without it, the vehicle is still inside. Every ninth exit is abnormal and unpaid, every
 * seventh is paid only at the second try.
 */
function addStay(
  world: World,
  random: SeededRandom,
  lot: Lot,
  day: string,
  enterMinute: number,
  duration?: number,
) {
  const number = world.stays.length + 1
  const output_time = duration ? timeOn(day, enterMinute + duration) : ''
  const isAbnormal = !!duration && number % 9 === 0
  const payment = (changes: Partial<StayPayment>): StayPayment => ({
    pay_order_no: `TC${day.replaceAll('-', '')}${random.between(1000, 9999)}`,
    amount: 5 + Math.max(0, Math.ceil(((duration ?? 0) - 60) / 30)) * 2,
    pay_scene: random.pick(['1', '2']),
    pay_time: output_time,
    status: '1',
    fail_desc: '',
    ...changes,
  })
  const tries = number % 7 === 0 ? [{ status: '-1', fail_desc: '余额不足' }, {}] : [{}]
  add(world, world.stays, {
    parking_id: lot.id,
    plate_number: randomPlate(random),
    vehicle_type: duration ? '1' : random.pick(['1', '2', '3', '4']),
    enter_time: timeOn(day, enterMinute),
    enter_aisle_name: '南门入口',
    output_time,
    output_aisle_name: output_time && '南门出口',
    output_type: output_time && (isAbnormal ? '3' : number % 13 ? '1' : '2'),
    output_msg: isAbnormal ? '跟车出场，未缴费' : '',
    remark: '',
    payments: duration && !isAbnormal ? tries.map(payment) : [],
  })
}

/** Few stays in earlier months and many in the last 30 days, so that every list has a second page. */
export function addStays(world: World, random: SeededRandom, lot: Lot) {
  const visit = (day: string) =>
    addStay(world, random, lot, day, random.between(420, 1000), random.between(35, 300))
  for (let months = 26; months > 1; months--) visit(addMonths(today(), -months))
  for (let days = 30; days > 0; days--)
    for (let count = random.between(1, 3); count; count--) visit(addDays(today(), -days))

  // Four vehicles have been inside since yesterday evening.
  for (let count = 0; count < 4; count++) addStay(world, random, lot, addDays(today(), -1), 1080 + count * 55)
  for (const enterMinute of [5, 310, 440, 530])
    if (timeOn(today(), enterMinute + 95) < now()) addStay(world, random, lot, today(), enterMinute, 95)
}
