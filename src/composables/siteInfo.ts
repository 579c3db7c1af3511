import { storage, toast } from '../framework'
import { $api, type Path } from '../services/api'
import { $https } from '../services/https'

async function refresh(key: string, path: Path<'GET'>) {
  const { code, data, msg } = await $https.get(path)
  if (code === 200) storage.set(key, data)
  else toast(msg)
}

/** Renews what the service tells of itself and of its SMS codes; `session` holds both. */
export function useSiteInfo() {
  refresh('smsConfig', $api.login.getSmsConfig)
  refresh('siteInfo', $api.base.siteInfo)
}
