/*
 * Lets landlords list, show, add, edit and renew leases. A request first finds its contract or
 * room through an ownership helper, then checks status and input, and only then changes the record
 * in place. The list filter stands apart from the handlers, because residents use it too with
 * their own contracts.
 */
import { ownRecords, ownRoom } from '../../access'
import { done, matches, pageOf, pick, refuse, type Call, type Handlers } from '../../call'
import { isDay } from '../../checks'
import { monthOf, today } from '../../dates'
import { roomFilter } from '../../places'
import { add } from '../../world'
import {
  contractDetail,
  contractNumber,
  contractRow,
  endsIn,
  isExpiring,
  openContractsByRoom,
  ownContract,
} from '../contracts'
import { readLease } from '../forms'
import type { Contract } from '../records'

/** The requested page of contracts, the latest first. */
export function contractList(call: Call, contracts: Contract[]) {
  const { data, world } = call
  const inRoom = roomFilter(call)
  // A contract must pass each condition. Status -1 is not a stored status: it selects by
  // `isExpiring`, while other values are compared with the contract's own status.
  const wanted = contracts.filter(
    (contract) =>
      inRoom(contract.room_id) &&
      matches(data.property_id, contract.property_id) &&
      (String(data.status) === '-1' ? isExpiring(contract) : matches(data.status, contract.status)) &&
      matches(data.sign_type, contract.sign_type) &&
      matches(data.add_time, monthOf(contract.add_date)) &&
      (!data.end_time || endsIn(contract, data.end_time)),
  )
  // `filter` made a new array, so reversing it leaves the given one as it was. Latest first holds
  // only if the caller passes the oldest first.
  return pageOf(wanted.reverse(), data, (contract) => contractRow(world, contract))
}

export const contract: Handlers<'contract'> = {
  contractList(call) {
    const { count, list } = contractList(call, ownRecords(call, call.world.contracts))
    const fields = [
      'id',
      'property_id',
      'full_room_name',
      'status',
      'mainRentLesseeInfo',
      'sign_type',
      'start_date',
      'end_date',
    ] as const
    return { count, list: list.map((row) => pick(row, fields)) }
  },

  contractInfo: (call) => contractDetail(call.world, ownContract(call)),

  /** A new contract awaits its review; its room counts as leased from now on. */
  addContract(call) {
    const { world } = call
    const room = ownRoom(call, call.data.room_id)
    // This check comes before `readLease`, which takes new ids from the world.
    if (openContractsByRoom(world).has(room.id)) refuse('该房间已有合同')
    // The spread runs first and raises `world.lastId` by one for each tenant, so the number is
    // built from the id after theirs: with `lastId` 500 and two tenants, from 503.
    const { id } = add(world, world.contracts, {
      ...readLease(call),
      property_id: room.property_id,
      room_id: room.id,
      status: '1',
      contract_number: contractNumber(world.lastId + 1, today()),
      sign_time: '',
      end_remark: '',
      add_date: today(),
    })
    return done('添加成功', { id })
  },

  editContract(call) {
    const contract = ownContract(call)
    if (!['1', '2'].includes(contract.status)) refuse('只能编辑待审核或进行中的合同')
    // Passing the current tenants lets known rows keep their id and their main tenant mark.
    const lease = readLease(call, contract.lessee_info)
    const hasNewDates = lease.start_date !== contract.start_date || lease.end_date !== contract.end_date
    if (contract.status === '2' && hasNewDates) refuse('进行中的合同不能修改租期')
    // Nothing in the contract changes until all checks have passed. The tenant list is replaced as
    // a whole, so a tenant missing from the form is dropped.
    Object.assign(contract, lease)
    return done('修改成功')
  },

  contractRenewal(call) {
    const contract = ownContract(call)
    const end_date = String(call.data.end_date ?? '')
    if (contract.status !== '2') refuse('只有进行中的合同可以续租')
    // Days written as year-month-day sort as text in order of time, so `<=` works once `isDay` has
    // accepted the value. The current end date itself is refused.
    if (!isDay(end_date) || end_date <= contract.end_date) refuse('续租日期必须晚于合同结束日期')
    contract.end_date = end_date
    return done('续租成功')
  },
}
