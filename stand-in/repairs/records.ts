/** A resident's request for a repair, with its steps, the newest first. */
export interface Repair {
  id: number
  /** Who filed it; 0 for residents without an account. */
  user_id: number
  property_id: number
  room_id: number
  contact_name: string
  contact_number: string
  repair_item: number
  hope_repair_time: string
  content: string
  picture: string[]
  /** 1 waiting, 2 in work, 3 done, 4 cancelled. */
  status: 1 | 2 | 3 | 4
  log: { add_time: string; handler: string; remark: string; log_type: string }[]
}

declare module '../world' {
  interface World {
    repairs: Repair[]
  }
}

export const records = () => ({
  repairs: [],
})
