import { done, pageOf, refuse, without, type Call } from '../call'
import { now } from '../dates'
import { isNumber } from '../meters/meters'
import type { Meter } from '../meters/records'
import { money, round } from '../money'
import { add, type World } from '../world'

/** Adds an amount, which may be negative, to a meter's balance, and logs the change. */
export function changeBalance(world: World, meter: Meter, amount: number, note: string, add_time = now()) {
  meter.balance = money(Number(meter.balance) + round(amount))
  const change = { meter_id: meter.id, add_time, note, amount: money(amount), after_change: meter.balance }
  return add(world, world.balanceChanges, change)
}

/** What was topped up and, as negative amounts, refunded. What the meters have used up isn't among it. */
export const topUpsAndRefunds = ({ balanceChanges }: World) =>
  balanceChanges.filter(({ note }) => note !== '每日用量扣费')

/** A landlord's top-up (预存) or refund (退费). A postpaid meter allows both only while its balance isn't 0. */
export function moveMoney({ world, data }: Call, meter: Meter, action: '预存' | '退费') {
  const amount = Number(data.amount)
  if (meter.charge_type !== 2 && !Number(meter.balance)) refuse('该设备不是预付费设备')
  if (!isNumber(data.amount) || amount < 0.01) refuse(`请输入正确的${action}金额`)
  if (action === '退费' && amount > Number(meter.balance)) refuse('退费金额不能大于剩余金额')
  changeBalance(world, meter, action === '退费' ? -amount : amount, String(data.remark || `房东${action}`))
  return done(`${action}成功`)
}

/** The requested page of balance changes, the latest first. `time` may limit them to a month. */
export function balanceLog({ world, data }: Call, meter: Meter) {
  const changes = world.balanceChanges.filter(
    ({ meter_id, add_time }) => meter_id === meter.id && add_time.startsWith(data.time || ''),
  )
  return pageOf(
    changes.reverse().map((change) => without(change, 'id', 'meter_id')),
    data,
  )
}
