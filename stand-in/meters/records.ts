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
  /** The scheme that sets the price if `price` is empty. */
  charge_scheme_id?: number | ''
  collector_id?: number
  /** The room from which the meter was last unbound. */
  former_room_id?: number
  /** Whether the daily usage is calculated. Otherwise it follows from the manual readings. */
  hasCalculatedUsage?: boolean
  chargeTypeChangedOn?: string
  /** When a command last read the meter, in milliseconds. */
  commandReadAt?: number
}

export interface Collector {
  id: number
  kind: Meter['kind']
  property_id: number
  device_name: string
  device_no: string
  /** 1 online, 2 offline. */
  status: number
  add_time: string
}

/** A reading that was typed in: the total, and for electricity the four bands. */
export interface ManualReading {
  meter_id: number
  day: string
  readings: number[]
}

export interface MeterOperation {
  meter_id: number
  operate_type: 'on' | 'off' | 'call_status' | 'call_reading'
  /** 0 in progress, 1 succeeded, 2 failed. */
  status: string
  note: string
  add_time: string
  fail_desc: string
}

/** How the usage of a public meter is shared among rooms. */
export interface PublicScheme {
  id: number
  meter_id: number
  property_id: number
  scheme_name: string
  /** 1 by area, 2 by ratio. */
  scheme_type: string
  /** 1 equal shares, 2 a percentage for each room. */
  proportion_type: number
  price: string
  charging_room: { room_id: number; calc_proportion: string }[]
}

declare module '../world' {
  interface World {
    meters: Meter[]
    collectors: Collector[]
    manualReadings: ManualReading[]
    meterOperations: MeterOperation[]
    publicSchemes: PublicScheme[]
  }
}

export const records = () => ({
  meters: [],
  collectors: [],
  manualReadings: [],
  meterOperations: [],
  publicSchemes: [],
})
