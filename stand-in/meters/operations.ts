import { refuse, type Call } from '../call'
import { startCommand } from '../commands'
import { now } from '../dates'
import type { Meter, MeterOperation } from './records'

const switching = { electric: { on: '通电', off: '断电' }, water: { on: '开阀', off: '关阀' } }

export function logOperation(
  { world, user }: Call,
  meter: Meter,
  operate_type: MeterOperation['operate_type'],
  label: string,
) {
  const note = `${user.username}发起${label}`
  const entry = { meter_id: meter.id, operate_type, status: '0', note, add_time: now(), fail_desc: '' }
  world.meterOperations.unshift(entry)
  return entry
}

/** Starts a command to a meter and logs it. The command fails if the meter is offline. */
export function operate(
  call: Call,
  meter: Meter,
  operate_type: MeterOperation['operate_type'],
  label: string,
  onSuccess: () => unknown,
) {
  if (meter.is_smart_meter !== '1') refuse('普通表不支持远程操作')
  const entry = logOperation(call, meter, operate_type, label)
  return startCommand(call, {
    device_no: meter.device_no,
    failure: meter.status !== 1 && '设备离线',
    msg: `${label}成功`,
    onSuccess,
    onSettled: (failure) => Object.assign(entry, { status: failure ? '2' : '1', fail_desc: failure ?? '' }),
  })
}

export const switchMeter = (call: Call, meter: Meter, state: 'on' | 'off') =>
  operate(call, meter, state, switching[meter.kind][state], () => {
    meter.device_status = state === 'on' ? 1 : 2
  })
