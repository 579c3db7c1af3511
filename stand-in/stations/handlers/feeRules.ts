import {
  done,
  findOrRefuse,
  matches,
  pageOf,
  refuse,
  toArray,
  without,
  type Call,
  type Fields,
  type Handlers,
} from '../../call'
import { trimmed } from '../../checks'
import { now } from '../../dates'
import { add, remove } from '../../world'
import { ownRules, ownStations } from '../stations'

const ownRule = (call: Call) => findOrRefuse(ownRules(call), call.id, '收费规则')

function readForm({ data }: Call) {
  const rule = {
    name: trimmed(data.name),
    charge_type: String(data.charge_type),
    customize: toArray<Fields>(data.customize),
    electric: data.electric ?? {},
    view: toArray<Fields>(data.view),
    power: toArray<Fields>(data.power),
    minimum_money: String(data.minimum_money ?? ''),
    remark: String(data.remark ?? ''),
  }
  if (!rule.name) refuse('请输入收费规则名称')
  const hasPrices = {
    1: rule.customize.length && rule.customize.every(({ price, time }) => price >= 0 && time > 0),
    2: rule.power.length,
    3: rule.electric.price > 0,
  }[rule.charge_type]
  if (!hasPrices) refuse('请完善收费标准')
  return rule
}

export const feeRules: Handlers<'charstat'> = {
  priceStandardList(call) {
    const rows = ownRules(call)
      .filter(({ charge_type }) => matches(call.data.charge_type, charge_type))
      .map(({ id, name, charge_type, remark, add_time }) => ({ id, name, charge_type, remark, add_time }))
    return pageOf(rows.reverse(), call.data)
  },

  priceStandardDetail: (call) => without(ownRule(call), 'user_id'),

  priceStandardCreate(call) {
    add(call.world, call.world.chargingRules, { ...readForm(call), user_id: call.user.id, add_time: now() })
    return done('添加成功')
  },

  priceStandardUpdate(call) {
    Object.assign(ownRule(call), readForm(call))
    return done('编辑成功')
  },

  priceStandardDelete(call) {
    const rule = ownRule(call)
    const station = ownStations(call).find(({ charge_price_id }) => charge_price_id === rule.id)
    if (station) refuse(`“${station.name}”正在使用该规则，不能删除`)
    remove(call.world.chargingRules, (one) => one === rule)
    return done('删除成功')
  },
}
