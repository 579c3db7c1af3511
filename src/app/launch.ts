import { watch } from 'vue'
import { readLink } from '@/device/runtime'
import { refreshUser } from '@/features/account/refreshUser'
import { ask, relaunch, type Query, type RouteName } from '@/framework'
import { topPage } from '@/framework/stack'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { isVerified } from '@/services/user'
import { offerLogin, session } from '@/services/session'
import { setBottomTabBar } from '@/services/tabTexts'

export const HOME = 'pages/index/index'

const isLoggedIn = () => session.token.length >= 10

/** Opens the first page and sends the user on by what the phone knows of the login. */
export function launch(route: RouteName = HOME, query?: Query) {
  relaunch(route, query)
  if (!isLoggedIn()) {
    if (route !== 'pages/login/login') relaunch('pages/login/login')
  } else {
    takeSide()
  }
  setBottomTabBar()
}

/** Only who is verified may start as a landlord, or choose. The phone may not know yet that the review has passed. */
async function takeSide() {
  const { identity } = session
  const page = topPage.value
  if (!isVerified(session.user)) {
    session.identity = 'tenant'
    await refreshUser()
    if (topPage.value !== page || !isVerified(session.user)) return
    session.identity = identity
    setBottomTabBar()
  }
  if (!identity) relaunch('pages/tenantbox/tenantnav')
}

/** Follows a link that has opened the app. Any web page may hold one, and it can bind a device to the user. */
export async function followLink(url: string) {
  const link = readLink(url)
  const names = Object.entries(link?.query ?? {})
    .flatMap(([key, value]) => (key === 'type' ? [] : value))
    .join('&')
  // All of it, since the service reads all of it; but no words that could talk the user into it.
  if (!link || !/^[\w:/?=&.%~#-]{1,120}$/.test(names)) return
  // Whoever has to log in or choose a side first is asked afterwards. Only the service knows whether a login still holds.
  if (isLoggedIn()) await $https.tryGet($api.user.getUserInfo, {}, 5000)
  if (!isLoggedIn()) offerLogin()
  const isReady = () => isLoggedIn() && topPage.value?.route !== 'pages/tenantbox/tenantnav'
  if (!isReady()) await new Promise((resolve) => watch(isReady, resolve, { once: true }))
  const question = `应用外的链接请求打开设备：${names}，并可能将其绑定到您的账号，确定继续吗？`
  if (await ask(question, { keepOnNavigate: true })) launch(link.route, link.query)
}
