import { own, ownRoom } from '../../access'
import { done, find, listOf, matches, pageOf, refuse, type Call, type Handlers } from '../../call'
import { monthOf, today } from '../../dates'
import { inRoomFilter } from '../../places'
import { add } from '../../world'
import {
  contractDetail,
  contractNumber,
  contractRow,
  endsIn,
  isExpiring,
  leases,
  openTerms,
} from '../contracts'
import type { Contract, ContractTerms, Lessee } from '../records'

/** The contracts that a list asks for, the latest first. */
export function contractList(call: Call, contracts: Contract[]) {
  const { data, world } = call
  const inRoom = inRoomFilter(call)
  const wanted = contracts.filter(
    (contract) =>
      inRoom(contract.room_id) &&
      matches(data.property_id, contract.property_id) &&
      (String(data.status) === '-1' ? isExpiring(contract) : matches(data.status, contract.status)) &&
      matches(data.sign_type, contract.sign_type) &&
      matches(data.add_time, monthOf(contract.add_date)) &&
      (!data.end_time || endsIn(contract, data.end_time)),
  )
  const { count, list } = pageOf(wanted.reverse(), data)
  return { count, list: list.map((contract) => contractRow(world, contract)) }
}

export const contract: Handlers<'contract'> = {
  contractList: (call) => contractList(call, own(call, call.world.contracts)),

  contractInfo(call) {
    return contractDetail(call.world, find(own(call, call.world.contracts), call.id, '合同'))
  },

  /** A new contract awaits its review; its room counts as let from now on. */
  addContract(call) {
    const { data, world } = call
    const room = ownRoom(call, data.room_id)
    const lessees = listOf<Lessee>(data.lessee_info)
    const fields = Object.entries(openTerms).map(([field, open]) => [field, data[field] ?? open])
    const terms = Object.fromEntries(fields) as ContractTerms
    if (leases(world).has(room.id)) refuse('该房间已有合同')
    if (!(terms.start_date && terms.start_date <= terms.end_date)) refuse('请选择正确的租期')
    if (Number(terms.contract_type) === 2 && !terms.company_name.trim()) refuse('请输入企业名称')
    if (Number(terms.contract_type) !== 2 && !lessees[0]?.username?.trim()) refuse('请输入租客姓名')
    const { id } = add(world, world.contracts, {
      ...terms,
      property_id: room.property_id,
      room_id: room.id,
      status: '1',
      contract_number: contractNumber(world.lastId + 1, today()),
      lessee_info: lessees.map(
        (one, index) => ({ ...one, id: ++world.lastId, is_owner: index ? '2' : '1' }) as const,
      ),
      sign_time: '',
      end_remark: '',
      add_date: today(),
    })
    return done('添加成功', { id })
  },
}
