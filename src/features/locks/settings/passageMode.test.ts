import { expect, it } from 'vitest'
import { clockText, passageForm, passageRequest, toggledDays } from './passageMode'

const stored = { startDate: '510', endDate: 1320, isAllDay: '2', weekDays: ['3', 1] }

it('the form takes over days and times only if the mode is on', () => {
  const form = passageForm({ ...stored, passageMode: '1' })
  expect(form).toEqual({ passageMode: 1, startDate: 510, endDate: 1320, isAllDay: 2, weekDays: [3, 1] })
  expect(clockText(form.startDate)).toBe('08:30')
  expect(passageRequest(passageForm({ ...stored, passageMode: 2 }))).toEqual({
    passageMode: 2,
    startDate: 0,
    endDate: 0,
    isAllDay: 1,
    weekDays: [],
    autoUnlock: 2,
    type: 2,
  })
})

it('times are sent as 0 for the whole day, but stay in the form', () => {
  const form = passageForm({ ...stored, passageMode: 1, isAllDay: 1 })
  expect(passageRequest(form)).toMatchObject({ startDate: 0, endDate: 0 })
  expect(passageRequest({ ...form, isAllDay: 2 })).toMatchObject({ startDate: 510, endDate: 1320 })
})

it('toggling a day sorts the days, starting with Sunday', () => {
  expect(toggledDays([3, 1], 7)).toEqual([7, 1, 3])
  expect(toggledDays([3, 1], 3)).toEqual([1])
})
