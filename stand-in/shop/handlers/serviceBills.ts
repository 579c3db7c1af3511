import { findOrRefuse, matches, pageOf, refuse, toArray, without, type Call, type Handlers } from '../../call'
import { addMonths } from '../../dates'
import { money, sum } from '../../money'
import { checkMethod, checkout } from '../checkout'
import type { ServiceBill } from '../records'

const ownBills = ({ world, user }: Call) => world.serviceBills.filter(({ user_id }) => user_id === user.id)
const amountOf = ({ kinds }: ServiceBill) => sum(kinds.map(({ num, price }) => num * price))
const secondsOf = (day: string) => Date.parse(`${day}T12:00`) / 1000

function kindsOf({ id, kinds, start }: ServiceBill) {
  return kinds.map(({ title, num, price }, position) => ({
    device_type_title: title,
    num,
    price: money(price),
    amount: money(num * price),
    detail: Array.from({ length: num }, (_, index) => ({
      meterInfo: { device_name: `${101 + index}${title}`, device_no: `86${id}${position}${1001 + index}` },
      remark: `${title}流量费`,
      year_price: money(price),
      amount: money(price),
      start_time: secondsOf(start),
      end_time: secondsOf(addMonths(start, 12)),
    })),
  }))
}

function pay(call: Call, ids: unknown[]) {
  checkMethod(call.data.pay_method)
  const bills = [...new Set(ids.map((id) => findOrRefuse(ownBills(call), id, '账单')))]
  if (!bills.length) refuse('请选择账单')
  if (bills.some(({ status }) => status !== '0')) refuse('账单已支付或已失效')
  return checkout(call.world, '设备流量费', sum(bills.map(amountOf)), () => {
    for (const bill of bills) bill.status = '1'
  })
}

export const servicebill: Handlers<'servicebill'> = {
  /** Returns the oldest unpaid bill. */
  checkUnpaidBill(call) {
    const bill = ownBills(call).find(({ status }) => status === '0')
    return bill ? { id: bill.id, amount: money(amountOf(bill)), remark: bill.remark } : { amount: '0.00' }
  },

  serviceBillList(call) {
    const found = ownBills(call).filter(({ status }) => matches(call.data.status, status))
    return pageOf(
      found.map((bill) => ({ ...without(bill, 'user_id', 'start', 'kinds'), amount: money(amountOf(bill)) })),
      call.data,
    )
  },

  serviceBillDetail(call) {
    const bill = findOrRefuse(ownBills(call), call.id, '账单')
    const { remark, property_name } = bill
    const amount = money(amountOf(bill))
    return { amount, remark, detail: [{ property_name, amount, detail: kindsOf(bill) }] }
  },

  createPay: (call) => pay(call, toArray(call.data.ids)),

  serviceBillSubmitPay: (call) => pay(call, [call.id]),
}
