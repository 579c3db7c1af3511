import { own } from '../access'
import { done, find, matches, pageOf, type Call, type Handlers } from '../call'
import { gateRow, lockRow } from '../locks'
import { meterRow } from '../meters'
import type { Meter } from '../world'

/** 1 lists what is bound, 2 what is not. */
const bound = ({ data }: Call, place: number | null) => matches(data.bind_status, place === null ? 2 : 1)

const has = (text: string, words: unknown) => text.includes(String(words ?? '').trim())

function meters(kind: Meter['kind']) {
  const mine = (call: Call) => own(call, call.world.meters).filter((meter) => meter.kind === kind)
  return {
    list(call: Call) {
      const { data, world } = call
      const found = mine(call).filter(
        (meter) =>
          matches(data.property_id, meter.property_id) &&
          matches(data.room_id, meter.room_id) &&
          matches(data.charge_type, meter.charge_type) &&
          bound(call, meter.room_id) &&
          (has(meter.device_name, data.keywords) || has(meter.device_no, data.keywords)),
      )
      const { count, list } = pageOf(found, data)
      return { count, list: list.map((meter) => meterRow(world, meter)) }
    },
    detail: (call: Call) => meterRow(call.world, find(mine(call), call.id, '设备')),
  }
}

const electric = meters('electric')
const water = meters('water')

export const hardware: Handlers<'hardware'> = {
  getElectricMeterList: electric.list,
  dbElectricMeterDetail: electric.detail,
}

export const watermeterhe: Handlers<'watermeterhe'> = {
  getWaterMeterList: water.list,
  getWaterMeterDetail: water.detail,
}

const ownLock = (call: Call) => find(own(call, call.world.locks), call.id, '门锁')

export const doorLock: Handlers<'doorLock'> = {
  list(call) {
    const { data, world } = call
    const found = own(call, world.locks).filter(
      (lock) =>
        matches(data.property_id, lock.property_id) &&
        matches(data.room_id, lock.room_id) &&
        bound(call, lock.room_id) &&
        has(lock.lock_name, data.lock_name),
    )
    const { count, list } = pageOf(found, data)
    return { count, list: list.map((lock) => lockRow(world, lock)) }
  },

  doorLockDetail: (call) => lockRow(call.world, ownLock(call)),

  unBindRoom(call) {
    ownLock(call).room_id = null
    return done('解绑成功')
  },

  gatewayList(call) {
    const { data, world } = call
    const found = own(call, world.gateways).filter((gateway) =>
      matches(data.property_id, gateway.property_id),
    )
    const { count, list } = pageOf(found, data)
    const lockNum = (gateway: number) => world.locks.filter(({ gatewayId }) => gatewayId === gateway).length
    return {
      count,
      list: list.map(({ id, ...gateway }) => ({ ...gateway, gatewayId: id, lockNum: lockNum(id) })),
    }
  },
}

export const entrancemj: Handlers<'entrancemj'> = {
  guarDlist(call) {
    const { data, world } = call
    const found = own(call, world.gates).filter(
      (gate) =>
        matches(data.property_id, gate.property_id) &&
        bound(call, gate.region_id) &&
        has(gate.name, data.name),
    )
    const { count, list } = pageOf(found, data)
    return { count, list: list.map((gate) => gateRow(world, gate)) }
  },

  guarDetail: (call) => gateRow(call.world, find(own(call, call.world.gates), call.id, '门禁')),
}
