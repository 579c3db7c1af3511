import { addDays, today } from '../../dates'
import { add, type World } from '../../world'
import type { FeeRule, Station } from '../records'
import { addOrders } from './orders'

const daysAgo = (days: number) => `${addDays(today(), -days)} 09:30:00`

/** The first landlord's stations and a fee rule of each type. */
export function addStations(world: World) {
  const [landlord, , resident] = world.users
  if (!landlord || !resident) return
  const user_id = landlord.id

  const addRule = (name: string, charge_type: string, terms: Partial<FeeRule>) =>
    add(world, world.chargingRules, {
      ...{ customize: [], electric: {}, view: [], power: [], minimum_money: '', remark: '' },
      ...terms,
      user_id,
      name,
      charge_type,
      add_time: daysAgo(430),
    })
  const view = ['1', '2', '3', '5'].map((param) => ({ param }))
  addRule('按功率计费', '2', { view, power: [{ max: '300', price: '0.50' }], minimum_money: '1.00' })
  const byEnergy = addRule('按电量计费', '3', {
    view,
    electric: { price: '0.58', service_fee: '0.40', service_fee_max: '3.00' },
  })
  const byTime = addRule('按时间计费', '1', {
    customize: [1, 2, 3].map((price) => ({ price: String(price), time: String(price * 2) })),
    remark: '提前拔出按实际时长退款',
  })

  const addStation = (name: string, sim_key: string, port_num: number, rest: Partial<Station>) =>
    add(world, world.stations, {
      ...{ device_type: 1, electric_type: 1, power_rate: '750.00', is_online: 1, charge_price_id: byTime.id },
      ...{ address: '', longitude: '', latitude: '', huifu_id: '' },
      ...rest,
      user_id,
      name,
      sim_key,
      port_num,
    })
  addStation('备用充电桩', '86000003', 8, { is_online: 0, charge_price_id: byEnergy.id })
  const full = addStation('青年公寓东门车棚', '86000002', 4, {
    address: '杭州市拱墅区柳岸路86号东门',
    longitude: '120.139900',
    latitude: '30.319000',
  })
  const main = addStation('澄湖1号车棚', '86000001', 10, {
    address: '杭州市滨江区澄湖大道268号地面车棚',
    longitude: '120.209900',
    latitude: '30.187300',
    huifu_id: world.payees[0]?.huifu_id,
  })
  addOrders(world, full, 4)
  addOrders(world, main, 3)

  for (const port_no of [1, 2, 3, 4])
    add(world, world.portCodes, {
      piles_id: main.id,
      port_no,
      code_no: `CH0100${port_no}`,
      add_time: daysAgo(425),
    })

  const faults = [
    [2, '扫码后页面打不开', 40, '2', '现场测试正常'],
    [5, '插座松动，充电中途断电', 12, '1', '已更换插座'],
    [7, '付款后插座没有电', 1, '0', ''],
  ] as const
  for (const [port_num, fault_msg, days, status, handle_remark] of faults)
    add(world, world.stationFaults, {
      piles_id: main.id,
      port_num,
      fault_msg,
      username: resident.username,
      mobile: resident.mobile,
      status,
      add_time: daysAgo(days),
      handle_remark,
      handle_time: handle_remark && daysAgo(days - 1),
    })
}
