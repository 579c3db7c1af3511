import { pageOf, without, type Call, type Handlers } from '../../call'
import { money, sum } from '../../money'
import { byPeriod, incomeFigures, type Period } from '../../sites/income'
import { ownRecord, recordsOfStation } from '../stations'

const endedOrders = (call: Call) =>
  recordsOfStation(call, call.world.chargingOrders).rows.filter(({ end_time }) => end_time)

const incomeBy = (period: Period) => (call: Call) =>
  pageOf(
    byPeriod(endedOrders(call), period, ({ add_time }) => add_time).map(([name, rows]) => ({
      [period]: name,
      income: money(sum(rows.map(({ actual_amount }) => actual_amount))),
      power_num: money(sum(rows.map(({ actual_power }) => actual_power))),
      actual_num: Math.round(sum(rows.map(({ actual_time }) => actual_time)) / 60),
    })),
    call.data,
  )

export const orders: Handlers<'charstat'> = {
  orderList(call) {
    const { station, rows } = recordsOfStation(call, call.world.chargingOrders)
    const answers = rows.map(({ id, order_no, add_time, status, end_remark, actual_amount }) => ({
      id,
      order_no,
      add_time,
      status,
      end_remark,
      actual_amount: money(actual_amount),
      pilesInfo: { name: station.name },
    }))
    return pageOf(answers, call.data)
  },

  orderDetail(call) {
    const { record, station } = ownRecord(call, call.world.chargingOrders, '订单')
    return {
      ...without(record, 'piles_id'),
      actual_power: money(record.actual_power),
      pay_price: money(record.pay_price),
      refund_price: money(record.refund_price),
      actual_amount: money(record.actual_amount),
      pilesInfo: { name: station.name, address: station.address },
    }
  },

  cdzdataStatistics: (call) =>
    incomeFigures(
      endedOrders(call).map(({ add_time, actual_amount }) => ({ time: add_time, amount: actual_amount })),
    ),

  dayList: incomeBy('day'),
  monthList: incomeBy('month'),
  yearList: incomeBy('year'),
}
