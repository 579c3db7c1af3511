import { pageOf, type Handlers } from '../../call'
import { branches } from '../seed/branches'

const radians = (degrees: unknown) => (Number(degrees) * Math.PI) / 180

/** Metres between two points, as if the earth were flat there. */
function distance(one: { longitude: string; latitude: string }, other: typeof one) {
  const x = radians(Number(one.longitude) - Number(other.longitude)) * Math.cos(radians(one.latitude))
  const y = radians(Number(one.latitude) - Number(other.latitude))
  return Math.round(Math.hypot(x, y) * 6_371_000)
}

export const fwNetwork: Handlers<'fwNetwork'> = {
  /** The nearest come first, for who tells where they are. */
  list({ data }) {
    const { longitude, latitude, keywords = '' } = data
    const found = branches
      .filter(({ name, address }) => `${name} ${address}`.includes(keywords))
      .map((branch) => ({
        ...branch,
        distance: longitude && latitude ? distance(branch, { longitude, latitude }) : 0,
      }))
    return pageOf(
      found.sort((one, other) => one.distance - other.distance),
      data,
    )
  },
}
