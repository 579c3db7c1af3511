import { ref } from 'vue'
import { loading, relaunch, toast } from '@/framework'
import type { ApiReply } from '@/services/https'
import { session } from '@/services/session'
import { updateTabTexts } from '@/services/tabTexts'
import { isVerified, type UserInfo } from '@/services/user'
import { recordOf, type Maybe } from '@/values/answer'

export const loginAgreements = [
  { type: 1, name: '用户协议' },
  { type: 2, name: '隐私政策' },
]
export const mustAgreeText = '请阅读并同意《用户协议》和《隐私政策》'

interface LoginResult {
  token: string
  userInfo?: Maybe<UserInfo>
}

/** Runs after every successful login. */
export function enterApp({ token, userInfo }: LoginResult) {
  session.start(token, recordOf(userInfo))
  if (isVerified(userInfo) && !session.identity) {
    session.identity = 'owner'
    return relaunch('pages/tenantbox/tenantnav')
  }
  if (!isVerified(userInfo)) session.identity = 'tenant'
  updateTabTexts()
  // Closes the tabs of a previous user.
  relaunch('pages/index/index')
}

interface Login {
  check: () => string | undefined
  send: () => Promise<ApiReply<unknown>>
  onError?: () => void
}

/** Used by all login forms: stores the login and opens the first page. */
export function useLogin() {
  const busy = ref(false)

  async function login({ check, send, onError }: Login) {
    if (busy.value) return
    const error = check()
    if (error) return toast(error)
    busy.value = true
    const hideLoading = loading.show()
    try {
      const { code, data, msg } = await send()
      const result = data as Maybe<LoginResult>
      if (code === 200 && result?.token) return enterApp(result)
      toast((code !== 200 && msg) || '登录失败')
      onError?.()
    } finally {
      hideLoading()
      busy.value = false
    }
  }
  return { busy, login }
}
