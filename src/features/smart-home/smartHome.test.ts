import { expect, test } from 'vitest'
import { fromFound, kindOf, stateText } from './device'
import { isCarriedOut } from './result'
import { taskText, timerForm, timeText } from './timer'

const lights = { id: 1, device_name: '灯', factory_code: '21337', factory_type: '2', factory_sub_type: 10022 }

test('the kind of an added or found device depends on all three codes, as numbers or text', () => {
  const fields = (device: Parameters<typeof kindOf>[0]) => kindOf(device).switches.map(({ field }) => field)
  expect(fields(lights)).toEqual(['switch_1', 'switch_2'])
  expect(fields({ ...lights, factory_code: 1 })).toEqual([])
  expect(fields(null)).toEqual([])
  const box = { deviceId: 'A', factoryCode: 21337, factoryType: 3, factorySubtype: 0 }
  expect(fields(fromFound(box))).toEqual(['power_switch'])
})

test.each([
  [200, { status: 2 }, true],
  [200, { status: '2' }, true],
  [200, { status: 1 }, false],
  [200, null, false],
  [400, { status: 2 }, false],
])('code %s with %j is carried out: %s', (code, data, isDone) => {
  expect(isCarriedOut({ code, msg: '', data })).toBe(isDone)
})

test('a switch without a state is left out of a scene, and is off in a timer', () => {
  expect(stateText(kindOf(lights), { switch_1: 1 })).toBe('一开')
  expect(taskText({ type: 0, obj_info: { switch_1: 1 } }, lights)).toBe('设备控制：灯 一开 二关')
})

test('a timer at midnight keeps its zeros, and its weekdays may arrive as a list', () => {
  const form = timerForm({
    timer_hour: 0,
    timer_minutes: '5',
    timer_seconds: 0,
    type: 0,
    week_repeat_info: [1, '0', '1'] as never,
  })
  expect(timeText(form)).toBe('00:05:00')
  expect(form).toMatchObject({ timer_hour: 0, type: 0, obj_info: null })
  expect(Object.values(form.week_repeat_info).join('')).toBe('1010000')
  expect(timeText(timerForm({}))).toBe('')
})
