import { buildingName } from '../places'
import type { World } from '../world'
import type { Gate } from './records'

const propertyOf = (world: World, id: number) => {
  const property = world.properties.find((one) => one.id === id)
  return property && { id, name: property.name }
}

export const gateRow = (world: World, gate: Gate) => ({
  ...gate,
  bind_status: gate.region_id === null ? 2 : 1,
  propertyRegion: gate.region_id ? { region_name: buildingName(world, gate.region_id) } : undefined,
  property: propertyOf(world, gate.property_id),
})
