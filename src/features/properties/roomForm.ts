import { isNothing, joined, rowsOf, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { depositFor, pickerValues, type PayCycle } from './payCycle'
import type { RoomRecord } from './room'

export interface Facility {
  id: Id
  name: string
  picture?: Maybe<string>
}

export interface FacilityChoice {
  id: number[]
  name: string[]
}

interface RoomFields extends PayCycle {
  room_num: Code
  hall_num: Code
  room_rent: Figure
  room_deposit: Figure
  room_size: Figure
  room_direction: Code
  room_desc: string
  picture: string[]
}

type StoredFields = { [Field in keyof RoomFields]?: Maybe<RoomFields[Field]> }

/** The data of the form rows that rooms and room templates share. */
export interface RoomForm extends RoomFields {
  facilities: FacilityChoice
}

export interface RoomDetail extends RoomRecord, StoredFields {
  room_type?: Maybe<string>
  room_direction_text?: Maybe<string>
  facilities_info?: Maybe<Facility[]>
}

export interface RoomTemplate extends StoredFields {
  id: Id
  template_name: string
  room_type?: Maybe<string>
  pay_method?: Maybe<string>
  facilities_id?: Maybe<Id[]>
  facilities_name?: Maybe<string[]>
}

export type StoredRoom = Partial<Omit<RoomDetail & RoomTemplate, 'id'>>

/** What the list of room templates returns to the form that opened it. */
export interface PickedTemplate {
  template_id: Id
  template_name: string
}

const counts = (first: number, unit: string) =>
  Array.from({ length: 10 - first }, (_, step) => ({
    value: String(first + step),
    label: first + step + unit,
  }))
export const layoutColumns = [counts(1, '室'), counts(0, '厅')]

export const layoutText = ({ room_num, hall_num }: RoomForm) =>
  joined('', !isNothing(room_num) && `${room_num}室`, !isNothing(hall_num) && `${hall_num}厅`)

const valueOrEmpty = (value: Maybe<Code>) => (isNothing(value) ? '' : value!)

/** The deposit as entered; empty if it is computed from the rent. */
const enteredDeposit = (form: RoomFields) => (depositFor(form, form.room_rent) ? '' : form.room_deposit)

/** The form of a stored room or template, or of a new one. */
export function roomFormOf(stored: StoredRoom = {}): RoomForm {
  const facilities = rowsOf(stored.facilities_info)
  const [room_num, hall_num] = pickerValues(stored.room_num, stored.hall_num)
  const [pay_method_f, pay_method_y] = pickerValues(stored.pay_method_f, stored.pay_method_y)
  const form: RoomForm = {
    room_num,
    hall_num,
    pay_method_f,
    pay_method_y,
    room_rent: valueOrEmpty(stored.room_rent),
    room_deposit: valueOrEmpty(stored.room_deposit),
    room_size: valueOrEmpty(stored.room_size),
    room_direction: valueOrEmpty(stored.room_direction),
    room_desc: textOf(stored.room_desc),
    picture: [...rowsOf(stored.picture)],
    facilities: facilities.length
      ? { id: facilities.map(({ id }) => Number(id)), name: facilities.map(({ name }) => name) }
      : { id: rowsOf(stored.facilities_id).map(Number), name: rowsOf(stored.facilities_name) },
  }
  return { ...form, room_deposit: enteredDeposit(form) }
}

export function formToSend<T extends RoomForm>({ facilities, ...form }: T) {
  return {
    ...form,
    facilities_id: facilities.id,
    room_deposit: enteredDeposit(form),
  }
}
