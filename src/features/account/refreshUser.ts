import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import type { UserInfo } from '@/services/user'
import { recordOf } from '@/values/answer'

/**
 * Reloads the user record. If that fails, the old one stays and the error message is returned. A response for a former
 * user is ignored.
 */
export async function refreshUser() {
  const { token } = session
  const { code, data, msg } = await $https.tryGet<UserInfo>($api.user.getUserInfo)
  // Without a token, the login may have expired just now.
  if (session.token && session.token !== token) return
  const user = code === 200 && recordOf(data)
  if (!user) return (code !== 200 && msg) || '加载失败'
  if (session.token) session.user = user
}
