import type { Id } from '@/values/id'

export interface PropertyRecord {
  id: number
  name: string
  typeInfo?: { id: Id; type_name: string }
  province: Id
  /** The city comes as a record; forms send its plain id. */
  city?: { city: Id } | Id | null
  district: Id
  province_name: string
  city_name: string
  district_name: string
  address: string
  longitude: string
  latitude: string
  cover_area: string
  building_area: string
  picture: string[]
}

export interface RoomCounts {
  room_num: number
  rent_num: number
  vacancy_num: number
}

type Figure = string | number
interface MeterStatistics {
  abnormal_num: Figure
  normal_num: Figure
  month_use_num: Figure
  yesterday_use_num: Figure
}

export interface PropertyStatistics {
  bill?: Partial<
    Record<
      | 'actual_to_account'
      | 'pending_received_amount'
      | 'total_amount'
      | 'rent_amount'
      | 'energy_amount'
      | 'other_fee_amount',
      Figure
    >
  >
  room?: Partial<Record<keyof RoomCounts, Figure>>
  contract?: Partial<Record<'normal_num' | 'to_be_reviewed_num' | 'to_be_signed_num', Figure>>
  water_meter?: Partial<MeterStatistics>
  electric_meter?: Partial<MeterStatistics>
}

export function cityId({ city }: PropertyRecord): Id {
  return (typeof city === 'object' ? city?.city : city) ?? ''
}

export const newProperty = () => ({
  name: '',
  property_type: '' as string | number,
  address: '',
  longitude: '',
  latitude: '',
  cover_area: '',
  building_area: '',
  picture: [] as string[],
})
export type PropertyForm = ReturnType<typeof newProperty>

/** What an edited property sends back, a region among it. */
export const editedProperty = (property: PropertyRecord) => ({
  name: property.name,
  property_type: property.typeInfo?.id ?? '',
  province: property.province,
  city: cityId(property),
  district: property.district,
  address: property.address,
  longitude: property.longitude,
  latitude: property.latitude,
  cover_area: property.cover_area,
  building_area: property.building_area,
  picture: [...(property.picture ?? [])],
})
