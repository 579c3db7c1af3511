export interface Gate {
  id: number
  property_id: number
  /** The building whose residents may use the gate. */
  region_id: number | null
  name: string
  register_no: string
  online: string
  through_type: string
}

/** Opens a gate to a visitor. */
export interface VisitorCode {
  id: number
  gate_id: number
  /** Who issued it. */
  user_id: number
  name: string
  /** 1 for one visit, 2 for many. */
  qrcode_type: number
  start_time: string
  end_time: string
  use_num: number
  use_time: string
  /** Why it was made void; empty unless it was. */
  invalid_msg: string
}

declare module '../world' {
  interface World {
    gates: Gate[]
    visitorCodes: VisitorCode[]
  }
}

export const records = () => ({
  gates: [],
  visitorCodes: [],
})
