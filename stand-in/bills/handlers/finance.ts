import { ownRecords } from '../../access'
import { matches, pageOf, type Call, type Handlers } from '../../call'
import { isInRange } from '../../dates'
import { contractRoomName } from '../../leases/contracts'
import { money, sum } from '../../money'
import { fullRoomName } from '../../places'
import { topUpsAndRefunds } from '../../prepaid/balance'

const types = {
  bill_pay: '线上支付',
  bill_confirm_receive: '线下收款',
  device_recharge: '设备费用充值',
  device_refund: '设备退费',
}

interface Transaction {
  property_id: number
  type: keyof typeof types
  room_name: string
  amount: number
  remark: string
  add_time: string
}

/** Payments for bills, and top-ups and refunds of prepaid meters. */
function transactions(call: Call): Transaction[] {
  const { world } = call
  const contracts = new Map(world.contracts.map((contract) => [contract.id, contract]))
  const paid = ownRecords(call, world.bills).flatMap((bill) => {
    const contract = contracts.get(bill.contract_id)
    const room_name = contract ? contractRoomName(world, contract) : ''
    return (bill.payments ?? []).map(({ amount, pay_type, time }) => ({
      property_id: bill.property_id,
      type: pay_type === '1' ? ('bill_pay' as const) : ('bill_confirm_receive' as const),
      room_name,
      amount,
      remark: `账单周期${bill.start_date}至${bill.end_date}`,
      add_time: time,
    }))
  })
  const meters = new Map(ownRecords(call, world.meters).map((meter) => [meter.id, meter]))
  const prepaid = topUpsAndRefunds(world).flatMap(({ meter_id, amount, note, add_time }) => {
    const meter = meters.get(meter_id)
    const room = world.rooms.find(({ id }) => id === meter?.room_id)
    return meter
      ? {
          property_id: meter.property_id,
          type: Number(amount) > 0 ? ('device_recharge' as const) : ('device_refund' as const),
          room_name: room ? fullRoomName(world, room) : '',
          amount: Math.abs(Number(amount)),
          remark: note,
          add_time,
        }
      : []
  })
  return [...paid, ...prepaid]
}

/** Returns a filter for a range of days or a month such as "2026-3". An empty `time` lets everything pass. */
function timeFilter(time: string) {
  const month = time.replace(/-(\d)$/, '-0$1')
  return (moment: string) => (time.includes(' - ') ? isInRange(time, moment) : moment.startsWith(month))
}

/** The latest first. */
function requestedTransactions(call: Call) {
  const { property_id, financial_type, time } = call.data
  const inTime = timeFilter(time ?? '')
  return transactions(call)
    .filter(
      (transaction) =>
        matches(property_id, transaction.property_id) &&
        (!financial_type || financial_type.split(',').includes(transaction.type)) &&
        inTime(transaction.add_time),
    )
    .sort((one, other) => other.add_time.localeCompare(one.add_time))
}

function report(call: Call, period: 'day' | 'month') {
  const groups = new Map<string, Transaction[]>()
  for (const transaction of requestedTransactions(call)) {
    const name = transaction.add_time.slice(0, period === 'day' ? 10 : 7)
    groups.set(name, [...(groups.get(name) ?? []), transaction])
  }
  const { count, list } = pageOf([...groups], call.data)
  const rows = list.map(([name, group]) => {
    const total = (type: Transaction['type']) =>
      sum(group.filter((transaction) => transaction.type === type).map((transaction) => transaction.amount))
    const [pay, receive, recharge, refund] = [
      total('bill_pay'),
      total('bill_confirm_receive'),
      total('device_recharge'),
      total('device_refund'),
    ]
    return {
      [period]: name,
      total_amount: money(pay + receive + recharge - refund),
      bill_pay_amount: money(pay),
      bill_confirm_receive_amount: money(receive),
      device_recharge_amount: money(recharge),
      device_refund_amount: money(refund),
    }
  })
  return { count, list: rows }
}

export const finance: Handlers<'bill'> = {
  financialList(call) {
    return pageOf(
      requestedTransactions(call),
      call.data,
      ({ type, amount, room_name, remark, add_time }) => ({
        room_name,
        remark,
        add_time,
        financial_type_text: types[type],
        amount: money(amount),
      }),
    )
  },
  dayReport: (call) => report(call, 'day'),
  monthReport: (call) => report(call, 'month'),
}
