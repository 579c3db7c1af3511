/*
 * Reshapes seeded contracts around the third user, so contracts and users must exist before it
 * runs. It enriches a current lease, derives an ended one from it and hands an unsigned one to the
 * same resident.
 */
import { without } from '../../call'
import { addDays, addMonths } from '../../dates'
import { add, type World } from '../../world'
import { contractNumber } from '../contracts'
import { newLessee } from './lessee'

/** Gives the first resident a lease with all kinds of terms, one that has ended and one to be signed. */
export function addTenancies(world: World) {
  const { mobile, username } = world.users[2] ?? {}
  const lease = world.contracts.find(({ lessee_info }) => lessee_info[0]?.mobile === mobile)
  const endedLease = world.contracts.find(({ status }) => status === '3')
  const unsigned = world.contracts.find(({ status }) => status === '4')
  // Returns before the first change, so the seed applies completely or not at all.
  if (!mobile || !username || !lease || !endedLease || !unsigned) return

  // Done before the lease is copied below, so the ended lease carries the same fees and remark.
  Object.assign(lease, {
    sign_type: 1,
    rent_inc_method: '2',
    increase_year: '1',
    increase_rate: '3',
    other_fee: [{ fee_name: '宽带费', fee_amount: '30.00' }],
    remark: '室内禁止明火，饲养宠物请提前告知物业。',
  })
  lease.lessee_info[0]!.certificate_picture = ['/api/files/idcard-front.svg', '/api/files/idcard-back.svg']
  // Marked `2`, since the resident stays the main tenant.
  lease.lessee_info.push(newLessee(world, '李晓晴', undefined, '2'))

  // The ended lease covers the year before the current one: a start on 2025-06-16 gives 2024-06-16
  // to 2025-06-15.
  const end_date = addDays(lease.start_date, -1)
  const start_date = addDays(addMonths(end_date, -12), 1)
  add(world, world.contracts, {
    ...without(lease, 'id'),
    room_id: endedLease.room_id,
    status: '3',
    contract_number: contractNumber(world.lastId + 1, start_date),
    lessee_info: [newLessee(world, username, mobile)],
    start_date,
    end_date,
    sign_time: `${addDays(start_date, -3)} 10:20:00`,
    end_remark: '租期届满，房屋已交还',
  })
  // The resident's mobile number on the tenant is what links this contract to the user.
  unsigned.lessee_info = [newLessee(world, username, mobile)]
}
