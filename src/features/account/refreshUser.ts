import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import type { UserInfo } from '@/services/user'
import { recordOf } from '@/values/answer'

/** Reloads the user record. If that fails, the old one stays and the error message is returned. */
export async function refreshUser() {
  const { token } = session
  const { code, data, msg } = await $https.tryGet<UserInfo>($api.user.getUserInfo)
  const user = code === 200 && recordOf(data)
  if (!user) return (code !== 200 && msg) || '加载失败'
  // The user may have logged out or changed meanwhile.
  if (session.token === token) session.user = user
}
