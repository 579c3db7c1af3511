import { defaultPrices } from '../../charges/prices'
import { addDays, today } from '../../dates'
import { usageBetween } from '../../meters/meters'
import { add, type World } from '../../world'
import { changeBalance } from '../balance'

/** The daily costs and top-ups of all prepaid meters in the last 60 days. Two residents have added such meters. */
export function addBalances(world: World) {
  const prepaid = world.meters.filter(({ charge_type }) => charge_type === 2)
  for (const meter of prepaid) {
    for (let day = addDays(today(), -60); day < today(); day = addDays(day, 1)) {
      if (Number(meter.balance) < 20) changeBalance(world, meter, 200, '住户预存', `${day} 09:12:30`)
      const cost = usageBetween(meter, day, day) * defaultPrices[meter.kind]
      if (cost >= 0.01) changeBalance(world, meter, -cost, '每日用量扣费', `${day} 23:59:00`)
    }
  }
  for (const [index, user] of world.users.slice(2, 4).entries()) {
    const [electric, water] = prepaid.slice(2 * index + 2)
    for (const meter of [electric, water]) {
      if (meter) add(world, world.residentDevices, { user_id: user.id, meter_id: meter.id })
    }
  }
}
