import { storage } from '@/framework'
import { $api } from '@/services/api'
import type { SiteInfo } from '@/services/user'
import { useRecord } from '@/ui/record'

/** Loads `session.siteInfo` for a page that has nothing to show without it. */
export const useSiteRecord = ({ idle = false } = {}) =>
  useRecord<SiteInfo>(() => $api.base.siteInfo, { idle, loaded: (site) => storage.set('siteInfo', site) })
