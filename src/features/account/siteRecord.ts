import { useRecord } from '@/data/record'
import { storage } from '@/framework'
import { $api } from '@/services/api'
import type { SiteInfo } from '@/services/user'

/** Loads `session.siteInfo` for a page that can't be shown without it. */
export const useSiteRecord = ({ manual = false } = {}) =>
  useRecord<SiteInfo>(() => $api.base.siteInfo, {
    manual,
    onLoaded: (site) => storage.set('siteInfo', site),
  })
