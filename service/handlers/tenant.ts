import { tenancies } from '../access'
import { billRow, billStatus, charges } from '../bills'
import { find, matches, pageOf, type Call, type Handlers } from '../call'
import { leases } from '../contracts'
import { monthOf, today } from '../dates'
import { gateRow, lockRow } from '../locks'
import { useOver } from '../meters'
import { money, sum } from '../money'
import { roomRow } from '../rooms'
import { billList } from './bill'
import { messagesOf } from './messages'

function homes(call: Call) {
  const rented = new Set(
    tenancies(call)
      .filter(({ status }) => status === '2')
      .map(({ room_id }) => room_id),
  )
  return call.world.rooms.filter(({ id }) => rented.has(id))
}

export function bills(call: Call) {
  const ids = new Set(tenancies(call).map(({ id }) => id))
  return call.world.bills.filter(({ contract_id, status }) => ids.has(contract_id) && status !== '0')
}

/** What is in the user's rooms, or public in their buildings. */
export function within<T extends { property_id: number; region_id: number | null; room_id?: number | null }>(
  call: Call,
  devices: T[],
) {
  const rooms = homes(call).filter(({ id }) => matches(call.data.room_id, id))
  return devices.filter((device) =>
    rooms.some(
      (room) =>
        device.room_id === room.id ||
        (device.property_id === room.property_id && device.region_id === room.region_id),
    ),
  )
}

export const tenantlink: Handlers<'tenantlink'> = {
  tenDataStatistics(call) {
    const { world } = call
    const leased = leases(world)
    return homes(call).map((room) => {
      const contract = leased.get(room.id)
      const overdue = world.bills.filter(
        (bill) => bill.contract_id === contract?.id && billStatus(bill) === '5',
      )
      const meters = world.meters.filter(({ kind, room_id }) => kind === 'electric' && room_id === room.id)
      return {
        ...roomRow(world, room, contract),
        urge_bill_num: overdue.length,
        month_electric_meter_use_num: money(
          sum(meters.map((meter) => useOver(meter, `${monthOf(today())}-01`, today()))),
        ),
      }
    })
  },

  tenBillList: (call) => billList(call, bills(call)),

  tenBillDetail(call) {
    const bill = find(bills(call), call.id, '账单')
    return { ...billRow(call.world, bill), ...charges(call.world, bill) }
  },

  doorLockList(call) {
    const { count, list } = pageOf(within(call, call.world.locks), call.data)
    return { count, list: list.map((lock) => lockRow(call.world, lock)) }
  },

  guarDlist(call) {
    const { count, list } = pageOf(within(call, call.world.gates), call.data)
    return { count, list: list.map((gate) => gateRow(call.world, gate)) }
  },

  ...messagesOf('tenant'),
}
