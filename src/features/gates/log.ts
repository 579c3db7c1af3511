import type { Tone } from '@/ui/tone'
import type { Code, Maybe } from '@/values/answer'
import { formatSeconds } from '@/values/date'
import type { Option } from '@/values/option'

/** A person recognised by the terminal. */
export interface GateAccessRecord {
  person_name?: Maybe<string>
  person_type?: Maybe<Code>
  capture_status?: Maybe<Code>
  /** How the person was identified. */
  cmp_type?: Maybe<Code>
  ic_card?: Maybe<string>
  capture_time?: Maybe<string>
}

/** A command that the service has sent to the terminal. */
export interface GateOperationLogEntry {
  method?: Maybe<string>
  status?: Maybe<Code>
  remark?: Maybe<string>
  /** Seconds since 1970; 0 while there is no result. */
  result_time?: Maybe<Code>
}

export type LogState = Option & { tone: Tone }

export const captureStates: LogState[] = [
  { value: 1, label: '成功', tone: 'success' },
  { value: 0, label: '失败', tone: 'danger' },
]

export const operationStates: LogState[] = [
  { value: 0, label: '执行中', tone: 'warning' },
  { value: 1, label: '执行成功', tone: 'success' },
  { value: 2, label: '执行失败', tone: 'danger' },
]

export const comparisons = [
  { value: 1, label: '人证比对' },
  { value: 2, label: '人脸比对' },
  { value: 3, label: '二维码比对' },
  { value: 0, label: '其它' },
]

/** The access log calls type 4 "员工"; the list of persons calls it "白名单". */
export const accessPersonTypes: Record<string, string> = { 1: '访客', 4: '员工' }

export const methods: Record<string, string> = {
  sync_person: '同步人员信息',
  delete_person: '删除人员',
  delete_all: '删除所有人员',
  device_restart: '设备重启',
  open_door: '门禁开门',
  get_basic_settings: '获取设备信息',
  set_basic_settings: '配置门禁信息',
  qr_mode: '二维码识别配置',
}

export const NO_TIME = '0000-00-00 00:00'

export const resultTime = ({ result_time }: GateOperationLogEntry) =>
  formatSeconds('yyyy-MM-dd HH:mm', result_time) || NO_TIME
