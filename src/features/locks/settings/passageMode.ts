import { countOf, rowsOf, type Code, type Maybe } from '@/values/answer'
import { isSame } from '@/values/option'
import { BY_GATEWAY } from '../lock'
import { OFF, ON } from './settings'

/** When a lock stays open once it has been opened. */
export interface PassageModeConfig {
  passageMode?: Maybe<Code>
  /** Minutes after midnight. */
  startDate?: Maybe<Code>
  endDate?: Maybe<Code>
  isAllDay?: Maybe<Code>
  /** 1 Monday to 7 Sunday. */
  weekDays?: Maybe<Code[]>
}

export const weekdays = [...'日一二三四五六'].map((label, index) => ({ label, value: index || 7 }))

/** Days and times are ignored if the mode is off. */
export function passageForm(stored: PassageModeConfig = {}) {
  const isOn = isSame(stored.passageMode, ON)
  const { startDate, endDate, isAllDay, weekDays }: PassageModeConfig = isOn ? stored : {}
  return {
    passageMode: isOn ? ON : OFF,
    startDate: countOf(startDate) || ('0' as Code),
    endDate: countOf(endDate) || ('0' as Code),
    isAllDay: countOf(isAllDay) || ON,
    weekDays: rowsOf(weekDays).map(Number),
  }
}

export const passageRequest = (form: ReturnType<typeof passageForm>) => ({
  ...form,
  ...(form.isAllDay === ON && { startDate: 0, endDate: 0 }),
  autoUnlock: OFF,
  type: BY_GATEWAY,
})

/** The days with this one added or taken out, in the order in which they are shown. */
export const toggledDays = (days: number[], day: number) =>
  weekdays.map(({ value }) => value).filter((value) => days.includes(value) !== (value === day))

export function clockText(time: Code) {
  const minutes = Math.max(0, countOf(time))
  return [minutes / 60, minutes % 60].map((part) => String(Math.floor(part)).padStart(2, '0')).join(':')
}

export function minutesOf(clock: string) {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number)
  return hours * 60 + minutes
}
