import type { BillRecord } from '@/features/bills/bill'
import type { PropertyRecord } from '@/features/properties/property'
import type { RoomSummary } from '@/features/properties/room'
import type { Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export type Hits<T> = Maybe<{ list?: Maybe<T[]> }>

interface FoundMeter {
  id: Id
  device_name?: Maybe<string>
  device_no: string
}
interface FoundContract {
  id: Id
  property_id: Id
  full_room_name: string
  contract_number?: Maybe<string>
}

/** The results of the global search. Groups without results may be missing. */
export interface SearchResults {
  electricMeter?: Hits<FoundMeter>
  waterMeter?: Hits<FoundMeter>
  property?: Hits<Pick<PropertyRecord, 'id' | 'name' | 'address' | 'picture'>>
  room?: Hits<RoomSummary>
  contract?: Hits<FoundContract>
  bill?: Hits<Pick<BillRecord, 'id' | 'property_id' | 'full_room_name' | 'contract' | 'cutoff_date'>>
}
