import { addDays, today } from '../../dates'
import { seededRandom, type SeededRandom } from '../../random'
import { add, type World } from '../../world'
import type { DoorLock } from '../records'
import { homeLocks } from './homes'

/** `days` are counted from today. */
const timestamp = (days: number, hour: number) => new Date(`${addDays(today(), days)}T00:00`).setHours(hour)

function addPasscodes(world: World, random: SeededRandom, lock: DoorLock) {
  const rows: [name: string, kind: number, startDate: number, endDate: number][] = [
    ['退租清空', 4, timestamp(-200, 9), 0],
    ['', 1, timestamp(-12, 14), 0],
    ['装修师傅', 3, timestamp(-40, 8), timestamp(-30, 18)],
    ['遛狗', 10, timestamp(-21, 17), timestamp(-21, 19)],
    ['保洁阿姨', 7, timestamp(-14, 9), timestamp(-14, 12)],
    ['父母来住', 3, timestamp(5, 12), timestamp(12, 12)],
    ['家人', 2, timestamp(-3, 10), 0],
  ]
  return rows.map(([keyboardPwdName, keyboardPwdType, startDate, endDate]) =>
    add(world, world.passcodes, {
      lock_id: lock.id,
      keyboardPwd: String(random.between(1e7, 1e8 - 1)),
      keyboardPwdName,
      keyboardPwdType,
      startDate,
      endDate,
      sendDate: Math.min(startDate, timestamp(-4, 20)),
      isCustom: keyboardPwdType === 2 ? 1 : 0,
    }),
  )
}

function addCards(world: World, random: SeededRandom, lock: DoorLock) {
  const rows: [name: string, startDate: number, endDate: number][] = [
    ['蓝色门卡', 0, 0],
    ['保洁卡', timestamp(-30, 8), timestamp(60, 20)],
    ['访客卡', timestamp(5, 12), timestamp(12, 12)],
    ['', timestamp(-90, 8), timestamp(-60, 20)],
  ]
  return rows.map(([cardName, startDate, endDate]) =>
    add(world, world.icCards, {
      lock_id: lock.id,
      cardNumber: String(random.between(1e9, 4e9)),
      cardName,
      startDate,
      endDate,
      createDate: timestamp(-100, 15),
      senderUsername: '物业前台',
    }),
  )
}

const RECORD_TYPES = [4, 7, 1, 12, 4, 8, 34, 45, 7, 10, 11, 35, 33, 44, 32, 29, 9, 36, 56, 53]
const WITHOUT_USER = [10, 29, 32, 36, 44, 45]

/** Passcodes, cards and a log for the locks of two residents and for the first two locks in the list. */
export function seedKeys(world: World) {
  const random = seededRandom(241)
  const residentLocks = ['13800000003', '13800000004'].flatMap((mobile) => homeLocks(world, mobile))
  for (const lock of new Set([...world.locks.slice(0, 2), ...residentLocks])) {
    const digits = addPasscodes(world, random, lock).at(-1)!.keyboardPwd
    const card = addCards(world, random, lock)[0]!.cardNumber
    const credentials: Record<number, string> = {
      4: digits,
      34: digits,
      53: digits,
      7: card,
      35: card,
      8: '3021',
      33: '3021',
    }
    for (const [index, record_type] of [...RECORD_TYPES, ...RECORD_TYPES].entries()) {
      const day = addDays(today(), -1 - Math.floor(index / 2))
      world.lockOperations.push({
        lock_id: lock.id,
        record_type,
        username: WITHOUT_USER.includes(record_type) ? '' : random.pick(['林晓', '陈阿姨', '物业前台']),
        success: index % 9 === 4 ? '0' : '1',
        lock_date: `${day} ${index % 2 ? '08' : '19'}:${random.between(10, 59)}:${random.between(10, 59)}`,
        keyboard_pwd: credentials[record_type] ?? '',
      })
    }
  }
}
