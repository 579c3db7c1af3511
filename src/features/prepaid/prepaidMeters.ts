import { linkTo, openPage } from '@/framework'
import { $api } from '@/services/api'
import type { Id } from '@/values/id'

/** The endpoints and pages of prepaid electric and water meters. Their texts are in `meterKinds`. */
export const prepaidMeters = {
  electric: {
    api: {
      list: $api.hardware.getElectricMeterList,
      create: $api.hardware.electricMeterInfo,
      setPrice: $api.hardware.eleMeterPrice,
      recharge: $api.hardware.eleMeterRecharge,
      refund: $api.hardware.eleMeterRefund,
      shareUrl: $api.hardware.eleShareUrl,
    },
    pages: {
      add: 'pages/yfprepaid_he/electric_he/add_elecmnt',
      balance: 'pages/yfprepaid_he/electric_he/yc_presto',
      log: 'pages/yfprepaid_he/electric_he/ycelec_log',
    },
    openMeter: (electric_meter_id: Id, device_no: string, go = openPage) =>
      go('pages/smartyjbox/electricitylog', { electric_meter_id, device_no }),
    addScheme: linkTo('pages/billscheme_he/electrme_he/add_electrme'),
  },
  water: {
    api: {
      list: $api.watermeterhe.getWaterMeterList,
      create: $api.watermeterhe.addWaterMeter,
      setPrice: $api.watermeterhe.waterMeterPrice,
      recharge: $api.watermeterhe.waterMeterRecharge,
      refund: $api.watermeterhe.waterMeterRefund,
      shareUrl: $api.watermeterhe.watShareUrl,
    },
    pages: {
      add: 'pages/yfprepaid_he/waterm_he/add_waterm',
      balance: 'pages/yfprepaid_he/waterm_he/ycsb_presto',
      log: 'pages/yfprepaid_he/waterm_he/ycsbelec_log',
    },
    openMeter: (water_meter_id: Id, device_no: string, go = openPage) =>
      go('pages/smartyjbox/watermeterhe/waterlog', { water_meter_id, device_no }),
    addScheme: linkTo('pages/billscheme_he/waterme_he/add_waterme'),
  },
} as const

type Pages = (typeof prepaidMeters)[keyof typeof prepaidMeters]['pages']
export type PrepaidMeterPage<K extends keyof Pages> = Pages[K]

/**
 * Recognises a repeated top-up or refund by the device number, since a meter has other ids and paths among the prepaid
 * meters than among the rooms' balances.
 */
export const dedupeByDevice = (operation: '预存' | '退费', device_no?: string) =>
  device_no ? { dedupeKey: `${operation} ${device_no}` } : {}
