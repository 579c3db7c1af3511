import { addDays, today } from '../../dates'
import { usageBetween } from '../../meters/meters'
import { money } from '../../money'
import type { World } from '../../world'

/** Adds what has happened since the latest bills: late fees for unpaid bills, and usage for the meters. */
export function updateToToday(world: World) {
  const running = new Map(world.contracts.filter(({ status }) => status === '2').map((one) => [one.id, one]))
  const readUntil = new Map<number | undefined, string>()
  for (const bill of world.bills) {
    const contract = running.get(bill.contract_id)
    if (!contract) continue
    if (bill.status === '0' || bill.status === '1') bill.overdue_fine = Number(contract.overdue_fine)
    for (const row of [...bill.electricity_fee_list, ...bill.water_fee_list])
      readUntil.set(row.device_id, row.end_date)
  }
  for (const meter of world.meters) {
    const day = readUntil.get(meter.id)
    if (day) meter.read_num = money(Number(meter.read_num) + usageBetween(meter, addDays(day, 1), today()))
  }
}
