import { $api } from '@/services/api'
import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** A device that connects smart meters to the service. Electric and water meters have separate ones. */
export interface CollectorRecord {
  id: Id
  device_name?: Maybe<string>
  device_no?: Maybe<Code>
  /** 1 online; 0 and 2 offline. */
  status?: Maybe<Code>
  property?: Maybe<{ name?: Maybe<string> }>
  add_time?: Maybe<string>
}

export const collectorProfiles = {
  electric: {
    api: {
      list: $api.hardware.dbgetCollectorList,
      create: $api.hardware.dbaddCollector,
      update: $api.hardware.dbeditCollector,
      delete: $api.hardware.dbdelCollector,
    },
    pages: {
      list: 'pages/smartyjbox/metercollectorhe/metercollector',
      add: 'pages/smartyjbox/metercollectorhe/addcollector',
      edit: 'pages/smartyjbox/metercollectorhe/editcollector',
    },
  },
  water: {
    api: {
      list: $api.watermeterhe.getCollectorList,
      create: $api.watermeterhe.addCollector,
      update: $api.watermeterhe.editCollector,
      delete: $api.watermeterhe.delCollector,
    },
    pages: {
      list: 'pages/smartyjbox/watermeterhe/waterlist',
      add: 'pages/smartyjbox/watermeterhe/addcollector',
      edit: 'pages/smartyjbox/watermeterhe/editcollector',
    },
  },
} as const

type Pages = (typeof collectorProfiles)[keyof typeof collectorProfiles]['pages']
export type CollectorPage<K extends keyof Pages> = Pages[K]
