import type { Id } from '@/values/id'
import { hasOwnDeposit, type PayCycle } from './payCycle'
import type { RoomRecord } from './room'

export interface Facility {
  id: number
  name: string
  picture: string
}

/** Chosen facilities, as a form and the page for choosing them hand them over. */
export interface FacilityChoice {
  id: number[]
  name: string[]
}

interface StoredTerms extends PayCycle {
  room_num: string
  hall_num: string
  room_rent: string
  room_deposit: string
  room_size: string
  room_direction: Id
  room_desc: string
  picture: string[]
}

/** What rooms and room templates have in common, as a form holds it. */
export interface RoomTerms extends StoredTerms {
  facilities: FacilityChoice
}

export interface RoomDetail extends RoomRecord, StoredTerms {
  room_type: string
  room_direction_text: string
  facilities_info: Facility[]
}

export interface RoomTemplate extends StoredTerms {
  id: number
  template_name: string
  /** Ids may come as text; without facilities both lists may be empty text. */
  facilities_id: Id[] | ''
  facilities_name: string[] | ''
}

/** The answer of the template list to the form that opened it. */
export interface PickedTemplate {
  property_id: Id
  template_id: number
  template_name: string
}

const counts = (first: number, unit: string) =>
  Array.from({ length: 10 - first }, (_, step) => ({
    value: String(first + step),
    label: first + step + unit,
  }))
export const layouts = [counts(1, '室'), counts(0, '厅')]

/** The terms of a stored room or template, or those of a new one. */
export function termsOf({
  room_num = '',
  hall_num = '',
  pay_method_f = '',
  pay_method_y = '',
  room_rent = '',
  room_deposit = '',
  room_size = '',
  room_direction = '',
  room_desc = '',
  picture = [],
  facilities_info,
  facilities_id,
  facilities_name,
}: Partial<RoomDetail & RoomTemplate> = {}): RoomTerms {
  return {
    room_num,
    hall_num,
    pay_method_f,
    pay_method_y,
    room_rent,
    room_deposit,
    room_size,
    room_direction,
    room_desc,
    picture: [...picture],
    facilities: {
      id: facilities_info?.map(({ id }) => id) ?? (facilities_id || []).map(Number),
      name: facilities_info?.map(({ name }) => name) ?? (facilities_name || []),
    },
  }
}

/** What a form sends: the deposit only where it is an amount of its own. */
export function sentTerms<T extends RoomTerms>({ facilities, ...form }: T) {
  return {
    ...form,
    facilities_id: facilities.id,
    room_deposit: hasOwnDeposit(form) ? form.room_deposit : '',
  }
}
