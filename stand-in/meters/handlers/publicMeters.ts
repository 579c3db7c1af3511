import { ownRecords } from '../../access'
import {
  containsKeyword,
  done,
  findOrRefuse,
  matches,
  pageOf,
  refuse,
  toArray,
  type Call,
  type Fields,
  type Handlers,
} from '../../call'
import { required } from '../../checks'
import { remove } from '../../world'
import { deviceTypes, isNumber, ownMeter } from '../meters'
import type { Meter } from '../records'

const ownScheme = (call: Call) =>
  findOrRefuse(ownRecords(call, call.world.publicSchemes), call.id, '公摊方案')
const schemeType = ({ data }: Call) =>
  ['1', '2'].find((type) => type === String(data.scheme_type)) ?? refuse('请选择计费方案')

const setPublic = (kind: Meter['kind']) => (call: Call) => {
  const { world, data } = call
  const meter = ownMeter(call, kind)
  if (meter.is_public) refuse('该设备已是公摊表')
  if (meter.room_id !== null) refuse('已绑定房间的设备不能设为公摊表')
  if (!matches(data.property_id, meter.property_id)) refuse('该设备不属于所选物业')
  const scheme = {
    id: ++world.lastId,
    meter_id: meter.id,
    property_id: meter.property_id,
    scheme_name: required(data.scheme_name, '请输入公摊方案名称'),
    scheme_type: schemeType(call),
    proportion_type: 1,
    price: '0.00',
    charging_room: [],
  }
  world.publicSchemes.unshift(scheme)
  meter.is_public = 1
  return done('设置成功', { id: scheme.id })
}

export const publicElectric: Handlers<'hardware'> = { eleMeterSetPublic: setPublic('electric') }
export const publicWater: Handlers<'watermeterhe'> = { waterMeterSetPublic: setPublic('water') }

export const publicb: Handlers<'publicb'> = {
  publicDeviceList(call) {
    const { world, data } = call
    const found = ownRecords(call, world.publicSchemes).filter(
      (scheme) =>
        matches(data.property_id, scheme.property_id) &&
        containsKeyword(scheme.scheme_name, data.scheme_name),
    )
    return pageOf(found, data, ({ id, scheme_name, scheme_type, property_id, meter_id }) => {
      const { kind, device_name, device_no } = findOrRefuse(world.meters, meter_id)
      return {
        id,
        scheme_name,
        scheme_type,
        property_id,
        device_type: String(deviceTypes[kind]),
        property: { name: findOrRefuse(world.properties, property_id).name },
        device_info: { device_name, device_no },
      }
    })
  },

  publicDeviceDetail(call) {
    const { price, proportion_type, charging_room } = ownScheme(call)
    return { price, proportion_type, charging_room }
  },

  schemeConfig(call) {
    const { scheme_name, proportion_type, price, room_data } = call.data
    const scheme = ownScheme(call)
    const rooms = call.world.rooms.filter(({ property_id }) => property_id === scheme.property_id)
    const charging_room = toArray<Fields>(room_data).map(({ room_id, calc_proportion }) => ({
      room_id: findOrRefuse(rooms, room_id, '房间').id,
      calc_proportion: String(calc_proportion ?? ''),
    }))
    required(scheme_name, '请输入公摊方案名称')
    if (!isNumber(price) || !Number(price)) refuse('请输入正确的单价')
    if (!charging_room.length) refuse('请选择公摊房间')
    Object.assign(scheme, {
      scheme_name,
      scheme_type: schemeType(call),
      proportion_type: Number(proportion_type),
      price: String(price),
      charging_room,
    })
    return done('设置成功')
  },

  publicDeviceDelete(call) {
    const { id, meter_id } = ownScheme(call)
    findOrRefuse(call.world.meters, meter_id).is_public = 0
    remove(call.world.publicSchemes, (scheme) => scheme.id === id)
    return done('删除成功')
  },
}
