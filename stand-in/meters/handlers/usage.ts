import { ownProperty } from '../../access'
import { done, pageOf, refuse, type Call, type Handlers } from '../../call'
import { isDay } from '../../checks'
import { addDays, daysBetween, monthOf, now, today } from '../../dates'
import { money } from '../../money'
import { fullRoomName, roomFilter } from '../../places'
import { isAbnormal, isNumber, ownMeter } from '../meters'
import type { Meter } from '../records'
import { bandFields, dayLogs, totalOf, usageIn, type MeterDay } from '../usage'

const dayLog = (kind: Meter['kind']) => (call: Call) => {
  const days = dayLogs(call.world, call.data.time || monthOf(today()))(ownMeter(call, kind))
  const rows = days.map(({ day, readings, usages }) => ({
    add_time: day,
    ...bandFields('read_num', readings),
    ...bandFields('use_num', usages, (band) => `${band}_use_num`),
  }))
  return pageOf(rows, call.data)
}

const readByHand = (kind: Meter['kind'], suffixes: string[]) => (call: Call) => {
  const { world, data } = call
  const meter = ownMeter(call, kind)
  const readings = suffixes.map((suffix) => data[`read_num${suffix}`])
  const last = world.manualReadings.filter(({ meter_id }) => meter_id === meter.id).at(-1)?.day ?? ''
  if (meter.is_smart_meter === '1') refuse('智能表无需人工抄表')
  if (!isDay(data.day) || data.day > today()) refuse('抄读日期有误')
  if (data.day === last) refuse('该日已抄表，每日只能抄表一次')
  if (data.day < last) refuse('抄读日期不能早于上次抄表')
  if (!readings.every(isNumber)) refuse('请输入正确的读数')
  if (Number(data.read_num) < Number(meter.read_num)) refuse('读数不能小于上次读数')
  world.manualReadings.push({ meter_id: meter.id, day: data.day, readings: readings.map(Number) })
  Object.assign(meter, { read_num: money(Number(data.read_num)), read_time: data.day + now().slice(10) })
  return done('抄表成功')
}

function metersOf(call: Call, kind: Meter['kind']) {
  const { id } = ownProperty(call, call.data.property_id)
  return call.world.meters.filter((meter) => meter.kind === kind && meter.property_id === id)
}

function summary(call: Call, kind: Meter['kind']) {
  const meters = metersOf(call, kind)
  const silentDays = meters
    .filter(isAbnormal)
    .map(({ read_time }) => daysBetween(read_time.slice(0, 10), today()))
  return {
    month_use_num: usageIn(call.world, meters, monthOf(today())),
    yesterday_use_num: usageIn(call.world, meters, addDays(today(), -1)),
    normal_num: meters.length - silentDays.length,
    abnormal_num: silentDays.length,
    abnormal_days: Math.max(0, ...silentDays),
  }
}

/** A row for each day or month of the period for which there is usage, the latest first. */
function usageRows(call: Call, period: string, by: 'day' | 'month') {
  const rows = new Map<string, Record<Meter['kind'], MeterDay[]>>()
  for (const kind of ['electric', 'water'] as const) {
    for (const entry of metersOf(call, kind).flatMap(dayLogs(call.world, period))) {
      const name = by === 'day' ? entry.day : monthOf(entry.day)
      if (!rows.has(name)) rows.set(name, { electric: [], water: [] })
      rows.get(name)![kind].push(entry)
    }
  }
  return [...rows]
    .sort(([one], [other]) => other.localeCompare(one))
    .map(([name, { electric, water }]) => ({
      [by]: name,
      electric_meter: electric.length ? bandFields('use_num', totalOf(electric)) : undefined,
      water_meter: bandFields('use_num', totalOf(water)),
    }))
}

export const electricUsage: Handlers<'hardware'> = {
  dayLogList: dayLog('electric'),
  dbmanualMeterReading: readByHand('electric', ['', '_j', '_f', '_p', '_g']),
}

export const waterUsage: Handlers<'watermeterhe'> = {
  sbgetDayLogList: dayLog('water'),
  sbmanualMeterReading: readByHand('water', ['']),
}

export const propertyUsage: Handlers<'hardware'> = {
  deviceCountList: (call) => ({
    electric_meter: summary(call, 'electric'),
    water_meter: summary(call, 'water'),
  }),
  getDeviceDayCountList: (call) => usageRows(call, call.data.month || monthOf(today()), 'day'),
  getDeviceMonthCountList: (call) => usageRows(call, call.data.year || today().slice(0, 4), 'month'),

  getRoomDeviceCountList(call) {
    const { world, data } = call
    const property = ownProperty(call, data.property_id)
    const isWanted = roomFilter(call)
    const rooms = world.rooms.filter(({ id, property_id }) => property_id === property.id && isWanted(id))
    const figures = (room: number, kind: Meter['kind']) =>
      world.meters
        .filter((meter) => meter.room_id === room && meter.kind === kind)
        .map((meter) => ({
          status: meter.status,
          device_status: meter.device_status,
          read_num: meter.read_num,
          month_use_num: usageIn(call.world, [meter], data.month || monthOf(today())),
        }))
    return pageOf(rooms, data, (room) => ({
      room_id: room.id,
      room_name: fullRoomName(world, room),
      hardware: { electric_meter: figures(room.id, 'electric'), water_meter: figures(room.id, 'water') },
    }))
  },
}
