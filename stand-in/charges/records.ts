/** How a landlord charges for electricity (`device_type` "1") or water ("2"). */
export interface ChargeScheme {
  id: number
  owner_id: number
  /** Empty if the scheme is for all properties. */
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
