import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import type { UserInfo } from '@/services/user'
import { recordOf } from '@/values/answer'

/** Renews the stored user record. If that fails, the old one stays and the answer is the reason. */
export async function refreshUser() {
  const { token } = session
  const { code, data, msg } = await $https.tryGet<UserInfo>($api.user.getUserInfo)
  const user = code === 200 && recordOf(data)
  if (!user) return (code !== 200 && msg) || '加载失败'
  // A late answer must not bring back who has logged out.
  if (session.token === token) session.user = user
}
