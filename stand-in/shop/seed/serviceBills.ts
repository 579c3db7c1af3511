import { addMonths, today } from '../../dates'
import { add, type World } from '../../world'
import type { ServiceBill } from '../records'

const meters = [
  { title: '电表', num: 6, price: 36 },
  { title: '水表', num: 4, price: 36 },
]

function addBill(world: World, propertyIndex: number, status: string, more: Partial<ServiceBill> = {}) {
  const { owner_id, name } = world.properties[propertyIndex]!
  add(world, world.serviceBills, {
    user_id: owner_id,
    order_sn: `FW${world.lastId}`,
    property_name: name,
    remark: '智能设备流量费',
    status,
    start: addMonths(today(), -1),
    kinds: meters,
    ...more,
  })
}

const LAKESIDE = 0
const BOOKSHOP = 3

/** A paid service bill, and an unpaid one of another landlord. */
export function addServiceBills(world: World) {
  addBill(world, LAKESIDE, '1')
  addBill(world, BOOKSHOP, '0')
}

/** Two more unpaid bills for the landlord of the bookshop, and two older ones: one paid, one void. */
export function addMoreServiceBills(world: World) {
  addBill(world, BOOKSHOP, '0', { remark: '门锁网关流量费', kinds: [{ title: '网关', num: 3, price: 19.9 }] })
  addBill(world, BOOKSHOP, '0', {
    remark: '',
    property_name: '',
    kinds: [{ title: '门禁', num: 1, price: 24.2 }],
  })
  addBill(world, BOOKSHOP, '1', { start: addMonths(today(), -13) })
  addBill(world, BOOKSHOP, '-1', { start: addMonths(today(), -13) })
}
