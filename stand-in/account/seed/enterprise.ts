import { addDays, today } from '../../dates'
import { add, type World } from '../../world'

/** The first landlord's verified enterprise. */
export function addEnterprise(world: World) {
  const [landlord] = world.users
  if (!landlord) return

  add(world, landlord.enterprises, {
    org_name: '杭州澄湖物业服务部',
    org_id_number: '91330100MA00000002',
    org_legal_username: landlord.username,
    org_legal_id_number: '330100199001010002',
    org_legal_mobile: landlord.mobile,
    edit_time: `${addDays(today(), -400)} 10:20:00`,
    submittedAt: 0,
  })
}
