import type { Code, Maybe } from '@/values/answer'
import { formatDate, onServiceClock } from '@/values/date'
import type { Id } from '@/values/id'
import type { Option } from '@/values/option'
import type { StateTable } from '@/ui/tone'

/** A resident's request for a repair. */
export interface RepairRecord {
  id: Id
  /** 1 to 4, see `repairStates`. */
  status?: Maybe<Code>
  room_name?: Maybe<string>
  title?: Maybe<string>
  content?: Maybe<string>
  hope_repair_time?: Maybe<string>
  add_time?: Maybe<string>
  picture?: Maybe<string[]>
  contact_name?: Maybe<string>
  contact_number?: Maybe<string>
}

/** One step of a request's progress. */
export interface RepairLogEntry {
  add_time?: Maybe<string>
  handler?: Maybe<string>
  remark?: Maybe<string>
  log_type?: Maybe<Code>
}

/** The states of a request, with the landlord's labels. */
export const repairStates: Option[] = [
  { value: 1, label: '待处理' },
  { value: 2, label: '处理中' },
  { value: 3, label: '已处理' },
  { value: 4, label: '已取消' },
]

export const repairSteps: StateTable = {
  1: { text: '提交报修', tone: 'warning' },
  2: { text: '处理中', tone: 'brand' },
  3: { text: '已处理', tone: 'success' },
  4: { text: '取消报修', tone: 'default' },
}

/** Today and the next two days, with their dates in the format of the service. */
export const repairDays = (now = onServiceClock()): Option[] =>
  ['今天', '明天', '后天'].map((label, days) => {
    const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + days)
    return { label, value: formatDate('yyyy/MM/dd', day) }
  })

export const repairTimeSlots: Option[] = [
  '08:00-10:00',
  '10:00-12:00',
  '12:00-14:00',
  '14:00-16:00',
  '16:00-18:00',
].map((slot) => ({ label: slot, value: slot }))
