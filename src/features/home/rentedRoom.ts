import { textOf, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { Option } from '@/values/option'

/** A room that the resident rents. */
export interface RentedRoom {
  id: Id
  full_room_name: string
  contract_info?: Maybe<{ remaining_days?: Figure; room_rent?: Figure }>
  /** The number of overdue bills. */
  urge_bill_num?: Figure
  /** kWh of this month. */
  month_electric_meter_use_num?: Figure
}

export const roomOptions = (rooms: RentedRoom[]): Option[] =>
  rooms.map(({ id, full_room_name }) => ({ value: id, label: textOf(full_room_name) }))
