/** How a landlord charges electricity ("1") or water ("2"). */
export interface ChargeScheme {
  id: number
  owner_id: number
  /** Empty: not made for one property. */
  property_id: number | ''
  scheme_name: string
  device_type: string
  charge_method: string
  charge_config: Record<string, string>
  remark: string
}

declare module '../world' {
  interface World {
    chargeSchemes: ChargeScheme[]
  }
}

export const records = () => ({
  chargeSchemes: [],
})
