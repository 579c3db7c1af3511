import type { ShownState } from '@/ui/tone'
import { isNothing, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { figure, isEmptyFigure, toBig } from '@/values/money'
import { isSame } from '@/values/option'

export interface MeterRecord {
  id: Id
  device_name?: Maybe<string>
  device_no?: Maybe<Id>
  /** 1 online, 0 not connected, 2 offline. */
  status?: Maybe<Code>
  /** 1 switched on, 2 switched off; counts only while online. */
  device_status?: Maybe<Code>
  /** 1: works remotely; the others are read by hand. */
  is_smart_meter?: Maybe<Code>
  /** 1: its use is shared out among rooms. */
  is_public?: Maybe<Code>
  /** 1 postpaid, 2 prepaid. */
  charge_type?: Maybe<Code>
  /** Multiplier; means nothing on a water meter. */
  beilv?: Figure
  read_num?: Figure
  read_time?: Maybe<string>
  /** Money left on a prepaid meter. */
  balance?: Figure
  /** Unit price; a scheme takes its place. */
  price?: Figure
  charge_scheme_id?: Maybe<Id>
  chargeSchemeInfo?: Maybe<{ scheme_name?: Maybe<string> }>
  roomInfo?: Maybe<{ id?: Maybe<Id>; full_room_name?: Maybe<string> }>
  property?: Maybe<{ id?: Maybe<Id>; name?: Maybe<string> }>
  collector?: Maybe<{ id?: Maybe<Id>; device_no?: Maybe<Id> }>
  /** 1: an electric meter works through a collector. */
  newsletter_type?: Maybe<Code>
  /** 1: a water meter works through a collector. This is not the kind of device. */
  device_type?: Maybe<Code>
}

/** A meter as the forms that add some send it. */
export interface NewMeter {
  device_name: string
  device_no: string
  initial_number: Figure
  beilv?: Figure
  charge_type: Id
  price?: Figure
}

/** What differs between electric and water meters. `type` is how the service calls the kind. */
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
    use: '用电',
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
    use: '用水',
  },
}
export type MeterKind = keyof typeof meterKinds

export const meterKindOf = (type: unknown) =>
  (['electric', 'water'] as const).find((kind) => isSame(meterKinds[kind].type, type))

export function meterState(kind: MeterKind, { status, device_status }: Partial<MeterRecord>): ShownState {
  const { on, off } = meterKinds[kind]
  const isConnected = isSame(status, 1)
  if (isConnected && isSame(device_status, 1)) return { text: on, tone: 'paid' }
  if (isConnected && isSame(device_status, 2)) return { text: off, tone: 'overdue' }
  const isOffline = isConnected
    ? isSame(device_status, 0)
    : isNothing(status) || isSame(status, 0) || isSame(status, 2)
  return { text: isOffline ? '离线中' : '', tone: 'offline' }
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

/** The number with its multiplier; empty without a number. */
export function numberLine(kind: MeterKind, meter: Partial<MeterRecord>, times = '倍') {
  const device_no = textOf(meter.device_no)
  const beilv = kind === 'electric' && figure(meter.beilv, '')
  return device_no && `${meterKinds[kind].name}编号：${device_no}${beilv ? ` （${beilv}${times}）` : ''}`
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

/** With two decimals at least, and with more where the price has more. */
function priceText(price: Figure) {
  if (isEmptyFigure(price)) return '暂未设置'
  const rounded = toBig(price).toFixed(2)
  return toBig(price).eq(rounded) ? rounded : toBig(price).toFixed()
}

/** What a prepaid meter's use costs, as a figure with its name. */
export function meterPricing(kind: MeterKind, { chargeSchemeInfo, price }: Partial<MeterRecord>) {
  const { fee } = meterKinds[kind]
  const scheme = chargeSchemeInfo?.scheme_name
  return scheme ? { label: `${fee}方案`, text: scheme } : { label: `${fee}单价`, text: priceText(price) }
}

/** Whether a new meter has all it needs. The price of water may be set later. */
export const isComplete = (kind: MeterKind, meter: NewMeter) =>
  Object.entries(meter).every(
    ([field, value]) => String(value).trim() !== '' || (kind === 'water' && field === 'price'),
  )
