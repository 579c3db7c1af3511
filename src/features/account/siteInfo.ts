import { storage, toast } from '@/framework'
import { $api, type Path } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'

/** Resolves with the reply's code, 0 if there is no response. With `quiet`, a missing response isn't reported. */
async function refresh(key: string, path: Path<'GET'>, { quiet = true } = {}) {
  const { code, data, msg } = await $https.tryGetWithRetry(path, {})
  if (code === 200) storage.set(key, data)
  else if (code || !quiet) toast(msg)
  return code
}

/** Reloads the service's contact data, which `session.siteInfo` returns. */
export const refreshSiteInfo = () => refresh('siteInfo', $api.base.siteInfo)
export const refreshSmsConfig = (options?: { quiet: boolean }) =>
  refresh('smsConfig', $api.login.getSmsConfig, options)

/** Reloads `session.siteInfo` and `session.smsConfig`. */
export function refreshSiteInfoAndSmsConfig() {
  // If both are stored already, let the page's own requests go first.
  const delay = session.siteInfo && session.smsConfig ? 1500 : 0
  setTimeout(() => Promise.all([refreshSmsConfig(), refreshSiteInfo()]), delay)
}
