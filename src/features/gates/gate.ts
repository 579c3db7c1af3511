import { joined, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

export interface EntranceGuardRecord {
  id: Id
  name?: Maybe<string>
  /** "1": online. */
  online?: Maybe<Code>
  /** "1": exit; anything else is an entrance. */
  through_type?: Maybe<Code>
  /** 1: assigned to a building. */
  bind_status?: Maybe<Code>
  /** 0 is the default building. */
  region_id?: Maybe<Id>
  property_id?: Maybe<Id>
  propertyRegion?: Maybe<{ region_name?: Maybe<string> }>
  property?: Maybe<{ name?: Maybe<string> }>
}

/** Names the gate on other pages. Gates of different properties often have the same name. */
export const fullGateName = (gate?: EntranceGuardRecord) => joined(' ', gate?.property?.name, gate?.name)

export const directions = [
  { value: '1', label: '出口' },
  { value: '2', label: '入口' },
]

export const directionOf = (gate: EntranceGuardRecord) => directions[isSame(gate.through_type, 1) ? 0 : 1]!

export const isPublic = (gate: EntranceGuardRecord) => isSame(gate.bind_status, 1)

export const onlineState = (gate: EntranceGuardRecord) =>
  isSame(gate.online, 1)
    ? ({ text: '在线', tone: 'success' } as const)
    : ({ text: '离线', tone: 'danger' } as const)
