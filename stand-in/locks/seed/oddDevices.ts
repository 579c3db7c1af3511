import { seededRandom } from '../../random'
import { add, type World } from '../../world'
import { homeLocks } from './homes'
import { addLock } from './locks'

/** Locks that can do less than the usual ones, a gateway that is offline, and a resident's own lock and gateway. */
export function seedOddDevices(world: World) {
  const random = seededRandom(240)
  const { property_id, gatewayId } = homeLocks(world, '13800000003')[0]!
  const offline = add(world, world.gateways, {
    property_id,
    gatewayName: '',
    gatewayMac: 'A4:C1:38:0F:F1:1E',
    isOnline: '0',
  })
  for (const [name, featureValue, gateway] of [
    ['储藏室门锁', '1', gatewayId],
    ['天台门锁', '400', gatewayId],
    ['配电间门锁', '401', offline.id],
    ['车棚门锁', 'C01', gatewayId],
  ] as const) {
    addLock(world, random, property_id, name, gateway, {}).lockInfo.featureValue = featureValue
  }
  // A lock without any data of its own.
  Object.assign(addLock(world, random, property_id, '', gatewayId, {}), {
    electric_quantity: '',
    lockInfo: {},
  })

  const ownLock = homeLocks(world, '13800000003').at(-1)!
  ownLock.is_private = 1
  ownLock.gatewayId = add(world, world.gateways, {
    property_id: ownLock.property_id,
    user_id: world.users.find(({ mobile }) => mobile === '13800000003')!.id,
    gatewayName: '客厅网关',
    gatewayMac: 'A4:C1:38:5E:20:7B',
    isOnline: '1',
  }).id
}
