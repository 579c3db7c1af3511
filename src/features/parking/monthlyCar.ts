import { isNothing, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/**
 * A monthly car in the endpoint group `parkingLot`. The group `parkingc` describes it by other fields, those of
 * `FixedVehicleRecord`.
 */
export interface MonthlyCarRecord {
  id: Id
  plate_number?: Maybe<string>
  end_date?: Maybe<string>
  days?: Maybe<{ day?: Maybe<Code>; day_status?: Maybe<Code> }>
  username?: Maybe<string>
  mobile?: Maybe<Code>
  parking_name?: Maybe<string>
  person?: Maybe<{ space_name?: Maybe<string> }>
}

export const isValid = ({ days }: MonthlyCarRecord) =>
  !isNothing(days?.day) && Number(days?.day) >= 0 && isSame(days?.day_status, 1)
