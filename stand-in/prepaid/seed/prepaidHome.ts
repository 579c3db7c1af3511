import { defaultPrices } from '../../charges/prices'
import { addDays, today } from '../../dates'
import { usageBetween } from '../../meters/meters'
import { money } from '../../money'
import type { World } from '../../world'
import { changeBalance } from '../balance'

/** The meters of the resident with one home have been prepaid for a week: electricity has credit, water a debt. */
export function addPrepaidHome(world: World) {
  const mobile = world.users[3]?.mobile
  const lease = world.contracts.find(
    ({ status, lessee_info }) => status === '2' && lessee_info[0]?.mobile === mobile,
  )
  for (const meter of world.meters.filter(({ room_id }) => room_id === lease?.room_id)) {
    const price = defaultPrices[meter.kind]
    const balance = money(meter.kind === 'electric' ? 120 : 1)
    Object.assign(meter, { charge_type: 2, price: money(price), balance, status: 1, device_status: 1 })
    for (let day = addDays(today(), -7); day < today(); day = addDays(day, 1))
      changeBalance(world, meter, -usageBetween(meter, day, day) * price, '每日用量扣费', `${day} 23:59:00`)
  }
}
