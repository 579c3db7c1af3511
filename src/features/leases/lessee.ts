import type { Id } from '@/values/id'
import type { Option } from '@/values/option'

/** Somebody who lives in a room under its contract. */
export interface LesseeRecord {
  id: number
  /** "1": the main tenant; "2": lives there too. */
  is_owner: Id
  username: string
  mobile: string
  certificate_type: Id
  certificate_number: string
  /** Front and back. */
  certificate_picture?: string[]
}

export const certificateTypes: Option[] = [
  { value: 1, label: '身份证' },
  { value: 2, label: '护照' },
  { value: 3, label: '港澳通行证' },
  { value: 4, label: '回乡证' },
]
