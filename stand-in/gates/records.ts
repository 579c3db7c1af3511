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

/** A QR code with which a visitor opens a gate. */
export interface VisitorCode {
  id: number
  gate_id: number
  /** The user who issued the code. */
  user_id: number
  name: string
  /** 1 for one visit, 2 for many. */
  qrcode_type: number
  start_time: string
  end_time: string
  use_num: number
  use_time: string
  /** The reason why the code was made void. Empty if it wasn't. */
  invalid_msg: string
}

export interface GatePerson {
  id: number
  gate_id: number
  person_id: string
  person_name: string
  person_type: number
  sex: number
  ic_card: string
  id_card: string
  birthday: string
  through_date_from: string
  through_date_to: string
  through_moment_from: string
  through_moment_to: string
  template_img_url: string[]
  /** "0" in review, "1" to be sent to the terminal, "2" on the terminal, "3" rejected by the terminal. */
  status: string
  fail_msg: string
}

/** A person recognised by a terminal. */
export interface Passage {
  id: number
  gate_id: number
  person_name: string
  person_type: string
  capture_status: string
  cmp_type: string
  ic_card: string
  capture_time: string
}

export interface GateOperation {
  id: number
  gate_id: number
  method: string
  /** 0 running, 1 done, 2 failed. */
  status: number
  remark: string
  day: string
  result_time: number
}

declare module '../world' {
  interface World {
    gates: Gate[]
    visitorCodes: VisitorCode[]
    gatePersons: GatePerson[]
    passages: Passage[]
    gateOperations: GateOperation[]
    /** The changed settings of each gate's terminal, by gate id. */
    gateSettings: Record<number, object>
  }
}

export const records = () => ({
  gates: [],
  visitorCodes: [],
  gatePersons: [],
  passages: [],
  gateOperations: [],
  gateSettings: {},
})
