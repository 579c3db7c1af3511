import { joined, textOf, type Code, type Maybe } from '@/values/answer'
import type { Option } from '@/values/option'

/** An entry of a lock's log. */
export interface LockOperationRecord {
  record_type?: Maybe<Code>
  username?: Maybe<string>
  /** 1 done, 0 failed. */
  success?: Maybe<Code>
  lock_date?: Maybe<string>
  /** The passcode, card number or whatever else was used. */
  keyboard_pwd?: Maybe<Code>
}

const labels: Record<number, string> = {
  1: '蓝牙开锁',
  4: '密码开锁',
  5: '车位锁升',
  6: '车位锁降',
  7: 'IC卡开锁',
  8: '指纹开锁',
  9: '手环开锁',
  10: '机械钥匙开锁',
  11: '蓝牙闭锁',
  12: '网关开锁',
  29: '非法开锁',
  30: '门磁合上（关门）',
  31: '门磁打开（开门）',
  32: '从内部打开门',
  33: '指纹关锁',
  34: '密码关锁',
  35: 'IC卡关锁',
  36: '机械钥匙关锁',
  37: '遥控器按键',
  42: '邮局本地邮件',
  43: '邮局外地邮件',
  44: '防撬报警',
  45: '超时自动闭锁',
  46: '开锁按键开锁',
  47: '闭锁按键闭锁',
  48: '系统被锁定',
  49: '酒店卡开锁',
  50: '高温开锁',
  51: '用已删除的卡开锁',
  52: '用APP锁定锁',
  53: '用密码锁定锁',
  54: '车离开（车位锁才有）',
  55: '无线钥匙按键',
  57: '二维码开锁成功',
  58: '二维码开锁失败，过期',
  59: '开启反锁',
  60: '关闭反锁',
  61: '二维码闭锁成功',
  62: '二维码开锁失败，门已反锁',
  63: '常开时间段自动开锁',
}

export const operationLabel = ({ record_type }: LockOperationRecord) => labels[Number(record_type)] ?? ''

export const operationFilter: Option[] = [
  { label: '全部状态', value: '' },
  ...[1, 11, 4, 7, 8, 9, 10, 12, 29, 33, 34, 35, 36, 44].map((value) => ({ label: labels[value]!, value })),
]

const methods = [
  { name: 'passcode', prefix: '用密码', recordTypes: [4, 34, 53] },
  { name: 'card', prefix: '用IC卡', recordTypes: [7, 35] },
  { name: 'fingerprint', prefix: '用指纹', recordTypes: [8, 33] },
  { name: 'bluetooth', prefix: '', recordTypes: [1, 11] },
]

export const methodOf = ({ record_type }: LockOperationRecord) =>
  methods.find(({ recordTypes }) => recordTypes.includes(Number(record_type)))

/** Such as "用密码123456开锁". */
export const credentialText = (record: LockOperationRecord) =>
  textOf(record.keyboard_pwd) && joined('', methodOf(record)?.prefix, record.keyboard_pwd, '开锁')
