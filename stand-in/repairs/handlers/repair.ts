import { ownRecords, tenancies } from '../../access'
import {
  done,
  findOrRefuse,
  matches,
  pageOf,
  refuse,
  toArray,
  without,
  type Call,
  type Handlers,
} from '../../call'
import { now } from '../../dates'
import { fullRoomName } from '../../places'
import { add } from '../../world'
import { repairItems } from '../catalogue'
import type { Repair } from '../records'

const WAITING = 1
const IN_WORK = 2
const DONE = 3
const CANCELLED = 4

/** The newest requests come first. */
function repairList({ world, data }: Call, repairs: Repair[]) {
  const filedAt = ({ log }: Repair) => log.at(-1)?.add_time ?? ''
  const found = repairs
    .filter(({ status }) => matches(data.status, status))
    .sort((one, other) => filedAt(other).localeCompare(filedAt(one)) || other.id - one.id)
  return pageOf(found, data, (repair) => {
    const property = world.properties.find(({ id }) => id === repair.property_id)
    const room = world.rooms.find(({ id }) => id === repair.room_id)
    return {
      ...without(repair, 'user_id', 'property_id', 'room_id', 'repair_item', 'log'),
      room_name: [property?.name, room && fullRoomName(world, room)].filter(Boolean).join(' '),
      title: repairItems.find(({ value }) => value === repair.repair_item)?.label ?? '',
      add_time: filedAt(repair),
    }
  })
}

/** The newest step comes first. */
function addStep(repair: Repair, status: Repair['status'], handler: string, remark: string) {
  repair.status = status
  repair.log.unshift({ add_time: now(), handler, remark, log_type: String(status) })
}

function cancel({ data }: Call, repair: Repair, handler: string) {
  if (!data.remark) refuse('请输入取消原因')
  if (repair.status !== WAITING) refuse('报修已开始处理，无法取消')
  addStep(repair, CANCELLED, handler, data.remark)
  return done('取消成功')
}

const filedRequests = ({ world, user }: Call) => world.repairs.filter(({ user_id }) => user_id === user.id)
const filedRequest = (call: Call) => findOrRefuse(filedRequests(call), call.id, '报修')
const receivedRequest = (call: Call) => findOrRefuse(ownRecords(call, call.world.repairs), call.id, '报修')

/** The resident's side. */
export const repairRequests: Handlers<'tenantlink'> = {
  tenRepairItem: () => repairItems,
  tenRepairList: (call) => repairList(call, filedRequests(call)),
  tenRepairLog: (call) => filedRequest(call).log,
  tencancelRepair: (call) => cancel(call, filedRequest(call), '住户'),

  tencommitRepair(call) {
    const { world, user, data } = call
    const { contact_name, contact_number, room_id, repair_item, hope_repair_time, content } = data
    if (![contact_name, contact_number, repair_item, hope_repair_time, content].every(Boolean))
      refuse('请填写完整的报修信息')
    const leases = tenancies(call).filter(({ status }) => status === '2')
    const lease = leases.find((one) => String(one.room_id) === String(room_id)) ?? refuse('房间不存在')
    const repair = add(world, world.repairs, {
      user_id: user.id,
      property_id: lease.property_id,
      room_id: lease.room_id,
      contact_name,
      contact_number,
      repair_item: Number(repair_item),
      hope_repair_time,
      content,
      picture: toArray<string>(data.picture),
      status: WAITING,
      log: [],
    })
    addStep(repair, WAITING, '住户', content)
    return done('提交成功')
  },
}

/** The landlord's side. */
export const repairhe: Handlers<'repairhe'> = {
  repRepairList: (call) => repairList(call, ownRecords(call, call.world.repairs)),
  repRepairLog: (call) => receivedRequest(call).log,
  repcancelRepair: (call) => cancel(call, receivedRequest(call), call.user.username),

  rephandleRepair(call) {
    const { type, remark } = call.data
    const repair = receivedRequest(call)
    if (!remark) refuse('请输入处理备注')
    const status = Number(type) === 1 ? IN_WORK : DONE
    if (repair.status >= status) refuse('报修已处理')
    addStep(repair, status, call.user.username, remark)
    return done('处理成功')
  },
}
