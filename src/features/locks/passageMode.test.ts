import { expect, it } from 'vitest'
import { clockText, passageForm, passageRequest, toggledDays } from './passageMode'

const stored = { startDate: '510', endDate: 1320, isAllDay: '2', weekDays: ['3', 1] }

it('takes over a mode that is on, and nothing of one that is off', () => {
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

it('sends zeros for the whole day, and keeps the times that were picked', () => {
  const form = passageForm({ ...stored, passageMode: 1, isAllDay: 1 })
  expect(passageRequest(form)).toMatchObject({ startDate: 0, endDate: 0 })
  expect(passageRequest({ ...form, isAllDay: 2 })).toMatchObject({ startDate: 510, endDate: 1320 })
})

it('puts Sunday first once a day is tapped', () => {
  expect(toggledDays([3, 1], 7)).toEqual([7, 1, 3])
  expect(toggledDays([3, 1], 3)).toEqual([1])
})
