import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame, type Option } from '@/values/option'

/** A tenant under a contract. */
export interface LesseeRecord {
  id: Id
  /** "1": the main tenant; "2": a co-tenant. */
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

/** The data of a form for a tenant. */
export interface LesseeForm {
  id?: Id
  username: string
  mobile: string
  certificate_type: Code
  /** The index of `certificate_type` in the picker; sent only in a lease's `lessee_info`. */
  certificate_type_xb?: number
  certificate_number: string
  /** Front and back. An entry without a picture is missing, null or empty. */
  certificate_picture?: Maybe<Maybe<string>[]>
}

export const blankLessee = (): LesseeForm => ({
  username: '',
  mobile: '',
  certificate_type: 1,
  certificate_number: '',
})

/** A new row for a lease's `lessee_info`. */
export const blankLesseeRow = (): LesseeForm => ({
  ...blankLessee(),
  certificate_type_xb: 0,
  certificate_picture: [],
  id: '',
})

export const certificateTypeIndex = ({ certificate_type }: LesseeForm) =>
  Math.max(
    0,
    certificateTypes.findIndex(({ value }) => isSame(value, certificate_type)),
  )
