import type { Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** A room that the resident rents, with what is due there. */
export interface RentedRoom {
  id: Id
  full_room_name: string
  contract_info?: Maybe<{ remaining_days?: Figure; room_rent?: Figure }>
  /** Overdue bills. */
  urge_bill_num?: Figure
  /** kWh of this month. */
  month_electric_meter_use_num?: Figure
}
