import { own } from '../../access'
import { done, find, matches, pageOf, refuse, type Call, type Handlers } from '../../call'
import { monthOf } from '../../dates'
import { inRoomFilter } from '../../places'
import { billRow, billStatus, billTypes, charges, collect, totals } from '../bills'
import type { Bill } from '../records'

/** The bills that a list asks for, the latest first. */
export function billList(call: Call, bills: Bill[]) {
  const { data, world } = call
  const inRoom = inRoomFilter(call)
  const rooms = new Map(world.contracts.map(({ id, room_id }) => [id, room_id]))
  const wanted = bills.filter(
    (bill) =>
      inRoom(rooms.get(bill.contract_id)) &&
      matches(data.property_id, bill.property_id) &&
      matches(data.contract_id, bill.contract_id) &&
      (!data.type || billTypes[data.type]?.(bill)) &&
      bill.start_date.startsWith(data.year || '') &&
      matches(data.month, monthOf(bill.start_date)),
  )
  const sorted = wanted.sort((one, other) => other.start_date.localeCompare(one.start_date))
  const { count, list } = pageOf(sorted, data)
  return { count, list: list.map((bill) => billRow(world, bill)) }
}

const ownBill = (call: Call) => find(own(call, call.world.bills), call.id, '账单')

export const bill: Handlers<'bill'> = {
  billList: (call) => billList(call, own(call, call.world.bills)),

  billInfo(call) {
    const bill = ownBill(call)
    return { ...billRow(call.world, bill), ...charges(call.world, bill) }
  },

  /** Money that the landlord has received; a bill paid by the resident is confirmed by it. */
  confirmReceive(call) {
    const { amount, pay_method } = call.data
    const bill = ownBill(call)
    if (!['1', '2', '5'].includes(billStatus(bill))) refuse('该账单不能收款')
    if (!(Number(amount) > 0)) refuse('请输入收款金额')
    if (Number(amount) > totals(bill).pending) refuse('收款金额不能大于待支付金额')
    if (!['1', '2', '3', '4'].includes(String(pay_method))) refuse('请选择收款方式')
    collect(bill, Number(amount), String(pay_method), call.user.username || call.user.mobile)
    return done('收款成功')
  },
}
