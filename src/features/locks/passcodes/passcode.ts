import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { HOUR, momentText, NO_TIME, type Moment } from '../moment'
import { validityStates } from '../validity'

/**
 * A `clearing` passcode deletes those used on the lock before. From `weekend` on, a passcode is valid on certain days
 * of every week; 8 to 14 are Monday to Sunday.
 */
export const PasscodeKind = {
  once: 1,
  permanent: 2,
  timed: 3,
  clearing: 4,
  weekend: 5,
  daily: 6,
  workdays: 7,
  monday: 8,
} as const

/** Kinds that the service doesn't have: digits chosen by the user, and the one-time passcode of a public lock. */
export const AppOnlyKind = { custom: -2, publicLock: -1 } as const

export interface PasscodeRecord {
  keyboardPwdId: Id
  keyboardPwd?: Maybe<Code>
  keyboardPwdName?: Maybe<string>
  keyboardPwdType?: Maybe<Code>
  startDate?: Moment
  endDate?: Moment
  sendDate?: Moment
  /** 1: the user chose the digits. */
  isCustom?: Maybe<Code>
}

/** What the share card shows. */
export interface ShareRecord {
  password: string
  start_date: number | ''
  password_type: Code
  lock_name: string
  password_name: string
}

const { once, permanent, timed, clearing, weekend } = PasscodeKind

export const kindOf = (passcode: PasscodeRecord) => Number(passcode.keyboardPwdType)

/** How many hours after its start an unused passcode expires, for the kinds without an end. */
const lifetimes: Record<number, number> = { [once]: 6, [clearing]: 24 }

/** A passcode with its times as texts, and the time at which it was loaded. */
export function shownPasscode(passcode: PasscodeRecord, loadedAt: number) {
  const { startDate, endDate, sendDate } = passcode
  const lifetime = lifetimes[kindOf(passcode)]
  const expiryDate = lifetime && Number(startDate) > 0 ? Number(startDate) + lifetime * HOUR : undefined
  return {
    ...passcode,
    loadedAt,
    expiryDate,
    startText: momentText(startDate),
    endText: momentText(endDate),
    sendText: momentText(sendDate),
    expiryText: momentText(expiryDate),
  }
}
export type ShownPasscode = ReturnType<typeof shownPasscode>

export function passcodeStates(passcode: ShownPasscode) {
  const { loadedAt, startDate: from, endDate, expiryDate } = passcode
  if (kindOf(passcode) === timed) return validityStates(loadedAt, { from, until: endDate })
  return validityStates(loadedAt, kindOf(passcode) >= weekend ? { from } : { until: expiryDate })
}

const cycleDays = ['周末', '每日', '工作日', '周一', '周二', '周三', '周四', '周五', '周六', '周日']
const daysOf = (kind: number) => cycleDays[kind - weekend] ?? ''

/** Such as "工作日08:00-18:00循环". */
export function cycleText(passcode: ShownPasscode) {
  const [start, end] = [passcode.startText, passcode.endText].map((text) => text.slice(-5) || NO_TIME)
  return `${daysOf(kindOf(passcode))}${start}-${end}循环`
}

const listLabels: Record<number, string> = {
  [once]: '单次',
  [permanent]: '永久',
  [timed]: '限期',
  [clearing]: '清空码',
}

export const kindLabel = (passcode: ShownPasscode) =>
  listLabels[kindOf(passcode)] ?? (daysOf(kindOf(passcode)) && cycleText(passcode))

export function timesOf(passcode: ShownPasscode) {
  const { startText, endText, sendText } = passcode
  if (kindOf(passcode) === timed) return [startText || NO_TIME, endText || NO_TIME]
  return [(kindOf(passcode) === permanent ? sendText : startText) || NO_TIME]
}

const TIMED_RULE = '在开始和结束时间内有效，不限使用次数；必需在开始时间24小时内使用一次，否则将失效。'
const CYCLE_RULE = '密码在生效后的24小时内至少要使用过一次，否则将失效。'

const descriptions: Record<number, { label: string; rule: string }> = {
  [AppOnlyKind.custom]: { label: '自定义密码', rule: TIMED_RULE },
  [AppOnlyKind.publicLock]: {
    label: '单次密码',
    rule: '单次密码只能在开始时间后6小时内使用一次，请记住密码，此密码不做记录储存。',
  },
  [once]: { label: '单次密码', rule: '只能在开始时间后6小时内使用一次。' },
  [permanent]: {
    label: '永久密码',
    rule: '从开始时间开始永久有效，必需在开始时间24小时内使用一次，否则将失效。',
  },
  [timed]: { label: '限期密码', rule: TIMED_RULE },
  [clearing]: { label: '清空密码', rule: '密码有效期为24小时，在锁上使用后会删除之前在锁上使用过的密码。' },
}

/** The label of a kind on the share card, and the rule for using it. */
export function describeKind(code: Code) {
  const kind = Number(code)
  const days = daysOf(kind)
  return descriptions[kind] ?? { label: days && `${days}循环`, rule: kind >= weekend ? CYCLE_RULE : '' }
}
