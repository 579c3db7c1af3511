import { watch } from 'vue'
import { parseDeepLink } from '@/device/runtime'
import { refreshUser } from '@/features/account/refreshUser'
import { ask, relaunch, type Query, type RouteName } from '@/framework'
import { topPage } from '@/framework/stack'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { isVerified } from '@/services/user'
import { offerLogin, session } from '@/services/session'
import { updateTabTexts } from '@/services/tabTexts'

export const HOME = 'pages/index/index'

const isLoggedIn = () => session.token.length >= 10

/** Opens the first page, then redirects by the stored login and identity. */
export function launch(route: RouteName = HOME, query?: Query) {
  relaunch(route, query)
  if (!isLoggedIn()) {
    if (route !== 'pages/login/login') relaunch('pages/login/login')
  } else {
    checkIdentity()
  }
  updateTabTexts()
}

/**
 * Only verified users may start as a landlord or choose an identity. The stored user may be older than the
 * verification, so it is reloaded.
 */
async function checkIdentity() {
  const { identity } = session
  const page = topPage.value
  if (!isVerified(session.user)) {
    session.identity = 'tenant'
    await refreshUser()
    if (topPage.value !== page || !isVerified(session.user)) return
    session.identity = identity
    updateTabTexts()
  }
  if (!identity) relaunch('pages/tenantbox/tenantnav')
}

/**
 * Handles a deep link. Any web page may contain one, and following it can bind a device to the account, so the user is
 * asked first.
 */
export async function followLink(url: string) {
  const link = parseDeepLink(url)
  const values = Object.entries(link?.query ?? {})
    .flatMap(([key, value]) => (key === 'type' ? [] : value))
    .join('&')
  // The question shows every value that can name a device, so all but `type`. Links with long texts or unusual
  // characters are ignored: such a text could persuade the user to agree.
  if (!link || !/^[\w:/?=&.%~#-]{1,120}$/.test(values)) return
  // The question waits until the user has logged in and chosen an identity. Only a request shows whether a stored token
  // is still valid.
  if (isLoggedIn()) await $https.tryGet($api.user.getUserInfo, {}, 5000)
  if (!isLoggedIn()) offerLogin()
  const isReady = () => isLoggedIn() && topPage.value?.route !== 'pages/tenantbox/tenantnav'
  if (!isReady()) await new Promise((resolve) => watch(isReady, resolve, { once: true }))
  const question = `外部链接请求打开设备：${values}，并可能将其绑定到您的账号。是否继续？`
  if (await ask(question, { keepOnNavigate: true })) launch(link.route, link.query)
}
