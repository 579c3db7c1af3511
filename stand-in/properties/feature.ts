/*
 * Joins the record arrays, seed, request handlers and pictures of properties and rooms into one
 * feature object. Handlers are grouped by the part of an endpoint before the dot, so
 * `room.addRoomRegion` is found under `room`, which three handler objects share.
 */
import { namedPictures } from '../draw'
import type { Feature } from '../feature'
import { buildings } from './handlers/building'
import { choices } from './handlers/choices'
import { property } from './handlers/property'
import { room } from './handlers/room'
import { templates } from './handlers/template'
import { facilityIcons, facilityPicture } from './pictures/icons'
import { courtyard, house, tower } from './pictures/property'
import { bed, living } from './pictures/room'
import { records } from './records'
import { addProperties } from './seed/properties'

/**
 * `satisfies` checks the object against Feature but keeps its own narrower type for importers.
 */
export default {
  records,
  seeds: {
    40: addProperties,
  },
  handlers: {
    base: [choices],
    property: [property],
    room: [buildings, room, templates],
  },
  pictures: {
    'property-courtyard': courtyard,
    'property-house': house,
    'property-tower': tower,
    'room-bed': bed,
    'room-living': living,
    ...namedPictures('facility', Object.keys(facilityIcons), facilityPicture),
  },
} satisfies Feature
