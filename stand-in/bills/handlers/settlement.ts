import { ownRecords } from '../../access'
import { done, findOrRefuse, refuse, type Call, type Handlers } from '../../call'
import { today } from '../../dates'
import type { Contract } from '../../leases/records'
import type { Meter } from '../../meters/records'
import { bandFields, withBands } from '../../meters/usage'
import { sum } from '../../money'
import type { World } from '../../world'
import { billCharges, storeLateFee } from '../bills'
import { bandsOf, energyTerms } from '../fees'
import { createBill } from '../forms'
import type { Bill, MeterCharge } from '../records'

function runningContract(call: Call) {
  const contract = findOrRefuse(ownRecords(call, call.world.contracts), call.id, '合同')
  return contract.status === '2' ? contract : refuse('只有进行中的合同可以退租')
}

const rowsOf = (bill: Bill) => [...bill.electricity_fee_list, ...bill.water_fee_list]

const total = (row: MeterCharge, reading: string) =>
  sum(bandsOf(row).map((band) => Number(row[reading + band]) || 0))

/** The meter's reading when the lease began: the start of its first bill, else the end of the last bill before it. */
function startReading({ bills }: World, contract: Contract, meter: Meter) {
  const rows = (isOwn: boolean) =>
    bills
      .filter(({ contract_id }) => (contract_id === contract.id) === isOwn)
      .flatMap(rowsOf)
      .filter(({ device_id }) => device_id === meter.id)
  const [first, former] = [rows(true)[0], rows(false).at(-1)]
  return first ? total(first, 'start_num') : former ? total(former, 'end_num') : Number(meter.initial_number)
}

export const settlement: Handlers<'contract'> = {
  getThrowALeaseBillInfo(call) {
    const { world } = call
    const contract = runningContract(call)
    const bills = world.bills.filter(
      ({ contract_id, status }) => contract_id === contract.id && status !== '4',
    )
    // A bill made by hand may charge only electricity or only water, so each has its own last bill.
    const electricity = bills.filter((bill) => bill.electricity_fee_list.length).at(-1)
    const water = bills.filter((bill) => bill.water_fee_list.length).at(-1)
    // Prepaid meters are left out, since their usage is paid already.
    const meters = (kind: Meter['kind']) =>
      world.meters
        .filter(
          (meter) => meter.kind === kind && meter.room_id === contract.room_id && meter.charge_type === 1,
        )
        .map((meter) => ({
          device_id: meter.id,
          device_no: meter.device_no,
          device_name: meter.device_name,
          ...bandFields('start_read', withBands(meter, startReading(world, contract, meter))),
          ...bandFields('read_num', withBands(meter, Number(meter.read_num))),
        }))
    return {
      contractInfo: energyTerms(world, contract),
      billInfo: {
        electricMeterList: electricity && billCharges(world, electricity).electricMeterList,
        waterMeterList: water && billCharges(world, water).waterMeterList,
      },
      roomDevice: { 1: meters('electric'), 2: meters('water') },
    }
  },

  /** Ends a lease with a final bill. Without one, the unpaid bills become void. */
  contractThrowALeasejs(call) {
    const { world, data } = call
    const contract = runningContract(call)
    const end_remark = String(data.end_remark ?? '')
    if (String(data.is_settlement) === '1') {
      createBill(world, contract, '6', data.bill_info ?? {})
    } else {
      if (!end_remark) refuse('请输入退租原因')
      for (const bill of world.bills)
        if (bill.contract_id === contract.id && ['0', '1'].includes(bill.status))
          Object.assign(storeLateFee(bill), { status: '4', invalid_remark: '退租不结算' })
    }
    const isEarly = contract.start_date <= today() && today() < contract.end_date
    Object.assign(contract, { status: '3', end_remark }, isEarly && { end_date: today() })
    return done('退租成功')
  },
}
