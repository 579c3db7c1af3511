import { done, findOrRefuse, type Call, type Handlers } from '../../call'
import { ownMeter } from '../../meters/meters'
import type { Meter } from '../../meters/records'
import { balanceLog, moveMoney } from '../balance'

/** The landlord's handlers for the prices and balances of one kind of meter. */
function prepaidHandlers(kind: Meter['kind']) {
  const device_type = kind === 'electric' ? '1' : '2'
  const meterOf = (call: Call) => ownMeter(call, kind)

  return {
    setPrice(call: Call) {
      const { price, charge_scheme_id } = call.data
      const meter = meterOf(call)
      if (charge_scheme_id) {
        const schemes = call.world.chargeSchemes.filter((scheme) => scheme.device_type === device_type)
        meter.charge_scheme_id = findOrRefuse(schemes, charge_scheme_id, '计费方案').id
        meter.price = ''
      } else {
        meter.charge_scheme_id = ''
        meter.price = String(price ?? '')
      }
      return done('设置成功')
    },

    recharge: (call: Call) => moveMoney(call, meterOf(call), '预存'),
    refund: (call: Call) => moveMoney(call, meterOf(call), '退费'),
    log: (call: Call) => balanceLog(call, meterOf(call)),

    /** The address in the QR code on the meter's sticker. A meter without a sticker gets one. */
    shareUrl(call: Call) {
      const { deviceCodes } = call.world
      const meter = meterOf(call)
      let sticker = deviceCodes.find(({ meter_id }) => meter_id === meter.id)
      if (!sticker) {
        sticker = { code: `DM${meter.id}`, device_type, isValid: true, meter_id: meter.id }
        deviceCodes.push(sticker)
      }
      return { url: `https://www.example.com/device?code=${sticker.code}` }
    },
  }
}

const electric = prepaidHandlers('electric')
const water = prepaidHandlers('water')

export const prepaidElectric: Handlers<'hardware'> = {
  eleMeterPrice: electric.setPrice,
  eleMeterRecharge: electric.recharge,
  eleMeterRefund: electric.refund,
  yuerziLogList: electric.log,
  eleShareUrl: electric.shareUrl,
}

export const prepaidWater: Handlers<'watermeterhe'> = {
  waterMeterPrice: water.setPrice,
  waterMeterRecharge: water.recharge,
  waterMeterRefund: water.refund,
  watanceLogList: water.log,
  watShareUrl: water.shareUrl,
}
