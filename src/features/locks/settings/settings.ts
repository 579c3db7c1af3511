import { textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import { labelOf, type Option } from '@/values/option'
import type { LockInfo } from '../lock'

export const ON: number = 1
export const OFF: number = 2

const onOff: Option[] = [
  { value: ON, label: '已开启' },
  { value: OFF, label: '已关闭' },
]
const directions: Option[] = [
  { value: '1', label: '左开' },
  { value: '2', label: '右开' },
]
export const frozenStates: Option[] = [
  { value: 0, label: '未冻结' },
  { value: 1, label: '已冻结' },
]

export const stateText = (value: Maybe<Code>, states = onOff) => labelOf(states, value) || '未知'

export const batteryText = (level: Figure) => (Number(level) ? `${textOf(level)}%` : '未知')

/** Values of `diffeflg`, besides those of `lockInfoSettings`. */
export const Editor = { battery: 1, name: 2, remoteOpening: 3, clock: 9, freezing: 10 } as const

/** A setting that the service changes by its `type`. */
export interface LockInfoSetting {
  diffeflg: number
  type: number
  field: keyof LockInfo
  title: string
  note: string
  control: 'switch' | 'button' | 'radio'
  /** The options, if they aren't on and off. */
  states?: Option[]
}

export const lockInfoSettings: LockInfoSetting[] = [
  {
    diffeflg: 4,
    type: 6,
    field: 'lockSound',
    title: '锁声音',
    note: '功能开启后，你将可以听到智能锁的提示音，包括电量过低，密码错误等提示。',
    control: 'switch',
  },
  {
    diffeflg: 5,
    type: 3,
    field: 'tamperAlert',
    title: '防撬报警',
    note: '功能开启后，锁被撬动时，会发出报警声。',
    control: 'button',
  },
  {
    diffeflg: 6,
    type: 2,
    field: 'privacyLock',
    title: '支持反锁',
    note: '长按后锁反锁键3秒后，只有管理员密码/钥匙/管理小程序能开启。',
    control: 'button',
  },
  {
    diffeflg: 7,
    type: 4,
    field: 'resetButton',
    title: '重置键',
    note: '开启后，可通过长按锁上的重置键来用小程序重新添加；关闭后，重置键无效，锁要通过小程序删除后才能重新添加。',
    control: 'button',
  },
  {
    diffeflg: 8,
    type: 7,
    field: 'openDirection',
    title: '开门方向',
    note: '开门方向，可设置左或右，便于查看管理。',
    control: 'radio',
    states: directions,
  },
]
