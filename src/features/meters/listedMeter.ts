import { isNothing, joined, textOf } from '@/values/answer'
import { isSame } from '@/values/option'
import {
  chargeWord,
  meterKinds,
  meterState,
  numberLine,
  publicMark,
  readingLine,
  readTimeLine,
  typeLine,
  type MeterKind,
  type MeterRecord,
} from './meter'

/** The kinds of meter lists: all, abnormal ones, those that can be bound to a room, and those of one room. */
export type MeterListVariant = 'all' | 'abnormal' | 'unbound' | 'room'

/** The texts of a meter in a list, which differ a little from list to list. */
export function listedMeter(kind: MeterKind, meter: MeterRecord, variant: MeterListVariant) {
  const isWater = kind === 'water'
  const room = variant === 'all' || variant === 'abnormal' ? textOf(meter.roomInfo?.full_room_name) : ''
  const name = textOf(meter.device_name)
  const isLabelled = name && variant !== 'room' && (isWater || room)
  const hasReading = isWater || !!room || variant === 'room' || !isNothing(meter.read_num)
  const hasCharge = { all: hasReading, abnormal: true, unbound: true, room: isWater }[variant]
  const state = meterState(kind, meter)
  return {
    room,
    name: isLabelled ? `${meterKinds[kind].name}名称：${name}` : name,
    state: variant === 'room' && !isWater && isSame(meter.status, 0) ? { ...state, text: '未连接' } : state,
    lines: [
      numberLine(kind, meter, ' 倍'),
      variant === 'abnormal' ? publicMark(kind, meter) : typeLine(kind, meter),
      joined('', hasReading && readingLine(kind, meter), hasCharge && `【${chargeWord(meter)}】`),
      readTimeLine(meter),
    ].filter(Boolean),
  }
}
