import type { Feature } from '../feature'
import { prepaidElectric, prepaidWater } from './handlers/prepaid'
import { devceQrcode, userEquipnt } from './handlers/qrcode'
import { residentMeters } from './handlers/residentMeters'
import { homeDevices, roomBalances } from './handlers/roomDevices'
import { records } from './records'
import { addBalances } from './seed/balances'
import { addDeviceCodes } from './seed/deviceCodes'
import { addPrepaidHome } from './seed/prepaidHome'

export default {
  records,
  seeds: {
    63: addDeviceCodes,
    140: addBalances,
    231: addPrepaidHome,
  },
  handlers: {
    devceQrcode: [devceQrcode],
    hardware: [prepaidElectric, roomBalances],
    tenantlink: [homeDevices],
    userEquipnt: [userEquipnt, residentMeters],
    watermeterhe: [prepaidWater],
  },
} satisfies Feature
