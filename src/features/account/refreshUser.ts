import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import type { UserInfo } from '@/services/user'

/** Renews the stored user record; `false` when the service refuses it. */
export async function refreshUser() {
  const { token } = session
  const { code, data } = await $https.get<UserInfo>($api.user.getUserInfo)
  // A late answer must not bring back who has logged out.
  if (code === 200 && session.token === token) session.user = data
  return code === 200
}
