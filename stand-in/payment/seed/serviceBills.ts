import { add, type World } from '../../world'

/** A service fee that is paid, and one that is not. */
export function addServiceBills(world: World) {
  const [landlord] = world.users
  const [lakeside, , , bookshop] = world.properties
  if (!landlord || !lakeside || !bookshop) return

  for (const { owner_id, name } of [lakeside, bookshop]) {
    add(world, world.serviceBills, {
      user_id: owner_id,
      order_sn: `FW${world.lastId}`,
      property_name: name,
      remark: '智能设备流量费',
      amount: '360.00',
      status: owner_id === landlord.id ? '1' : '0',
    })
  }
}
