import { ownProperties } from '../../access'
import { done, refuse, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { addMeter } from '../../meters/meters'
import { add } from '../../world'

function codeOf({ world, data }: Call) {
  const code = world.deviceCodes.find((one) => one.code === data.code) ?? refuse('二维码不存在')
  return { code, meter: world.meters.find(({ id }) => id === code.meter_id) }
}

export const devceQrcode: Handlers<'devceQrcode'> = {
  /** The text of a QR code contains `code=`, or the device's number as `no=` with its `type=`. */
  decodeCode({ data }) {
    const text = String(data.qrcode ?? '')
    const value = (name: string) => new RegExp(`[?&]${name}=([^&]*)`).exec(text)?.[1]
    if (!value('code') && !value('no')) refuse('无法识别的二维码')
    return { code: value('code'), device_no: value('no'), type: value('type') }
  },

  queryCodeInfo(call) {
    const { code, meter } = codeOf(call)
    const info = {
      status: code.isValid ? '1' : '0',
      device_type: code.device_type,
      is_bind: meter !== undefined,
      is_self: ownProperties(call).some(({ id }) => id === meter?.property_id),
      device_id: meter?.id,
      device_info: meter && { device_no: meter.device_no },
    }
    return code.isValid ? info : done('该二维码已失效', info)
  },

  deviceQrcodeBind(call) {
    const { world, data } = call
    const { code, meter } = codeOf(call)
    const [property] = ownProperties(call)
    if (!code.isValid || meter) refuse('该设备已被绑定')
    required(data.device_name, '请输入设备名称')
    if (!(Number(data.price || 0) >= 0)) refuse('请输入正确的单价')
    if (!property) refuse('请先添加物业')
    code.meter_id = addMeter(world, {
      kind: code.device_type === '2' ? 'water' : 'electric',
      property_id: property.id,
      device_name: data.device_name,
      device_no: code.code,
      charge_type: 2,
      price: data.price,
    }).id
    return done('添加成功')
  },
}

export const userEquipnt: Handlers<'userEquipnt'> = {
  /** A resident adds a prepaid meter by its code or number. */
  bindDevice(call) {
    const { world, user, data } = call
    const meter = data.device_no
      ? world.meters.find(({ device_no }) => device_no === data.device_no)
      : codeOf(call).meter
    if (!meter) refuse('未找到该设备，请联系物业')
    if (meter.charge_type !== 2) refuse('该设备不是预付费设备')
    const existing = world.residentDevices.find(
      ({ user_id, meter_id }) => user_id === user.id && meter_id === meter.id,
    )
    return {
      device_id: (existing ?? add(world, world.residentDevices, { user_id: user.id, meter_id: meter.id })).id,
    }
  },
}
