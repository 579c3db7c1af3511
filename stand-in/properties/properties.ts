import { without } from '../call'
import { propertyTypes } from './catalogue'
import type { Property } from './records'
import { regionName } from './regions'

export function propertyRow(property: Property) {
  const type = propertyTypes.find(({ value }) => value === property.property_type)
  return {
    ...without(property, 'collection', 'owner_id', 'property_type'),
    typeInfo: type && { id: type.value, type_name: type.label },
    province_name: regionName(property.province),
    city_name: regionName(property.city),
    district_name: regionName(property.district),
  }
}

/** The city is a record here, but an id in a list. Province and district are always ids. */
export const propertyDetail = (property: Property) => ({
  ...propertyRow(property),
  city: { city: property.city, name: regionName(property.city) },
})
