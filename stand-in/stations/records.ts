import type { Fields } from '../call'

export interface Station {
  id: number
  user_id: number
  name: string
  sim_key: string
  device_type: number
  electric_type: number
  port_num: number
  power_rate: string
  address: string
  longitude: string
  latitude: string
  is_online: number
  charge_price_id: number | null
  /** The payee account's id at the payment service. */
  huifu_id: string
}

export interface FeeRule {
  id: number
  user_id: number
  name: string
  charge_type: string
  customize: Fields[]
  electric: Fields
  view: Fields[]
  power: Fields[]
  minimum_money: string
  remark: string
  add_time: string
}

export interface PortCode {
  id: number
  piles_id: number
  port_no: number
  code_no: string
  add_time: string
}

export interface ChargingOrder {
  id: number
  piles_id: number
  order_no: string
  port_no: number
  /** 0 not paid, 1 paid, 2 charging, 3 ended, 4 interrupted, 5 continued by another order, -1 cancelled. */
  status: number
  add_time: string
  start_time: string
  end_time: string
  /** Seconds. */
  actual_time: number
  actual_power: number
  end_remark: string
  pay_type: string
  pay_price: number
  refund_price: number
  actual_amount: number
}

export interface StationFault {
  id: number
  piles_id: number
  port_num: number
  fault_msg: string
  username: string
  mobile: string
  /** 0 open, 1 handled, 2 ignored. */
  status: string
  add_time: string
  handle_remark: string
  handle_time: string
}

declare module '../world' {
  interface World {
    stations: Station[]
    chargingRules: FeeRule[]
    portCodes: PortCode[]
    chargingOrders: ChargingOrder[]
    stationFaults: StationFault[]
  }
}

export const records = () => ({
  stations: [],
  chargingRules: [],
  portCodes: [],
  chargingOrders: [],
  stationFaults: [],
})
