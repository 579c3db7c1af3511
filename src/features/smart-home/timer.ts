import { countOf, isNothing, joined, recordOf, textOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'
import { deviceName, kindOf, stateOf, stateText, type SmartDevice, type SmartSwitchState } from './device'
import type { SceneRecord } from './scene'

/** "1" for each day on which a timer runs, from "0" for Sunday. */
export type Week = Record<string, Maybe<Code>>

export interface TimerRecord {
  id: Id
  gateway_id?: Maybe<Id>
  timer_name?: Maybe<string>
  /** "0" sets a device, "1" runs a scene. */
  type?: Maybe<Code>
  obj_id?: Maybe<Id>
  obj_info?: Maybe<SmartSwitchState>
  timer_hour?: Maybe<Code>
  timer_minutes?: Maybe<Code>
  timer_seconds?: Maybe<Code>
  week_repeat_info?: Maybe<Week>
  remark?: Maybe<string>
  /** The target itself, unless it was deleted. */
  ass_info?: Maybe<TimerTarget>
}

export type TimerTarget = SmartDevice | SceneRecord

/** A device for a timer, and the state to which it is switched. */
export interface PickedDevice {
  deviceData: SmartDevice
  device_id: Id
  dev_status: SmartSwitchState
}

export const isDeviceTimer = ({ type }: Pick<TimerRecord, 'type'>) => isSame(type, 0)

export const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

export const daysOf = (week: Maybe<Week>) => [...weekdays.keys()].filter((day) => isSame(week?.[day], 1))

export const weekOf = (days: number[]): Week =>
  Object.fromEntries(weekdays.map((_, day) => [day, days.includes(day) ? '1' : '0']))

export const weekText = (week: Maybe<Week>) => joined(' ', ...daysOf(week).map((day) => weekdays[day]))

/** Such as "09:05:00"; empty until a time is set. */
export function timeText({ timer_hour, timer_minutes, timer_seconds }: Omit<TimerRecord, 'id'>) {
  if (isNothing(timer_hour)) return ''
  return [timer_hour, timer_minutes, timer_seconds]
    .map((part) => String(countOf(part)).padStart(2, '0'))
    .join(':')
}

/** The form data of a timer, which is sent as it is. */
export const timerForm = (timer: Partial<TimerRecord>) => ({
  gateway_id: timer.gateway_id ?? '',
  timer_name: textOf(timer.timer_name),
  type: timer.type ?? '',
  obj_id: timer.obj_id ?? '',
  obj_info: recordOf(timer.obj_info) ?? null,
  timer_hour: timer.timer_hour ?? '',
  timer_minutes: timer.timer_minutes ?? '',
  timer_seconds: timer.timer_seconds ?? '0',
  repeate_times: '0',
  repeate_type: '0',
  week_repeat_info: weekOf(daysOf(timer.week_repeat_info)),
  remark: textOf(timer.remark),
})

export function taskText(timer: Pick<TimerRecord, 'type' | 'obj_info'>, target: TimerTarget | undefined) {
  if (!isDeviceTimer(timer))
    return `场景控制：${target ? textOf((target as SceneRecord).scene_name) : '场景已删除'}`
  if (!target) return '设备控制：设备已删除'
  const kind = kindOf(target as SmartDevice)
  return joined(' ', `设备控制：${deviceName(target)}`, stateText(kind, stateOf(kind, timer.obj_info, '0')))
}
