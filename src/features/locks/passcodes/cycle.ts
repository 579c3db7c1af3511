import type { Code } from '@/values/answer'
import { formatDate, timestampOf, onServiceClock } from '@/values/date'
import { PasscodeKind } from './passcode'

const { weekend, daily, workdays, monday } = PasscodeKind

export const cycleKinds = ['周末', '每日', '工作日', ...[...'一二三四五六日'].map((day) => `星期${day}`)].map(
  (label, index) => ({ label, value: String(weekend + index) }),
)

export const cycleHours = Array.from({ length: 24 }, (_, hour) => {
  const value = String(hour).padStart(2, '0')
  return { value, label: `${value}时` }
})

/** The first weekday of the cycle from the given one on, from 1 for Monday to 7 for Sunday. */
function firstWeekday(kind: number, today: number) {
  if (kind === weekend) return Math.max(today, 6)
  if (kind === daily) return today
  if (kind === workdays) return today > 5 ? 1 : today
  return kind - monday + 1
}

/**
 * Both hours on the first day of the cycle. That isn't today if they are over: a passcode expires if it isn't used within 24
 * hours of its start.
 */
export function firstPeriod(
  kind: Code,
  { start, end }: { start: string; end: string },
  now = onServiceClock(),
) {
  const isOver = start < end && now.getHours() >= Number(end)
  const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + Number(isOver))
  const weekday = day.getDay() || 7
  day.setDate(day.getDate() + ((firstWeekday(Number(kind), weekday) - weekday + 7) % 7))
  const momentAt = (hour: string) => hour && timestampOf(`${formatDate('yyyy-MM-dd', day)} ${hour}`)
  return { start_date: momentAt(start), end_date: momentAt(end) }
}
