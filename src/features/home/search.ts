import type { BillRecord } from '@/features/bills/bill'
import type { PropertyRecord } from '@/features/properties/property'
import type { RoomRecord } from '@/features/properties/room'

export interface Hits<T> {
  list?: T[]
}
interface FoundMeter {
  id: number
  device_name: string
  device_no: string
}
interface FoundContract {
  id: number
  property_id: number
  full_room_name: string
  contract_number: string
}

/** What a search over everything has found; a group may be missing. */
export interface SearchResults {
  electricMeter?: Hits<FoundMeter>
  waterMeter?: Hits<FoundMeter>
  property?: Hits<PropertyRecord>
  room?: Hits<RoomRecord>
  contract?: Hits<FoundContract>
  bill?: Hits<BillRecord>
}
