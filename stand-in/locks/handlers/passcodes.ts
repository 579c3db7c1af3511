import { randomInt } from 'node:crypto'
import { done, findOrRefuse, pageOf, refuse, without, type Call } from '../../call'
import { trimmed } from '../../checks'
import { add, remove } from '../../world'
import {
  addLogEntry,
  isPublic,
  lockOf,
  onlineLock,
  readPeriod,
  requireFeature,
  requireGateway,
  resident,
  usableLock,
  type Side,
} from '../locks'
import type { DoorLock, Passcode } from '../records'

const [ONCE, PERMANENT, TIMED, CLEARING, LAST_CYCLE] = [1, 2, 3, 4, 14]
const OPENED_BY_PASSCODE = 4

const passcodesAt = ({ world }: Call, { id }: DoorLock) =>
  world.passcodes.filter(({ lock_id }) => lock_id === id)

const randomDigits = () => String(randomInt(1e8)).padStart(8, '0')

function chosenDigits(call: Call, lock: DoorLock, ownId?: number) {
  const digits = String(call.data.password)
  if (!/^\d{6,9}$/.test(digits)) refuse('密码须为6-9位数字')
  const isTaken = passcodesAt(call, lock).some(
    ({ id, keyboardPwd }) => keyboardPwd === digits && id !== ownId,
  )
  return isTaken ? refuse('该密码已存在') : digits
}

/** Simulates a try of every new or changed passcode, so that the log has entries. */
function simulateUse(call: Call, lock: DoorLock, { keyboardPwd, startDate, endDate }: Passcode) {
  const canOpen = !lock.isFrozen && startDate <= Date.now() && (!endDate || endDate > Date.now())
  addLogEntry(call, lock, {
    record_type: OPENED_BY_PASSCODE,
    keyboard_pwd: keyboardPwd,
    success: canOpen ? '1' : '0',
  })
}

function addPasscode(
  call: Call,
  lock: DoorLock,
  fields: Omit<Passcode, 'id' | 'lock_id' | 'keyboardPwdName' | 'sendDate'>,
) {
  requireFeature(lock, 'passcodes')
  const passcode = add(call.world, call.world.passcodes, {
    lock_id: lock.id,
    keyboardPwdName: trimmed(call.data.password_name),
    sendDate: Date.now(),
    ...fields,
  })
  simulateUse(call, lock, passcode)
  return passcode
}

export const passcodeHandlers = (side: Side) => ({
  passwordList(call: Call) {
    return pageOf(passcodesAt(call, lockOf(side, call)).reverse(), call.data, ({ id, ...rest }) => ({
      keyboardPwdId: id,
      ...without(rest, 'lock_id'),
    }))
  },

  /** Needs no gateway, since the lock calculates these passcodes by itself. */
  getRandPwd(call: Call) {
    const kind = Number(call.data.password_type)
    if (!(kind >= ONCE && kind <= LAST_CYCLE)) refuse('密码类型有误')
    const period = [ONCE, PERMANENT, CLEARING].includes(kind)
      ? { startDate: Number(call.data.start_date) || refuse('请选择生效时间'), endDate: 0 }
      : readPeriod(call.data)
    const { keyboardPwd } = addPasscode(call, lockOf(side, call), {
      keyboardPwd: randomDigits(),
      keyboardPwdType: kind,
      isCustom: 0,
      ...period,
    })
    return { keyboardPwd }
  },

  /** A passcode without start and end is permanent. */
  passwordCreate(call: Call) {
    const { add_type, start_date, end_date } = call.data
    requireGateway(add_type)
    const lock = onlineLock(side, call)
    const term =
      start_date || end_date
        ? { keyboardPwdType: TIMED, ...readPeriod(call.data) }
        : { keyboardPwdType: PERMANENT, startDate: 0, endDate: 0 }
    addPasscode(call, lock, { keyboardPwd: chosenDigits(call, lock), isCustom: 1, ...term })
    return done('设置成功')
  },

  passwordChange(call: Call) {
    const { data } = call
    requireGateway(data.change_type)
    const lock = onlineLock(side, call)
    const passcode = findOrRefuse(passcodesAt(call, lock), data.password_id, '密码')
    Object.assign(passcode, {
      keyboardPwd: chosenDigits(call, lock, passcode.id),
      keyboardPwdName: trimmed(data.password_name),
      ...(passcode.keyboardPwdType === TIMED && readPeriod(data)),
    })
    simulateUse(call, lock, passcode)
    return done('修改成功')
  },

  passwordDelete(call: Call) {
    requireGateway(call.data.delete_type)
    const passcode = findOrRefuse(passcodesAt(call, onlineLock(side, call)), call.data.password_id, '密码')
    remove(call.world.passcodes, (one) => one === passcode)
    return done('删除成功')
  },
})

const residentHandlers = passcodeHandlers(resident)

export const residentPasscodes = {
  ...residentHandlers,

  /** A public lock has only one-time passcodes, which are not stored. */
  getRandPwd(call: Call) {
    const lock = usableLock(call)
    if (!isPublic(lock)) return residentHandlers.getRandPwd(call)
    requireFeature(lock, 'passcodes')
    if (Number(call.data.password_type) !== ONCE) refuse('公共锁只能获取单次密码')
    return { keyboardPwd: randomDigits() }
  },
}
