import { storage, toast } from '@/framework'
import { $api, type Path } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'

type RequestOptions = { quiet?: boolean; timeout?: number }
/** Options for a reload that the user doesn't wait for: no message if there is no response. */
const background = { quiet: true }

async function refresh(key: string, path: Path<'GET'>, options: RequestOptions) {
  const { code, data, msg } = await $https.get(path, {}, options)
  if (code === 200) storage.set(key, data)
  else toast(msg)
}

/** Reloads the service's contact data, which `session.siteInfo` returns. */
export const refreshSiteInfo = () => refresh('siteInfo', $api.base.siteInfo, background)
export const refreshSmsConfig = (options: RequestOptions = background) =>
  refresh('smsConfig', $api.login.getSmsConfig, options)

/** Reloads `session.siteInfo` and `session.smsConfig`. */
export function refreshSiteInfoAndSmsConfig() {
  // If both are stored already, let the page's own requests go first.
  const delay = session.siteInfo && session.smsConfig ? 1500 : 0
  setTimeout(() => Promise.all([refreshSmsConfig(), refreshSiteInfo()]), delay)
}
