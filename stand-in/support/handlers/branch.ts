import { pageOf, type Handlers } from '../../call'
import { distance } from '../../distance'
import { branches } from '../seed/branches'

export const fwNetwork: Handlers<'fwNetwork'> = {
  /** The nearest branch comes first, if the request contains a position. */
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
