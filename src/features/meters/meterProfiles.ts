import { openPage, usePage } from '@/framework'
import { $api } from '@/services/api'
import { textOf } from '@/values/answer'
import type { Id } from '@/values/id'
import type { MeterKind, MeterRecord } from './meter'

const { hardware, watermeterhe, yicsb } = $api

/** The endpoints and pages of electric and water meters. Their texts are in `meterKinds`. */
export const meterProfiles = {
  electric: {
    api: {
      list: hardware.getElectricMeterList,
      abnormal: yicsb.abnormalEleMeterList,
      detail: hardware.dbElectricMeterDetail,
      create: hardware.electricMeterInfo,
      update: hardware.dbeditElectricMeter,
      delete: hardware.dbdelElectricMeter,
      switchChargeType: hardware.switchChargeType,
      setPublic: hardware.eleMeterSetPublic,
      on: hardware.turnOnDevice,
      off: hardware.turnOffDevice,
      status: hardware.dbcallEleStatus,
      result: hardware.processResult,
      readByHand: hardware.dbmanualMeterReading,
      dayLog: hardware.dayLogList,
      operationLog: hardware.operateLogList,
    },
    pages: {
      list: 'pages/smartyjbox/electricmeter',
      detail: 'pages/smartyjbox/electricitylog',
      add: 'pages/smartyjbox/addelectric',
      edit: 'pages/smartyjbox/metercollectorhe/editmeters',
      code: 'pages/yfprepaid_he/electric_he/eleqr_code',
      dayLog: 'pages/smartyjbox/electricity_log_list',
      operationLog: 'pages/smartyjbox/brakelog',
    },
    keys: { id: 'electric_meter_id', name: 'electricName', throughCollector: 'newsletter_type' },
  },
  water: {
    api: {
      list: watermeterhe.getWaterMeterList,
      abnormal: yicsb.abnormalWaterMeterList,
      detail: watermeterhe.getWaterMeterDetail,
      create: watermeterhe.addWaterMeter,
      update: watermeterhe.editWaterMeter,
      delete: watermeterhe.delWaterMeter,
      switchChargeType: watermeterhe.sbswitchChargeType,
      setPublic: watermeterhe.waterMeterSetPublic,
      on: watermeterhe.sbturnOnDevice,
      off: watermeterhe.sbturnOffDevice,
      status: watermeterhe.sbQueryStatus,
      result: watermeterhe.waterOperateResult,
      readByHand: watermeterhe.sbmanualMeterReading,
      dayLog: watermeterhe.sbgetDayLogList,
      operationLog: watermeterhe.sbgetOperateLogList,
    },
    pages: {
      list: 'pages/smartyjbox/watermeterhe/watermeter',
      detail: 'pages/smartyjbox/watermeterhe/waterlog',
      add: 'pages/smartyjbox/watermeterhe/addwater',
      edit: 'pages/smartyjbox/watermeterhe/editwater',
      code: 'pages/yfprepaid_he/waterm_he/watqr_code',
      dayLog: 'pages/smartyjbox/watermeterhe/water_log_list',
      operationLog: 'pages/smartyjbox/watermeterhe/brakelog',
    },
    keys: { id: 'water_meter_id', name: 'waterName', throughCollector: 'device_type' },
  },
} as const

type Pages = (typeof meterProfiles)[MeterKind]['pages']
/** The page for electric meters and the one for water meters. */
export type MeterPage<K extends keyof Pages> = Pages[K]

/** The id of the meter in the page's query. */
export function useMeterId(kind: MeterKind) {
  const query: Partial<Record<string, string>> = usePage<MeterPage<'detail'>>().query
  return query[meterProfiles[kind].keys.id] ?? ''
}

export function openMeter(
  kind: MeterKind,
  { id, device_no, roomInfo }: MeterRecord,
  property_id: Id,
  room_id = textOf(roomInfo?.id),
) {
  const { pages, keys } = meterProfiles[kind]
  openPage(pages.detail, {
    [keys.id]: id,
    property_id,
    room_name: textOf(roomInfo?.full_room_name),
    device_no: textOf(device_no),
    room_id,
  })
}
