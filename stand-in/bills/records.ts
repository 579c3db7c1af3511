import type { Fee } from '../leases/records'

export interface MeterCharge {
  id: number
  device_id: number
  start_date: string
  end_date: string
  start_num: number
  end_num: number
  use_num: number
  price: number
}

/** Amounts are numbers here; totals are worked out (bills.ts). */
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
  other_fee_info: Fee[]
  other_derate_info: Fee[]
  received_amount: number
  /** What has come in, part by part. Type 1 is online, 2 offline. */
  payments?: { amount: number; pay_type: string; time: string }[]
  pay_type: string
  pay_method: string
  handler: string
  handle_time: string
  is_urge: string
  receipt_status: string
  invoice_status: string
  invalid_remark: string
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
