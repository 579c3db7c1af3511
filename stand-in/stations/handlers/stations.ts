import {
  containsKeyword,
  done,
  findOrRefuse,
  pageOf,
  refuse,
  without,
  type Call,
  type Handlers,
} from '../../call'
import { trimmed } from '../../checks'
import { now } from '../../dates'
import { distance } from '../../distance'
import { money } from '../../money'
import { payeesOf } from '../../payees/payees'
import { add, remove, type World } from '../../world'
import type { Station } from '../records'
import { ownRules, ownStation, ownStations } from '../stations'

const stationRow = (station: Station) => without(station, 'user_id', 'charge_price_id', 'huifu_id')

/** A port's status is 1 while it is charging. */
function portsOf(world: World, { id, port_num }: Station) {
  const running = world.chargingOrders.filter(({ piles_id, status }) => piles_id === id && status === 2)
  return Array.from({ length: port_num }, (_, index) => ({
    port_no: index + 1,
    status: running.some(({ port_no }) => port_no === index + 1) ? 1 : 0,
  }))
}

function readForm(call: Call, current?: Station) {
  const { world, data } = call
  const [name, sim_key] = [trimmed(data.name), trimmed(data.sim_key)]
  if (!name || !sim_key) refuse('请填写设备号和名称')
  if (world.stations.some((one) => one !== current && one.sim_key === sim_key)) refuse('该设备号已存在')
  const port_num = Number(data.port_num ?? 0)
  if (!Number.isInteger(port_num) || port_num < 0 || port_num > 64) refuse('端口数量应在64个以内')
  const power = Number(data.power_rate ?? 0)
  if (!(power >= 0)) refuse('请输入正确的输出功率')
  const charge_price_id = Number(data.charge_price_id) || null
  if (charge_price_id && charge_price_id !== current?.charge_price_id)
    findOrRefuse(ownRules(call), charge_price_id, '收费规则')
  return {
    name,
    sim_key,
    port_num,
    charge_price_id,
    power_rate: money(power),
    device_type: Number(data.device_type),
    electric_type: Number(data.electric_type),
    address: String(data.address ?? ''),
    longitude: String(data.longitude ?? ''),
    latitude: String(data.latitude ?? ''),
  }
}

export const stations: Handlers<'charstat'> = {
  deviceList(call) {
    const { longitude, latitude, keyword } = call.data
    const rows = ownStations(call)
      .filter(({ name, address, sim_key }) => containsKeyword(`${name} ${address} ${sim_key}`, keyword))
      .reverse()
      .map((station) => ({
        ...stationRow(station),
        idle_port_num: portsOf(call.world, station).filter(({ status }) => !status).length,
        distance:
          longitude && latitude && station.longitude ? distance(station, { longitude, latitude }) : undefined,
      }))
    return pageOf(rows, call.data)
  },

  deviceDetail(call) {
    const station = ownStation(call)
    const rule = call.world.chargingRules.find(({ id }) => id === station.charge_price_id)
    return { ...stationRow(station), standard: rule ? { id: rule.id, name: rule.name } : null }
  },

  /** A station whose device number ends in F is offline and has a reported fault. */
  deviceCreate(call) {
    const { world, user } = call
    const form = readForm(call)
    const isFaulty = form.sim_key.endsWith('F')
    const station = add(world, world.stations, {
      ...form,
      user_id: user.id,
      is_online: isFaulty ? 0 : 1,
      huifu_id: '',
    })
    if (isFaulty)
      add(world, world.stationFaults, {
        piles_id: station.id,
        port_num: 1,
        fault_msg: '设备自检未通过',
        username: '',
        mobile: '',
        status: '0',
        add_time: now(),
        handle_remark: '',
        handle_time: '',
      })
    return done('添加成功')
  },

  deviceUpdate(call) {
    const station = ownStation(call)
    Object.assign(station, readForm(call, station))
    return done('编辑成功')
  },

  deviceDelete(call) {
    const { world } = call
    const station = ownStation(call)
    if (portsOf(world, station).some(({ status }) => status)) refuse('有端口正在充电，不能删除')
    remove(world.stations, (one) => one === station)
    for (const rows of [world.portCodes, world.chargingOrders, world.stationFaults])
      remove<{ piles_id: number }>(rows, ({ piles_id }) => piles_id === station.id)
    return done('删除成功')
  },

  devicePorts: (call) => portsOf(call.world, ownStation(call)),

  /** `name` is the new owner's name or mobile number. The station keeps its fee rule and payee account. */
  transfer(call) {
    const station = ownStation(call)
    const name = trimmed(call.data.name)
    const newOwner = call.world.users.find(({ username, mobile }) => [username, mobile].includes(name))
    if (!newOwner) refuse('未找到转入方，请核对名称')
    if (newOwner === call.user) refuse('不能转让给自己')
    station.user_id = newOwner.id
    return done('转让成功')
  },

  devicePayConfig: (call) => ({ huifu_id: ownStation(call).huifu_id }),

  setDevicePayConfig(call) {
    const station = ownStation(call)
    const payee = payeesOf(call.world, call.user.id).find(({ huifu_id }) => huifu_id === call.data.huifu_id)
    if (payee?.status !== '1') refuse('请选择审核通过的收款账户')
    station.huifu_id = payee.huifu_id
    return done('设置成功')
  },
}
