import { forgetDocument } from '@/device/documents'
import { ask, relaunch, storage } from '@/framework'
import { topPage } from '@/framework/stack'
import type { IdentityRecord, SiteInfo, SmsConfig, UserInfo } from './user'

/** Who uses the app, as stored on the phone. */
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
  /** The resident's side of the app; without an identity it shows the landlord's. */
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
  /** Forgets the login. The identity stays for the next one. */
  end() {
    storage.remove('app_token')
    storage.remove('app_user_info')
    storage.remove('hq_gatewayId')
    forgetDocument()
  },
}

export function openLogin() {
  if (topPage.value?.route !== 'pages/login/login') relaunch('pages/login/login')
}

let isOffered = false

/** Offers the login page to a user who has lost the login; once, however many requests find out. */
export async function offerLogin(text = '你处于未登录状态，是否前往登录？') {
  // Whoever is logging in by a code keeps what he has typed.
  if (isOffered || topPage.value?.route.startsWith('pages/login/')) return
  isOffered = true
  const accepted = await ask(text, { confirm: '登录', keepOnNavigate: true })
  isOffered = false
  if (accepted) openLogin()
}
