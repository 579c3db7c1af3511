import { storage, toast } from '@/framework'
import { $api, type Path } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'

async function refresh(key: string, path: Path<'GET'>) {
  const { code, data, msg } = await $https.get(path)
  if (code === 200) storage.set(key, data)
  else toast(msg)
}

/** Renews what the service tells of itself; `session` holds it. */
export const refreshSiteInfo = () => refresh('siteInfo', $api.base.siteInfo)
export const refreshSmsConfig = () => refresh('smsConfig', $api.login.getSmsConfig)

/** Renews the same and how SMS codes are sent, for pages that need either. */
export function useSiteInfo() {
  // What is stored serves meanwhile, so the page's own data goes first.
  const delay = session.siteInfo && session.smsConfig ? 1500 : 0
  setTimeout(() => Promise.all([refreshSmsConfig(), refreshSiteInfo()]), delay)
}
