import { addDays, timeOn, today } from '../../dates'
import { round } from '../../money'
import { seededRandom } from '../../random'
import { add, type World } from '../../world'
import type { Station } from '../records'

const endings: Record<number, string> = { 3: '充满自停', 4: '插头被拔出', 5: '续费后并入新订单' }

/** One order a day for the last 30 days, and fewer in the year before. The first `busyPorts` ports are charging now. */
export function addOrders(world: World, station: Station, busyPorts: number) {
  const { between, pick } = seededRandom(station.port_num)

  function addOrder(daysAgo: number, status: number, port_no = between(1, station.port_num)) {
    const day = addDays(today(), -daysAgo)
    const startMinute = daysAgo ? between(6 * 60, 17 * 60) : 5 * status + port_no
    const price = between(1, 3)
    const hasEnded = status in endings
    const minutes = hasEnded ? (status === 4 ? between(20, 60) : price * 120) : 0
    const isPaid = status > 0
    const actual_amount = round(minutes / 120)
    add(world, world.chargingOrders, {
      piles_id: station.id,
      order_no: `CD${day.replaceAll('-', '')}${world.lastId}`,
      port_no,
      status,
      add_time: timeOn(day, startMinute),
      start_time: status > 1 ? timeOn(day, startMinute + 1) : '',
      end_time: hasEnded ? timeOn(day, startMinute + 1 + minutes) : '',
      actual_time: minutes * 60,
      actual_power: round(minutes * 0.004),
      end_remark: endings[status] ?? '',
      pay_type: isPaid ? pick(['wechat', 'wechat', 'balance']) : '',
      pay_price: isPaid ? price : 0,
      refund_price: hasEnded ? round(price - actual_amount) : 0,
      actual_amount,
    })
  }

  for (let daysAgo = 420; daysAgo > 0; daysAgo -= daysAgo > 30 ? 13 : 1)
    addOrder(daysAgo, pick([3, 3, 3, 3, 3, 3, 4, 5, -1]))
  for (const status of [0, 1]) addOrder(0, status, 1)
  for (let port = 1; port <= busyPorts; port++) addOrder(0, 2, port)
  addOrder(0, 3, station.port_num)
}
