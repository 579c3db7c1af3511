/** A room that the resident rents, with what is due there. */
export interface RentedRoom {
  id: number
  full_room_name: string
  contract_info?: { remaining_days: number; room_rent: string }
  /** Overdue bills. */
  urge_bill_num: number
  /** kWh of this month. */
  month_electric_meter_use_num: string
}
