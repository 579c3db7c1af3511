import { describe, expect, it } from 'vitest'
import { timestampOf, onServiceClock } from '@/values/date'
import { HOUR, momentText } from '../moment'
import { firstPeriod } from './cycle'
import {
  describeKind,
  kindLabel,
  passcodeStates,
  shownPasscode,
  timesOf,
  type PasscodeRecord,
} from './passcode'

const now = timestampOf('2024-03-05 08:00')
const shown = (fields: Partial<PasscodeRecord>) => shownPasscode({ keyboardPwdId: 1, ...fields }, now)
const texts = (states: { text: string }[]) => states.map(({ text }) => text).join()

describe('a passcode in the list', () => {
  it.each([
    [1, now - 6 * HOUR, 0, ''],
    ['1', String(now - 6 * HOUR - 1), 0, '已失效'],
    [1, now + HOUR, 0, ''],
    [1, 0, 0, ''],
    [2, now + HOUR, 1, ''],
    [3, now, now, ''],
    [3, now + 1, now - 1, '未生效,已失效'],
    [3, now - 1, null, ''],
    [3, now - 1, '0', ''],
    [4, now - 24 * HOUR, 0, ''],
    [4, now - 24 * HOUR - 1, 0, '已失效'],
    [6, now - 9 * HOUR, now - 8 * HOUR, ''],
    [15, now + 1, 0, '未生效'],
    [0, now + 1, 1, ''],
  ])('of kind %j from %j to %j is "%s"', (keyboardPwdType, startDate, endDate, states) => {
    expect(texts(passcodeStates(shown({ keyboardPwdType, startDate, endDate })))).toBe(states)
  })

  it.each([
    [2, '永久', '2024-03-05 07:00'],
    [3, '限期', '2024-03-05 08:00/2024-03-05 18:00'],
    [4, '清空码', '2024-03-05 08:00'],
    ['10', '周三08:00-18:00循环', '2024-03-05 08:00'],
    [15, '', '2024-03-05 08:00'],
  ])('of kind %j reads "%s"', (keyboardPwdType, label, times) => {
    const passcode = shown({
      keyboardPwdType,
      startDate: now,
      endDate: now + 10 * HOUR,
      sendDate: now - HOUR,
    })
    expect([kindLabel(passcode), timesOf(passcode).join('/')]).toEqual([label, times])
  })

  it('shows zeros if it has no times', () => {
    const passcode = shown({ keyboardPwdType: 5, startDate: 0 })
    expect([kindLabel(passcode), ...timesOf(passcode)]).toEqual(['周末00:00:00-00:00:00循环', '00:00:00'])
  })
})

it.each([
  [-2, '自定义密码', /^在开始和结束/],
  [-1, '单次密码', /不做记录储存/],
  ['2', '永久密码', /永久有效/],
  ['10', '周三循环', /^密码在生效后/],
  [15, '', /^密码在生效后/],
  [0, '', /^$/],
])('label and rule on the share card for kind %j', (kind, label, rule) => {
  expect(describeKind(kind)).toEqual({ label, rule: expect.stringMatching(rule) })
})

// 1 March 2024 is a Friday.
it.each([
  [5, '03-01 09', '03-02'],
  [5, '03-02 09', '03-02'],
  ['5', '03-03 09', '03-03'],
  ['5', '03-03 10', '03-09'],
  ['6', '03-03 09', '03-03'],
  ['6', '03-03 10', '03-04'],
  ['7', '03-01 09', '03-01'],
  ['7', '03-01 10', '03-04'],
  ['8', '02-28 09', '03-04'],
  ['14', '03-03 10', '03-10'],
])('a cycle of kind %j from 08:00 to 10:00, chosen on %s:00, begins on %s', (kind, now, first) => {
  const hours = { start: '08', end: '10' }
  const { start_date, end_date } = firstPeriod(kind, hours, onServiceClock(timestampOf(`2024-${now}`)))
  expect([momentText(start_date), momentText(end_date)]).toEqual([
    `2024-${first} 08:00`,
    `2024-${first} 10:00`,
  ])
})
