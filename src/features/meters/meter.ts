import type { ShownState } from '@/ui/tone'
import { isNothing, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { figure, isEmptyFigure, toBig } from '@/values/money'
import { isSame } from '@/values/option'

export interface MeterRecord {
  id: Id
  device_name?: Maybe<string>
  device_no?: Maybe<Code>
  /** 1 online, 0 not connected, 2 offline. */
  status?: Maybe<Code>
  /** 1 switched on, 2 switched off; valid only while online. */
  device_status?: Maybe<Code>
  /** 1: can be read and switched remotely. Other meters are read by hand. */
  is_smart_meter?: Maybe<Code>
  /** 1: its usage is divided among several rooms. */
  is_public?: Maybe<Code>
  /** 1 postpaid, 2 prepaid. */
  charge_type?: Maybe<Code>
  /** Multiplier of an electric meter. */
  beilv?: Figure
  read_num?: Figure
  read_time?: Maybe<string>
  /** Money left on a prepaid meter. */
  balance?: Figure
  /** Unit price, unless there is a charge scheme. */
  price?: Figure
  charge_scheme_id?: Maybe<Id>
  chargeSchemeInfo?: Maybe<{ scheme_name?: Maybe<string> }>
  roomInfo?: Maybe<{ id?: Maybe<Id>; full_room_name?: Maybe<string> }>
  property?: Maybe<{ id?: Maybe<Id>; name?: Maybe<string> }>
  collector?: Maybe<{ id?: Maybe<Id>; device_no?: Maybe<Code> }>
  /** 1: this electric meter is connected through a collector. */
  newsletter_type?: Maybe<Code>
  /** 1: this water meter is connected through a collector. In other records, `device_type` is the kind of meter. */
  device_type?: Maybe<Code>
}

/** The fields that are sent for a new meter. */
export interface NewMeter {
  device_name: string
  device_no: string
  initial_number: Figure
  beilv?: Figure
  charge_type: Code
  price?: Figure
}

/** The texts for electric and water meters. `type` is the service's code for the kind. */
export const meterKinds = {
  electric: {
    type: '1',
    name: '电表',
    unit: '度',
    fee: '电费',
    price: '电价',
    on: '通电中',
    off: '断电中',
    switchWords: { on: '通电', off: '断电' },
    usageWord: '用电',
  },
  water: {
    type: '2',
    name: '水表',
    unit: '吨',
    fee: '水费',
    price: '水价',
    on: '开阀中',
    off: '关阀中',
    switchWords: { on: '开阀', off: '关阀' },
    usageWord: '用水',
  },
}
export type MeterKind = keyof typeof meterKinds

export const meterKindOf = (type: unknown) =>
  (['electric', 'water'] as const).find((kind) => isSame(meterKinds[kind].type, type))

export function meterState(kind: MeterKind, { status, device_status }: Partial<MeterRecord>): ShownState {
  const { on, off } = meterKinds[kind]
  const isConnected = isSame(status, 1)
  if (isConnected && isSame(device_status, 1)) return { text: on, tone: 'success' }
  if (isConnected && isSame(device_status, 2)) return { text: off, tone: 'danger' }
  const isOffline = isConnected
    ? isSame(device_status, 0)
    : isNothing(status) || isSame(status, 0) || isSame(status, 2)
  return { text: isOffline ? '离线中' : '', tone: 'default' }
}

export const isSmart = ({ is_smart_meter }: MeterRecord) => isSame(is_smart_meter, 1)
export const isPostpaid = ({ charge_type }: MeterRecord) => isSame(charge_type, 1)
export const chargeWord = (meter: MeterRecord) => (isPostpaid(meter) ? '后付费' : '预付费')

export const publicMark = (kind: MeterKind, { is_public }: MeterRecord) =>
  isSame(is_public, 1) ? `【公摊${meterKinds[kind].name}】` : ''

export function typeLine(kind: MeterKind, meter: MeterRecord) {
  const { name } = meterKinds[kind]
  return `${name}类型：${isSmart(meter) ? '智能' : '普通'}${name}${publicMark(kind, meter)}`
}

/** The meter's number and multiplier; empty without a number. */
export function numberLine(kind: MeterKind, meter: Partial<MeterRecord>, multiplierUnit = '倍') {
  const device_no = textOf(meter.device_no)
  const beilv = kind === 'electric' && figure(meter.beilv, '')
  return (
    device_no && `${meterKinds[kind].name}编号：${device_no}${beilv ? ` （${beilv}${multiplierUnit}）` : ''}`
  )
}

export const readingLine = (kind: MeterKind, { read_num }: MeterRecord) =>
  `当前读数：${figure(read_num, '0.00')}${meterKinds[kind].unit}`

export const readTimeLine = ({ read_time }: MeterRecord) => textOf(read_time) && `抄读时间：${read_time}`

/** The lines of a meter on its room's page. */
export const meterLines = (kind: MeterKind, meter: MeterRecord) =>
  [
    `${readingLine(kind, meter)}（${chargeWord(meter)}）`,
    numberLine(kind, meter),
    typeLine(kind, meter),
    readTimeLine(meter),
  ].filter(Boolean)

/** The price with two decimals, or more if it has more. */
function priceText(price: Figure) {
  if (isEmptyFigure(price)) return '暂未设置'
  const rounded = toBig(price).toFixed(2)
  return toBig(price).eq(rounded) ? rounded : toBig(price).toFixed()
}

/** The unit price or charge scheme of a prepaid meter, for a `<FigureRow>`. */
export function meterPricing(kind: MeterKind, { chargeSchemeInfo, price }: Partial<MeterRecord>) {
  const { fee } = meterKinds[kind]
  const scheme = chargeSchemeInfo?.scheme_name
  return scheme ? { label: `${fee}方案`, text: scheme } : { label: `${fee}单价`, text: priceText(price) }
}

/** Whether all fields of a new meter are filled in. Only the price of water is optional. */
export const isComplete = (kind: MeterKind, meter: NewMeter) =>
  Object.entries(meter).every(
    ([field, value]) => String(value).trim() !== '' || (kind === 'water' && field === 'price'),
  )
