export interface Lessee {
  id: number
  username: string
  mobile: string
  certificate_type: number
  certificate_number: string
  certificate_picture: string[]
  /** 1 for the main tenant, 2 for others. */
  is_owner: '1' | '2'
}

/** The terms of a lease, as its form sends them. */
export interface ContractTerms {
  /** 1 with a person, 2 with a company. */
  contract_type: number
  company_name: string
  company_phone: string
  company_idnumber: string
  company_idpicture: string
  start_date: string
  end_date: string
  bill_generate_day: number
  bill_payment_day: number
  pay_method_f: number | ''
  pay_method_y: number | ''
  room_rent: string
  rent_calc_type: string
  centiare_price: string
  centiare: string
  room_deposit: string
  electricity_charge_scheme_id: number | ''
  water_charge_scheme_id: number | ''
  hot_water_charge_scheme_id: number | ''
  rent_inc_method: string
  next_increase_date: string
  increase_year: string
  increase_rate: string
  overdue_fine: string
  ammeter_auto_cutoff: number
  lock_auto_cutoff: number
  out_fee_flag: number
  remark: string
  other_fee: Fee[]
  /** 1 signed electronically, 2 on paper. */
  sign_type: number
  picture: string[]
}

export interface Contract extends ContractTerms {
  id: number
  property_id: number
  room_id: number
  /** The room's name, kept when the room is deleted. */
  former_room?: string
  /** 1 awaiting review, 2 in force, 3 ended, 4 awaiting signature, 5 void. */
  status: '1' | '2' | '3' | '4' | '5'
  contract_number: string
  lessee_info: Lessee[]
  sign_time: string
  end_remark: string
  add_date: string
}

/** The terms that a bill template holds. */
export type TemplateTerms = Omit<
  ContractTerms,
  | 'contract_type'
  | `company_${string}`
  | 'start_date'
  | 'end_date'
  | 'rent_inc_method'
  | 'next_increase_date'
  | 'out_fee_flag'
  | 'sign_type'
  | 'picture'
>

export interface BillTemplate extends TemplateTerms {
  id: number
  property_id: number
  template_name: string
  add_time: string
}

export interface Fee {
  fee_name: string
  fee_amount: string
}

declare module '../world' {
  interface World {
    contracts: Contract[]
    billTemplates: BillTemplate[]
    /** The default settings for bills and energy, by property id. */
    billingDefaults: Map<number, object>
  }
}

export const records = () => ({
  contracts: [],
  billTemplates: [],
  billingDefaults: new Map<number, object>(),
})
