import { rentedRooms } from '../../access'
import { billStatus } from '../../bills/bills'
import type { Handlers } from '../../call'
import { monthOf, today } from '../../dates'
import { openContractsByRoom } from '../../leases/contracts'
import { usageBetween } from '../../meters/meters'
import { money, sum } from '../../money'
import { roomRow } from '../../properties/rooms'

export const tenantlink: Handlers<'tenantlink'> = {
  tenDataStatistics(call) {
    const { world } = call
    const leased = openContractsByRoom(world)
    return rentedRooms(call).map((room) => {
      const contract = leased.get(room.id)
      const overdue = world.bills.filter(
        (bill) => bill.contract_id === contract?.id && billStatus(bill) === '5',
      )
      const meters = world.meters.filter(({ kind, room_id }) => kind === 'electric' && room_id === room.id)
      const { id, full_room_name, contract_info } = roomRow(world, room, contract)
      return {
        id,
        full_room_name,
        contract_info: contract_info && {
          remaining_days: contract_info.remaining_days,
          room_rent: contract_info.room_rent,
        },
        urge_bill_num: overdue.length,
        month_electric_meter_use_num: money(
          sum(meters.map((meter) => usageBetween(meter, `${monthOf(today())}-01`, today()))),
        ),
      }
    })
  },
}
