import type { Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { SmartDevice, SmartSwitchState } from './device'

/** A scene sets the states of several devices at once. */
export interface SceneRecord {
  id: Id
  gateway_id?: Maybe<Id>
  scene_name?: Maybe<string>
  scene_icon?: Maybe<string>
  remark?: Maybe<string>
  update_time?: Maybe<string>
}

export interface SceneMember {
  id: Id
  device_id: Id
  dev_status?: Maybe<SmartSwitchState>
  device_info?: Maybe<SmartDevice>
}
