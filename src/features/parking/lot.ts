import type { SiteIncome } from '@/features/sites/site'
import { $api } from '@/services/api'
import type { Code, Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface ParkingLotRecord {
  id: Id
  name?: Maybe<string>
  username?: Maybe<string>
  mobile?: Maybe<Code>
  /** 1: charged; anything else is free. */
  charge_type?: Maybe<Code>
  /** 1: in use; anything else is closed. */
  is_show?: Maybe<Code>
  stall_num?: Figure
  vacancy_num?: Figure
  online?: Maybe<Code>
}

const PAGES = 'pages/parkinglot_he/parkinglot_stat'

export const lotIncome: SiteIncome = {
  idField: 'parking_id',
  figures: $api.parkingc.finadDataStatistics,
  periods: {
    day: { tab: '日数据', list: $api.parkingc.financeTcayList, page: `${PAGES}/daily_stat` },
    month: { tab: '月数据', list: $api.parkingc.financeTconthList, page: `${PAGES}/month_stat` },
    year: { tab: '年数据', list: $api.parkingc.financeTcearList, page: `${PAGES}/year_stat` },
  },
}
