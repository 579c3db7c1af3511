import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { Option } from '@/values/option'

/** Somebody who lives in a room under its contract. */
export interface LesseeRecord {
  id: Id
  /** "1": the main tenant; "2": lives there too. */
  is_owner?: Maybe<Code>
  username?: Maybe<string>
  mobile?: Maybe<string>
  certificate_type?: Maybe<Code>
  certificate_number?: Maybe<string>
  /** Front and back. */
  certificate_picture?: Maybe<string[]>
}

export const certificateTypes: Option[] = [
  { value: 1, label: '身份证' },
  { value: 2, label: '护照' },
  { value: 3, label: '港澳通行证' },
  { value: 4, label: '回乡证' },
]
