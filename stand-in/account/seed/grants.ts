import { add, type World } from '../../world'

/** The first landlord's staff. */
export function addGrants(world: World) {
  const [landlord, staff] = world.users
  const [lakeside, youth] = world.properties
  if (!landlord || !staff || !lakeside || !youth) return

  add(world, world.grants, {
    owner_id: landlord.id,
    user_id: staff.id,
    rules: [lakeside, youth].map(({ id }) => ({ property_id: id, rule_id: [11, 21, 22, 31, 32, 33, 51] })),
  })
}
