import { deleteOpenedDocument } from '@/device/documents'
import { ask, relaunch, storage } from '@/framework'
import { stack, topPage } from '@/framework/stack'
import type { IdentityRecord, SiteInfo, SmsConfig, UserInfo } from './user'

/** The current user, as stored on the phone. */
export const session = {
  /** Empty when logged out. */
  get token() {
    return storage.get<string>('app_token') ?? ''
  },
  get user() {
    return storage.get<UserInfo>('app_user_info')
  },
  set user(user: UserInfo | undefined) {
    storage.set('app_user_info', user)
  },
  get identity() {
    return storage.get<IdentityRecord>('user_shenfId')?.identityName
  },
  set identity(identityName: IdentityRecord['identityName'] | undefined) {
    storage.set('user_shenfId', { identityName })
  },
  /** Whether the resident's side is shown. Without an identity it is the landlord's. */
  get isTenant() {
    return this.identity === 'tenant'
  },
  get siteInfo() {
    return storage.get<SiteInfo>('siteInfo')
  },
  get smsConfig() {
    return storage.get<SmsConfig>('smsConfig')
  },

  start(token: string, user: UserInfo | undefined) {
    storage.set('app_token', token)
    storage.set('app_user_info', user)
  },
  /** Logs out on this phone. The identity is kept for the next login. */
  end() {
    storage.remove('app_token')
    storage.remove('app_user_info')
    // The chosen smart-home gateway isn't the next user's.
    storage.remove('hq_gatewayId')
    deleteOpenedDocument()
  },
}

export function openLogin() {
  if (topPage.value?.route !== 'pages/login/login') relaunch('pages/login/login')
}

let isOffered = false

/** Asks whether to log in again after the login has expired; only once, even if several requests fail. */
export async function offerLogin(text = '你处于未登录状态，是否前往登录？') {
  // Already logging in: don't discard what was typed there, even while the agreement is open above it.
  if (isOffered || stack.pagesAbove.some(({ route }) => route.startsWith('pages/login/'))) return
  isOffered = true
  const accepted = await ask(text, { confirm: '登录', keepOnNavigate: true })
  isOffered = false
  if (accepted) openLogin()
}
