import { fillForm, rowsOf, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { figure } from '@/values/money'

type Figures<Name extends string> = Partial<Record<Name, Figure>>

export interface PropertyRecord {
  id: Id
  name: string
  typeInfo?: Maybe<{ id?: Maybe<Id>; type_name?: Maybe<string> }>
  province?: Maybe<Id>
  /** The city comes as a record; forms send its plain id. */
  city?: Maybe<{ city?: Maybe<Id> } | Id>
  district?: Maybe<Id>
  province_name?: Maybe<string>
  city_name?: Maybe<string>
  district_name?: Maybe<string>
  address?: Maybe<string>
  longitude?: Figure
  latitude?: Figure
  cover_area?: Figure
  building_area?: Figure
  picture?: Maybe<string[]>
}

export type RoomCounts = Figures<'room_num' | 'rent_num' | 'vacancy_num'>

/** A room count; a dash while it is unknown. */
export const roomCount = (counts: Maybe<RoomCounts>, name: keyof RoomCounts) =>
  counts ? figure(counts[name]) : '--'

type MeterStatistics = Figures<'abnormal_num' | 'normal_num' | 'month_use_num' | 'yesterday_use_num'>

export interface PropertyStatistics {
  bill?: Maybe<
    Figures<
      | 'actual_to_account'
      | 'pending_received_amount'
      | 'total_amount'
      | 'rent_amount'
      | 'energy_amount'
      | 'other_fee_amount'
    >
  >
  room?: Maybe<RoomCounts>
  contract?: Maybe<Figures<'normal_num' | 'to_be_reviewed_num' | 'to_be_signed_num'>>
  water_meter?: Maybe<MeterStatistics>
  electric_meter?: Maybe<MeterStatistics>
}

function cityId({ city }: PropertyRecord): Id {
  return (typeof city === 'object' ? city?.city : city) ?? ''
}

export const blankProperty = () => ({
  name: '',
  property_type: '' as Id,
  address: '',
  longitude: '' as Figure,
  latitude: '' as Figure,
  cover_area: '' as Figure,
  building_area: '' as Figure,
  picture: [] as string[],
})
export type PropertyForm = ReturnType<typeof blankProperty>

/** The form data of a stored property, including its region. */
export const propertyFormOf = (property: PropertyRecord) => ({
  ...fillForm(blankProperty(), property),
  property_type: property.typeInfo?.id ?? '',
  province: property.province ?? '',
  city: cityId(property),
  district: property.district ?? '',
  picture: [...rowsOf(property.picture)],
})
