import { done, findOrRefuse, refuse, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { add, remove, type World } from '../../world'
import { deviceRow, ofOwnGateways, ownDevice, ownGateway, ownScene, readState, searchOwn } from '../devices'
import type { Timer } from '../records'

const ownTimer = (call: Call) => findOrRefuse(ofOwnGateways(call, call.world.timers), call.id, '定时器')

function targetOf(world: World, { type, obj_id }: Timer) {
  if (type === '1') return world.scenes.find(({ id }) => id === obj_id) ?? null
  const device = world.smartDevices.find(({ id }) => id === obj_id)
  return device ? deviceRow(device) : null
}

function readForm(call: Call) {
  const { data } = call
  const gateway_id = ownGateway(call, data.gateway_id).id
  const timer_name = required(data.timer_name, '请输入定时器名称')
  const timer_hour = Number(required(data.timer_hour, '请选择生效时间'))
  if (!Object.values(data.week_repeat_info ?? {}).includes('1')) refuse('请选择执行周期')
  required(data.obj_id, '请选择执行任务')
  const device = String(data.type) === '0' ? ownDevice(call, data.obj_id) : undefined
  const target = device ?? ownScene(call, data.obj_id)
  if (target.gateway_id !== gateway_id) refuse('执行任务不属于该网关')
  return {
    gateway_id,
    timer_name,
    type: device ? '0' : '1',
    obj_id: target.id,
    obj_info: device ? readState(device, data.obj_info) : null,
    timer_hour,
    timer_minutes: Number(data.timer_minutes),
    timer_seconds: Number(data.timer_seconds),
    repeate_times: String(data.repeate_times),
    repeate_type: String(data.repeate_type),
    week_repeat_info: data.week_repeat_info,
    remark: String(data.remark ?? ''),
  }
}

/** Timers are stored, but never run. */
export const timers: Handlers<'znsmartHome'> = {
  timerList: (call) =>
    searchOwn(call, call.world.timers, 'timer_name', (timer) => ({
      ...timer,
      ass_info: targetOf(call.world, timer),
    })),

  timerCreate(call) {
    add(call.world, call.world.timers, readForm(call))
    return done('添加成功')
  },

  timerUpdate(call) {
    Object.assign(ownTimer(call), readForm(call))
    return done('编辑成功')
  },

  timerDelete(call) {
    const timer = ownTimer(call)
    remove(call.world.timers, (one) => one === timer)
    return done('删除成功')
  },
}
