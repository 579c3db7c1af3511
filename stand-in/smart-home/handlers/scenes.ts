import { done, findOrRefuse, refuse, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { now } from '../../dates'
import { add, remove, type World } from '../../world'
import { deviceRow, ownDevice, ownGateway, ownScene, readState, runOnGateway, searchOwn } from '../devices'
import type { Scene } from '../records'

const membersOf = (world: World, scene: Scene) =>
  world.sceneMembers.filter(({ scene_id }) => scene_id === scene.id)

function ownMember(call: Call) {
  const member = findOrRefuse(call.world.sceneMembers, call.id, '场景设备')
  return { member, device: ownDevice(call, member.device_id) }
}

const readForm = ({ data }: Call) => ({
  scene_name: required(data.scene_name, '请输入场景名称'),
  scene_icon: String(data.scene_icon ?? ''),
  remark: String(data.remark ?? ''),
  update_time: now(),
})

export const scenes: Handlers<'znsmartHome'> = {
  sceneList: (call) => searchOwn(call, call.world.scenes, 'scene_name'),

  sceneDetail: (call) => ownScene(call),

  sceneCreate(call) {
    add(call.world, call.world.scenes, {
      gateway_id: ownGateway(call, call.data.gateway_id).id,
      ...readForm(call),
    })
    return done('添加成功')
  },

  sceneUpdate(call) {
    Object.assign(ownScene(call), readForm(call))
    return done('编辑成功')
  },

  /** Timers for the scene are kept, but have no target any more. */
  sceneDelete(call) {
    const { id } = ownScene(call)
    remove(call.world.scenes, (scene) => scene.id === id)
    remove(call.world.sceneMembers, ({ scene_id }) => scene_id === id)
    return done('删除成功')
  },

  sceneExecute(call) {
    const scene = ownScene(call)
    return runOnGateway(call.world, scene.gateway_id, () => {
      for (const { device_id, dev_status } of membersOf(call.world, scene)) {
        const device = ownDevice(call, device_id)
        if (device.online === '1') device.state = { ...dev_status }
      }
    })
  },

  sceneBindPanel(call) {
    if (ownGateway(call, ownScene(call).gateway_id).online !== '1') refuse('网关离线')
    return done('指令已下发')
  },

  sceneDeviceList: (call) =>
    membersOf(call.world, ownScene(call)).map(({ id, device_id, dev_status }) => ({
      id,
      device_id,
      dev_status,
      device_info: deviceRow(ownDevice(call, device_id)),
    })),

  listByScene(call) {
    const scene = ownScene(call)
    const taken = membersOf(call.world, scene).map(({ device_id }) => device_id)
    const free = call.world.smartDevices.filter(
      ({ id, gateway_id }) => gateway_id === scene.gateway_id && !taken.includes(id),
    )
    return searchOwn(call, free, 'device_name', deviceRow)
  },

  sceneAddDevice(call) {
    const { data, world } = call
    const scene = ownScene(call)
    const device = ownDevice(call, data.device_id)
    if (device.gateway_id !== scene.gateway_id) refuse('设备不属于该场景的网关')
    if (membersOf(world, scene).some(({ device_id }) => device_id === device.id)) refuse('该设备已在场景中')
    const member = {
      scene_id: scene.id,
      device_id: device.id,
      dev_status: readState(device, data.dev_status),
    }
    return runOnGateway(world, scene.gateway_id, () => add(world, world.sceneMembers, member))
  },

  sceneEditDevice(call) {
    const { member, device } = ownMember(call)
    const state = readState(device, call.data.dev_status)
    return runOnGateway(call.world, device.gateway_id, () => (member.dev_status = state))
  },

  sceneDeleteDevice(call) {
    const { member, device } = ownMember(call)
    return runOnGateway(call.world, device.gateway_id, () =>
      remove(call.world.sceneMembers, (one) => one === member),
    )
  },
}
