import type { StateTable } from '@/ui/tone'
import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** An entrance or exit of a lot. */
export interface LaneRecord {
  id: Id
  name?: Maybe<string>
  aisle_no?: Maybe<Code>
  type?: Maybe<Code>
  is_show?: Maybe<Code>
  parking_name?: Maybe<string>
  add_time?: Maybe<string>
  /** The content of the lane's QR code. */
  linkUrl?: Maybe<string>
}

export interface CameraRecord {
  id: Id
  name?: Maybe<string>
  serial_number?: Maybe<Code>
  serial_ip?: Maybe<string>
  camera_type?: Maybe<Code>
  aisle_name?: Maybe<string>
  is_show?: Maybe<Code>
  parking_name?: Maybe<string>
  add_time?: Maybe<string>
}

export const laneTypes = [
  { value: '1', label: '入口' },
  { value: '2', label: '出口' },
]

export const cameraTypes = [
  { value: '1', label: '主相机' },
  { value: '2', label: '副相机' },
]

/** `is_show` of a lane or a camera. */
export const enabledStates: StateTable = {
  1: { text: '已启用', tone: 'success' },
  2: { text: '未启用', tone: 'warning' },
}

/** The entrance for a car that is let in by hand. */
export const entryLane = (lanes: LaneRecord[]) =>
  lanes.find(({ name }) => name === '入口') ?? lanes.find(({ type }) => isSame(type, 1))
