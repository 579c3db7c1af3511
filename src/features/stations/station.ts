import type { SiteIncome } from '@/features/sites/site'
import { $api } from '@/services/api'
import type { Code, Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { ChargingFeeRule } from './feeRule'

export interface ChargingStationRecord {
  id: Id
  name?: Maybe<string>
  /** The device number. */
  sim_key?: Maybe<string>
  /** 1: for e-bikes. */
  device_type?: Maybe<Code>
  /** 1 AC, 2 DC. */
  electric_type?: Maybe<Code>
  port_num?: Figure
  idle_port_num?: Figure
  /** Watts. */
  power_rate?: Figure
  address?: Maybe<string>
  longitude?: Figure
  latitude?: Figure
  /** Metres from the position that was sent, if any. */
  distance?: Figure
  is_online?: Maybe<Code>
  standard?: Maybe<Pick<ChargingFeeRule, 'id' | 'name'>>
}

/** The station, as other records include it. */
export type PilesInfo = Maybe<Pick<ChargingStationRecord, 'name' | 'address'>>

/** The QR code on one port of a station. */
export interface PortCode {
  id: Id
  piles_id?: Maybe<Id>
  port_no?: Maybe<Code>
  code_no?: Maybe<string>
  /** "1": bound. */
  status?: Maybe<Code>
  pilesInfo?: PilesInfo
  add_time?: Maybe<string>
  /** The content of the QR code. */
  linkUrl?: Maybe<string>
}

export const stationIncome: SiteIncome = {
  idField: 'piles_id',
  figures: $api.charstat.cdzdataStatistics,
  periods: {
    day: { tab: '日收益', list: $api.charstat.dayList, page: 'pages/charstat_he/financial_stat/daily_stat' },
    month: {
      tab: '月收益',
      list: $api.charstat.monthList,
      page: 'pages/charstat_he/financial_stat/month_stat',
    },
    year: { tab: '年收益', list: $api.charstat.yearList, page: 'pages/charstat_he/financial_stat/year_stat' },
  },
}
