import { containsKeyword, done, matches, pageOf, refuse, without, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { now } from '../../dates'
import { add, remove } from '../../world'
import { FACTORY_CODE, findableDevices, ownGateway, ownGateways, runOnGateway } from '../devices'
import type { SmartGateway } from '../records'

const gatewayRow = (gateway: SmartGateway) => without(gateway, 'user_id', 'isSearching', 'foundCount')

/** A gateway whose number ends in F is offline. */
function readForm({ data, world }: Call, id?: number) {
  const gateway_name = required(data.gateway_name, '请输入网关名称')
  const gateway_sn = required(data.gateway_sn, '请输入网关编号')
  if (world.smartGateways.some((one) => one.gateway_sn === gateway_sn && one.id !== id))
    refuse('该网关已被添加')
  return { gateway_name, gateway_sn, online: gateway_sn.endsWith('F') ? '0' : '1', update_time: now() }
}

export const gateways: Handlers<'znsmartHome'> = {
  gatewayList(call) {
    const { data } = call
    const found = ownGateways(call).filter(
      ({ online, gateway_name, gateway_sn }) =>
        matches(data.online, online) && containsKeyword(`${gateway_name} ${gateway_sn}`, data.keywords),
    )
    return pageOf(found, data, gatewayRow)
  },

  gatewayDetail: (call) => gatewayRow(ownGateway(call)),

  gatewayCreate(call) {
    const form = readForm(call)
    const last_online_time = form.online === '1' ? now() : ''
    add(call.world, call.world.smartGateways, {
      user_id: call.user.id,
      last_online_time,
      isSearching: false,
      foundCount: 0,
      ...form,
    })
    return done('添加成功')
  },

  gatewayUpdate(call) {
    const gateway = ownGateway(call)
    Object.assign(gateway, readForm(call, gateway.id))
    return done('编辑成功')
  },

  gatewayDelete(call) {
    const { world } = call
    const { id } = ownGateway(call)
    remove(world.smartGateways, (gateway) => gateway.id === id)
    for (const rows of [world.smartDevices, world.scenes, world.timers])
      remove<{ gateway_id: number }>(rows, ({ gateway_id }) => gateway_id === id)
    remove(world.sceneMembers, ({ scene_id }) => !world.scenes.some((scene) => scene.id === scene_id))
    return done('删除成功')
  },

  startSearchDevice(call) {
    const gateway = ownGateway(call)
    return runOnGateway(call.world, gateway.id, () =>
      Object.assign(gateway, { isSearching: true, foundCount: 0 }),
    )
  },

  stopSearchDevice(call) {
    const gateway = ownGateway(call)
    return runOnGateway(call.world, gateway.id, () => (gateway.isSearching = false))
  },

  /** A running search finds three more devices with each poll. */
  searchDeviceData(call) {
    const gateway = ownGateway(call)
    if (gateway.isSearching) gateway.foundCount += 3
    return findableDevices(gateway)
      .map(({ kind, device_sn }) => ({
        deviceId: device_sn,
        deviceTypeName: kind.name,
        factoryCode: FACTORY_CODE,
        factoryType: kind.factory_type,
        factorySubtype: kind.factory_sub_type,
        is_added: Number(call.world.smartDevices.some((device) => device.device_sn === device_sn)),
      }))
      .filter(({ is_added }, index) => (is_added ? call.data.show_added === '1' : index < gateway.foundCount))
  },

  positionSearchDevice(call) {
    const gateway = ownGateway(call)
    if (gateway.online !== '1') refuse('网关离线')
    if (!findableDevices(gateway).some(({ device_sn }) => device_sn === call.data.device_id))
      refuse('未找到该设备')
    return done('设备指示灯已闪烁')
  },
}
