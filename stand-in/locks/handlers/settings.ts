import { done, matches, pageOf, refuse, toArray, without, type Call } from '../../call'
import { isInRange } from '../../dates'
import {
  lockData,
  lockOf,
  onlineLock,
  readName,
  requireFeature,
  requireGateway,
  resident,
  type Side,
} from '../locks'

const settingFields = {
  2: 'privacyLock',
  3: 'tamperAlert',
  4: 'resetButton',
  6: 'lockSound',
  7: 'openDirection',
} as const

const oneOrTwo = (value: unknown) => ([1, 2].includes(Number(value)) ? Number(value) : refuse('参数有误'))

function setFrozen(side: Side, call: Call, isFrozen: boolean) {
  const lock = onlineLock(side, call)
  requireFeature(lock, 'freezing')
  lock.isFrozen = isFrozen
  return done(isFrozen ? '冻结成功' : '解冻成功')
}

export const settingHandlers = (side: Side) => ({
  doorLockGetLockData: (call: Call) => lockData(lockOf(side, call)),

  getRecordList(call: Call) {
    const { id } = lockOf(side, call)
    const { record_type, keyboard_pwd, time } = call.data
    const found = call.world.lockOperations.filter(
      (entry) =>
        entry.lock_id === id &&
        matches(record_type, entry.record_type) &&
        matches(keyboard_pwd, entry.keyboard_pwd) &&
        isInRange(time, entry.lock_date),
    )
    return pageOf(found, call.data, (entry) => without(entry, 'lock_id'))
  },

  doorLockRename(call: Call) {
    const lock = lockOf(side, call)
    if (side === resident && !lock.is_private) refuse('只能修改自己添加的锁')
    lock.lock_name = readName(call.data.lock_name, '锁名称')
    return done('修改成功')
  },

  /** The battery has always lost a little charge since its level was stored. */
  queryElectricQuantity: (call: Call) => ({
    electricQuantity: Math.max(1, (onlineLock(side, call).electric_quantity || 60) - 3),
  }),

  updateElectricQuantity(call: Call) {
    const level = Number(call.data.electric_quantity)
    lockOf(side, call).electric_quantity = level >= 0 && level <= 100 ? level : refuse('电量有误')
    return done('更新成功')
  },

  updateSetting(call: Call) {
    const { type, value, changeType } = call.data
    requireGateway(changeType)
    const field = settingFields[type as keyof typeof settingFields] ?? refuse('不支持的设置项')
    onlineLock(side, call).lockInfo[field] = oneOrTwo(value)
    return done('设置成功')
  },

  doorLockQueryDate: (call: Call) => ({ date: Date.now() + onlineLock(side, call).clockOffset }),

  updateDate(call: Call) {
    onlineLock(side, call).clockOffset = 0
    return done('校准成功')
  },

  queryStatus: (call: Call) => ({ status: lockOf(side, call).isFrozen ? '1' : '0' }),
  freeze: (call: Call) => setFrozen(side, call, true),
  unfreeze: (call: Call) => setFrozen(side, call, false),

  getPassageModeConfig: (call: Call) =>
    lockOf(side, call).passageMode ?? { passageMode: 2, startDate: 0, endDate: 0, isAllDay: 1, weekDays: [] },

  configPassageMode(call: Call) {
    const { data } = call
    requireGateway(data.type)
    const mode = {
      passageMode: oneOrTwo(data.passageMode),
      startDate: Number(data.startDate),
      endDate: Number(data.endDate),
      isAllDay: oneOrTwo(data.isAllDay),
      weekDays: toArray<number>(data.weekDays),
    }
    if (mode.passageMode === 1 && !mode.weekDays.length) refuse('请选择常开日期')
    onlineLock(side, call).passageMode = mode
    return done('设置成功')
  },
})
