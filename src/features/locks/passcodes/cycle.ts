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

/** The weekday on which the cycle starts next, from 1 for Monday to 7 for Sunday. */
function firstWeekday(kind: number, today: number) {
  if (kind === weekend) return Math.max(today, 6)
  if (kind === daily) return today
  if (kind === workdays) return today > 5 ? 1 : today
  return kind - monday + 1
}

/** The given hour on the first day of the cycle. That may be today, even if the hour has passed. */
export function cycleMoment(kind: Code, hour: string, now = onServiceClock()) {
  if (!hour) return ''
  const today = now.getDay() || 7
  const ahead = (firstWeekday(Number(kind), today) - today + 7) % 7
  const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + ahead)
  return timestampOf(`${formatDate('yyyy-MM-dd', day)} ${hour}`)
}
