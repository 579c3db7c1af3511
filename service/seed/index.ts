import type { World } from '../world'
import { addArticles } from './articles'
import { addBalances } from './balances'
import { addDevices } from './devices'
import { addLandlord } from './landlord'
import { addLeases } from './leases'
import { addMessages } from './messages'
import { addPeople } from './people'
import { plans } from './plans'
import { addProperty } from './properties'
import { addSchemes } from './schemes'
import { addShop } from './shop'
import { addSupport } from './support'
import { addTenancies } from './tenancies'
import { addVisitorCodes } from './visitorCodes'

export function seed(world: World) {
  addPeople(world)
  addArticles(world)
  addShop(world)
  const built = plans.map((plan) => ({ plan, property: addProperty(world, plan) }))
  for (const { property, plan } of built) addDevices(world, property, plan)
  addLandlord(world)
  for (const { property, plan } of built) addLeases(world, property, plan)
  addMessages(world)
  addSupport(world)
  addSchemes(world)
  addTenancies(world)
  addVisitorCodes(world)
  addBalances(world)
}
