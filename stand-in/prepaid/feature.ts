import type { Feature } from '../feature'
import { prepaidElectric, prepaidWater } from './handlers/prepaid'
import { devceQrcode, userEquipnt } from './handlers/qrcode'
import { residentMeters } from './handlers/residentMeters'
import { records } from './records'
import { addBalances } from './seed/balances'
import { addDeviceCodes } from './seed/deviceCodes'

export default {
  records,
  seeds: {
    63: addDeviceCodes,
    140: addBalances,
  },
  handlers: {
    devceQrcode: [devceQrcode],
    hardware: [prepaidElectric],
    userEquipnt: [userEquipnt, residentMeters],
    watermeterhe: [prepaidWater],
  },
} satisfies Feature
