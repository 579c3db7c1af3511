/** The code on a sticker. It belongs to a meter or is still unused. */
export interface DeviceCode {
  code: string
  device_type: string
  isValid: boolean
  meter_id?: number
}

/** A prepaid meter that a resident has added by its code or number. */
export interface ResidentDevice {
  id: number
  user_id: number
  meter_id: number
}

/** A top-up, a refund or the daily cost of a prepaid meter. */
export interface BalanceChange {
  id: number
  meter_id: number
  add_time: string
  note: string
  amount: string
  after_change: string
}

declare module '../world' {
  interface World {
    deviceCodes: DeviceCode[]
    residentDevices: ResidentDevice[]
    balanceChanges: BalanceChange[]
  }
}

export const records = () => ({
  deviceCodes: [],
  residentDevices: [],
  balanceChanges: [],
})
