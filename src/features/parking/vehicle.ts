import type { Code, Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** A block of spaces, to which monthly cars are assigned. */
export interface SpaceGroupRecord {
  id: Id
  group_name?: Maybe<string>
  group_num?: Figure
  left_num?: Figure
  unit_fee?: Figure
  group_tel?: Maybe<Code>
  is_free?: Maybe<Code>
  begin_time?: Maybe<string>
  end_time?: Maybe<string>
  remark?: Maybe<string>
  parking_name?: Maybe<string>
  add_time?: Maybe<string>
}

/** A vehicle that is registered with a lot, such as a monthly car. */
export interface FixedVehicleRecord {
  id: Id
  plate_number?: Maybe<string>
  car_type?: Maybe<Code>
  carGroupInfo?: Maybe<{ id?: Maybe<Id>; group_name?: Maybe<string> }>
  username?: Maybe<string>
  mobile?: Maybe<Code>
  car_space_num?: Maybe<Code>
  car_m_money?: Figure
  start_time?: Maybe<string>
  end_time?: Maybe<string>
  /** Only in a list. */
  parking_name?: Maybe<string>
  /** Only in the detail, like all fields below. */
  parking?: Maybe<{ name?: Maybe<string> }>
  is_show?: Maybe<Code>
  days?: Maybe<{ day?: Maybe<Code> }>
  add_time?: Maybe<string>
  remark?: Maybe<string>
}

export const carTypes = [
  { value: '81', label: '月租车' },
  { value: '11', label: '免费车' },
  { value: '16', label: '军警车' },
  { value: '17', label: '贵宾车' },
]

/** Only a monthly car has a space group. */
export const isMonthly = ({ car_type }: Pick<FixedVehicleRecord, 'car_type'>) => isSame(car_type, 81)
