import { rentedRooms } from '../../access'
import { done, findOrRefuse, refuse, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { add, remove } from '../../world'
import {
  deviceRow,
  findableDevices,
  newDevice,
  ownDevice,
  ownGateway,
  readState,
  searchOwn,
} from '../devices'

function onlineDevice(call: Call) {
  const device = ownDevice(call)
  return device.online === '1' ? device : refuse('设备离线')
}

export const devices: Handlers<'znsmartHome'> = {
  znsbList: (call) => searchOwn(call, call.world.smartDevices, 'device_name', deviceRow),

  znsbDetail: (call) => deviceRow(ownDevice(call)),

  znsbCreate(call) {
    const { data, world } = call
    const gateway = ownGateway(call, data.gateway_id)
    const found =
      findableDevices(gateway).find(({ device_sn }) => device_sn === data.device_sn) ?? refuse('未找到该设备')
    if (world.smartDevices.some(({ device_sn }) => device_sn === found.device_sn)) refuse('该设备已添加')
    add(world, world.smartDevices, {
      ...newDevice(gateway, found),
      device_name: required(data.device_name, '请输入设备名称'),
      room_id: data.room_id ? findOrRefuse(rentedRooms(call), data.room_id, '房间').id : '',
    })
    return done('添加成功')
  },

  znsbUpdate(call) {
    ownDevice(call).device_name = required(call.data.device_name, '请输入设备名称')
    return done('编辑成功')
  },

  /** Timers for the device are kept, but have no target any more. */
  znsbDelete(call) {
    const { id } = ownDevice(call)
    remove(call.world.smartDevices, (device) => device.id === id)
    remove(call.world.sceneMembers, ({ device_id }) => device_id === id)
    return done('删除成功')
  },

  deviceDatas: (call) => onlineDevice(call).state,

  znsbControl(call) {
    const device = onlineDevice(call)
    device.state = readState(device, call.data.params)
    return done('操作成功')
  },
}
