export interface Meter {
  id: number
  kind: 'electric' | 'water'
  property_id: number
  room_id: number | null
  device_name: string
  device_no: string
  /** 1 online, 0 not connected, 2 offline. */
  status: number
  /** 1 switched on, 2 switched off, 0 offline. */
  device_status: number
  is_smart_meter: string
  is_public: number
  charge_type: number
  beilv: string
  initial_number: string
  read_num: string
  read_time: string
  balance: string
  price: string
  /** The scheme that sets the price instead. */
  charge_scheme_id?: number | ''
}

declare module '../world' {
  interface World {
    meters: Meter[]
  }
}

export const records = () => ({
  meters: [],
})
