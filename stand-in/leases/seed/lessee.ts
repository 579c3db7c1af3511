/*
 * Builds a tenant for the seeds and takes the next id from the world.
 */
import type { World } from '../../world'
import type { Lessee } from '../records'

export function newLessee(
  world: World,
  username: string,
  mobile?: string,
  is_owner: Lessee['is_owner'] = '1',
): Lessee {
  const id = ++world.lastId
  // Id 57 gives `0057` and id 12345 gives `2345`, so the numbers built from it keep their length.
  const digits = String(id).padStart(4, '0').slice(-4)
  return {
    id,
    username,
    mobile: mobile ?? `1390000${digits}`,
    certificate_type: 1,
    certificate_number: `33010019900101${digits}`,
    certificate_picture: [],
    is_owner,
  }
}
