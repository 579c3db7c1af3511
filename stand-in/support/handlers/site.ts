import type { Handlers } from '../../call'
import { site } from '../catalogue'
import { agreements } from '../seed/agreements'

const isOutdated = (version: unknown) => {
  const parts = String(version).split('.').map(Number)
  const newest = site.app_version.split('.').map(Number)
  const difference = newest.findIndex((part, index) => part !== parts[index])
  return difference >= 0 && (parts[difference] ?? 0) < (newest[difference] ?? 0)
}

export const base: Handlers<'base'> = {
  checkUpdate: ({ data }) =>
    isOutdated(data.app_version)
      ? { force: 0, apk_download_url: '', download_url: `${site.domain}download` }
      : {},
  siteInfo: () => site,
  agreementInfo: ({ data }) => agreements[data.type] ?? '',
}
