/*
 * Serves the region, property type and direction lists unchanged, whatever the call contains.
 */
import type { Handlers } from '../../call'
import { directions, propertyTypes } from '../catalogue'
import { regions } from '../regions'

export const choices: Handlers<'base'> = {
  regionList: () => regions,
  propertyType: () => propertyTypes,
  roomDirection: () => directions,
}
