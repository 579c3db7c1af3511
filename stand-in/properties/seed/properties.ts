import { addDays, addMonths, today } from '../../dates'
import { money } from '../../money'
import { seededRandom } from '../../random'
import { add, type World } from '../../world'
import type { Property } from '../records'
import { place } from '../regions'
import { roomFrom } from '../rooms'
import { plans, type Plan } from './plans'

/** A property with its buildings, room templates and rooms. */
function addProperty(world: World, plan: Plan): Property {
  const random = seededRandom(world.lastId)
  const [city, district, address] = plan.address
  const property = add(world, world.properties, {
    owner_id: world.users.find(({ mobile }) => mobile === plan.owner)?.id ?? 0,
    name: plan.name,
    property_type: plan.type,
    ...place(city, district),
    address,
    longitude: plan.position?.[0] ?? '',
    latitude: plan.position?.[1] ?? '',
    cover_area: plan.area?.[0] ?? '',
    building_area: plan.area?.[1] ?? '',
    picture: plan.picture.map((name) => `/api/files/${name}.svg`),
  })
  const property_id = property.id

  const names = [...new Set(plan.floors.map(([building]) => building))]
  const buildings = new Map([['', 0]])
  for (const region_name of names.filter(Boolean)) {
    const building = { property_id, region_name }
    if (names.length > 1) {
      buildings.set(region_name, add(world, world.buildings, building).id)
    } else {
      // A property's only building shares its id: using up a new one would change all later ids and figures.
      world.buildings.push({ id: property_id, ...building })
      buildings.set(region_name, property_id)
    }
  }

  const templates = plan.roomKinds.map(({ rent, ...kind }, index) =>
    add(world, world.templates, {
      property_id,
      ...kind,
      pay_method_f: index > 1 ? 3 : 1,
      pay_method_y: 1,
      room_rent: money(rent),
      room_deposit: '',
      room_direction: index % 2 ? 5 : 1,
      picture: [`/api/files/room-bed-${index + 1}.svg`, `/api/files/room-living-${index + 1}.svg`],
    }),
  )

  for (const [building, room_layer, names] of plan.floors) {
    for (const [index, room_name] of names.entries()) {
      const template = templates[index % templates.length]
      if (!template) continue
      const place = { property_id, region_id: buildings.get(building) ?? 0, room_layer, room_name }
      add(world, world.rooms, {
        ...roomFrom(template, place),
        room_rent: money(Number(template.room_rent) + room_layer * 20),
        add_date: addDays(addMonths(today(), -13), -random.between(0, 60)),
      })
    }
  }
  return property
}

export function addProperties(world: World) {
  for (const plan of plans) addProperty(world, plan)
}
