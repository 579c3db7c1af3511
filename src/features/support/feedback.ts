import { stateIn, type StateTable } from '@/ui/tone'
import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

const states: StateTable = {
  1: { text: '待处理', tone: 'warning' },
  2: { text: '已处理', tone: 'success' },
}

export const feedbackState = ({ status }: FeedbackRecord) => stateIn(states, status)

/** A user's feedback, with the reply of the service. */
export interface FeedbackRecord {
  id: Id
  feedback_type_msg?: Maybe<string>
  /** "1" waiting, "2" handled. */
  status?: Maybe<Code>
  desc?: Maybe<string>
  picture?: Maybe<string[]>
  reply_content?: Maybe<string>
  handling_time?: Maybe<string>
}
