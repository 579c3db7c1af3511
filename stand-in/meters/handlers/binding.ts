import { ownRecords, ownRoom } from '../../access'
import { done, findOrRefuse, refuse, toArray, type Call, type Handlers } from '../../call'
import type { World } from '../../world'
import { ownMeter } from '../meters'
import type { Meter } from '../records'

type Room = World['rooms'][number]

function meterOf(call: Call, id: unknown) {
  const kind = ({ 1: 'electric', 2: 'water' } as const)[call.data.device_type as 1 | 2]
  return ownMeter(call, kind ?? refuse('设备类型有误'), id)
}

function freeMeter(call: Call, id: unknown) {
  const meter = meterOf(call, id)
  if (meter.room_id !== null) refuse('该设备已绑定房间')
  if (meter.is_public) refuse('公摊表不能绑定房间')
  return meter
}

/** A meter from another property moves to the room's property, and is no longer connected to its collector. */
function bind(meter: Meter, { id, property_id }: Room) {
  if (meter.property_id !== property_id) delete meter.collector_id
  Object.assign(meter, { room_id: id, property_id, former_room_id: undefined })
}

function unbind(call: Call, room: Room) {
  const meter = meterOf(call, call.data.device_id)
  if (meter.room_id !== room.id) refuse('该设备未绑定此房间')
  Object.assign(meter, { room_id: null, former_room_id: room.id })
}

export const meterBinding: Handlers<'hardware'> = {
  bindDevice(call) {
    const room = ownRoom(call)
    const meters = toArray(call.data.device_ids).map((id) => freeMeter(call, id))
    if (!meters.length) refuse('请选择设备')
    for (const meter of meters) bind(meter, room)
    return done('绑定成功')
  },

  unBindDevice(call) {
    unbind(call, ownRoom(call))
    return done('解绑成功')
  },

  changeBindDevice(call) {
    const room = ownRoom(call)
    const meter = freeMeter(call, call.data.new_device_id)
    unbind(call, room)
    bind(meter, room)
    return done('换表成功')
  },
}

export const lockBinding: Handlers<'doorLock'> = {
  bindRoom(call) {
    const lock = findOrRefuse(ownRecords(call, call.world.locks), call.id, '门锁')
    const { id, property_id } = ownRoom(call, call.data.room_id)
    if (lock.room_id !== null) refuse('该门锁已绑定房间')
    if (lock.region_id !== null) refuse('公共设备不能绑定房间')
    Object.assign(lock, { room_id: id, property_id })
    return done('绑定成功')
  },
}
