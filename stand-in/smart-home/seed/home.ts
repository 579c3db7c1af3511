import { addDays, now, today } from '../../dates'
import { FILES_PATH } from '../../files'
import { add, type World } from '../../world'
import { findableDevices, newDevice } from '../devices'
import type { SmartDevice, SwitchState, Timer } from '../records'

const RESIDENT = 3

/** A resident's gateway with six devices and two more to be found, and another gateway that is offline. */
export function addSmartHome(world: World) {
  const update_time = `${addDays(today(), -40)} 19:32:10`
  const commonFields = { user_id: RESIDENT, update_time, isSearching: false, foundCount: 0 }
  const gateway = add(world, world.smartGateways, {
    ...commonFields,
    gateway_name: '客厅网关',
    gateway_sn: 'ZG20481536',
    online: '1',
    last_online_time: now(),
  })
  add(world, world.smartGateways, {
    ...commonFields,
    gateway_name: '书房网关',
    gateway_sn: 'ZG2048207F',
    online: '0',
    last_online_time: update_time,
  })
  const gateway_id = gateway.id

  const findable = findableDevices(gateway)
  const addDevice = (index: number, device_name: string, rest?: Partial<SmartDevice>) =>
    add(world, world.smartDevices, {
      ...newDevice(gateway, findable[index]!),
      device_name,
      room_id: '',
      ...rest,
    })
  const lights = addDevice(0, '客厅灯', { state: { switch_1: '1', switch_2: '0' } })
  const television = addDevice(1, '电视插座', { state: { power_switch: '1' } })
  const heater = addDevice(2, '热水器')
  addDevice(3, '玄关面板')
  addDevice(4, '阳台插座', { online: '0' })
  addDevice(5, '入户门磁')

  function addScene(
    scene_name: string,
    picture: string,
    remark: string,
    members: [SmartDevice, SwitchState][],
  ) {
    const scene_icon = picture && `${FILES_PATH}${picture}.svg`
    const scene = add(world, world.scenes, { gateway_id, scene_name, scene_icon, remark, update_time })
    for (const [device, dev_status] of members)
      add(world, world.sceneMembers, { scene_id: scene.id, device_id: device.id, dev_status })
    return scene
  }
  addScene('回家', 'room-living-1', '开灯，烧好热水', [
    [lights, { switch_1: '1', switch_2: '1' }],
    [heater, { power_switch: '1' }],
  ])
  const night = addScene('晚安', '', '', [
    [lights, { switch_1: '0', switch_2: '0' }],
    [television, { power_switch: '0' }],
  ])

  const addTimer = (
    week: string,
    timer: Pick<Timer, 'timer_name' | 'type' | 'obj_id' | 'obj_info' | 'timer_hour'>,
  ) =>
    add(world, world.timers, {
      gateway_id,
      timer_minutes: 30,
      timer_seconds: 0,
      repeate_times: '0',
      repeate_type: '0',
      week_repeat_info: Object.fromEntries([...week].entries()),
      remark: '',
      ...timer,
    })
  addTimer('0111110', {
    timer_name: '早上烧水',
    type: '0',
    obj_id: heater.id,
    obj_info: { power_switch: '1' },
    timer_hour: 6,
  })
  addTimer('1111111', { timer_name: '睡前关灯', type: '1', obj_id: night.id, obj_info: null, timer_hour: 23 })
}
