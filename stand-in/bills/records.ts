import type { Fee } from '../leases/records'

/** Readings, usages and prices are stored as sent. Electricity may have them by time-of-use band, as in `price_j`. */
export interface MeterCharge {
  id: number
  /** Missing if the charge was entered by hand. */
  device_id?: number
  start_date: string
  end_date: string
  [figure: string]: string | number | undefined
}

/** Amounts are numbers. Totals are not stored, but computed in bills.ts. */
export interface Bill {
  id: number
  property_id: number
  contract_id: number
  bill_type: string
  /** 0 to be reviewed, 1 to be paid, 2 paid by the resident, 3 confirmed, 4 void. Overdue follows from the date. */
  status: '0' | '1' | '2' | '3' | '4'
  start_date: string
  end_date: string
  cutoff_date: string
  rent_fee: number
  deposit_fee: number
  electricity_fee_list: MeterCharge[]
  water_fee_list: MeterCharge[]
  hot_water_fee_info?: Record<string, string | number>
  electricity_shared_fee?: number
  water_shared_fee?: number
  /** Per cent of the total for each day that the bill is late. */
  overdue_fine?: number
  /** The late fee up to this day. Later days are added at the current rate. */
  storedLateFee?: { amount: number; day: string }
  other_fee_info: Fee[]
  other_derate_info: Fee[]
  received_amount: number
  /** What the resident has declared as paid, while the status is 2. If the bill is raised meanwhile, the rest stays due. */
  declared_amount?: number
  /** The payments so far. `pay_type` is 1 for online and 2 for offline. */
  payments?: { amount: number; pay_type: string; time: string }[]
  pay_type: string
  pay_method: string
  handler: string
  handle_time: string
  is_urge: string
  receipt_status: string
  invoice_status: string
  invalid_remark: string
  pay_return_remark?: string
  remark: string
}

declare module '../world' {
  interface World {
    bills: Bill[]
  }
}

export const records = () => ({
  bills: [],
})
