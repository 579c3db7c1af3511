export type SwitchState = Record<string, string>

export interface SmartGateway {
  id: number
  user_id: number
  gateway_name: string
  gateway_sn: string
  online: string
  last_online_time: string
  update_time: string
  isSearching: boolean
  /** How many devices the last search has found. */
  foundCount: number
}

export interface SmartDevice {
  id: number
  gateway_id: number
  room_id: number | ''
  device_name: string
  device_sn: string
  online: string
  factory_code: number
  factory_type: number
  factory_sub_type: number
  state: SwitchState
}

export interface Scene {
  id: number
  gateway_id: number
  scene_name: string
  scene_icon: string
  remark: string
  update_time: string
}

export interface SceneMember {
  id: number
  scene_id: number
  device_id: number
  dev_status: SwitchState
}

export interface Timer {
  id: number
  gateway_id: number
  timer_name: string
  /** "0" sets a device, "1" runs a scene. */
  type: string
  obj_id: number
  obj_info: SwitchState | null
  timer_hour: number
  timer_minutes: number
  timer_seconds: number
  repeate_times: string
  repeate_type: string
  week_repeat_info: Record<string, string>
  remark: string
}

declare module '../world' {
  interface World {
    smartGateways: SmartGateway[]
    smartDevices: SmartDevice[]
    scenes: Scene[]
    sceneMembers: SceneMember[]
    timers: Timer[]
  }
}

export const records = () => ({
  smartGateways: [],
  smartDevices: [],
  scenes: [],
  sceneMembers: [],
  timers: [],
})
