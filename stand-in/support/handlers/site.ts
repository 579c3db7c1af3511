import type { Handlers } from '../../call'
import { site } from '../catalogue'
import { agreements } from '../seed/agreements'

const isOutdated = (version: unknown) => {
  const parts = String(version).split('.').map(Number)
  const newest = site.app_version.split('.').map(Number)
  const first = newest.findIndex((part, index) => part !== parts[index])
  return first >= 0 && (parts[first] ?? 0) < (newest[first] ?? 0)
}

export const base: Handlers<'base'> = {
  checkUpdate: ({ data }) =>
    isOutdated(data.app_version)
      ? { force: 0, apk_download_url: '', download_url: `${site.domain}download` }
      : {},
  siteInfo: () => site,
  agreementInfo: ({ data }) => agreements[data.type] ?? '',
}
