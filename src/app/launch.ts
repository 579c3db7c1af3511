import { readLink } from '@/device/runtime'
import { ask, relaunch, type Query, type RouteName } from '@/framework'
import { isVerified } from '@/services/user'
import { session } from '@/services/session'
import { setBottomTabBar } from '@/services/tabTexts'

export const HOME = 'pages/index/index'

/** Opens the first page and sends the user on by what the phone knows of the login. */
export function launch(route: RouteName = HOME, query?: Query) {
  relaunch(route, query)
  if (session.token.length < 10) {
    if (route !== 'pages/login/login') relaunch('pages/login/login')
  } else if (!isVerified(session.user)) {
    session.identity = 'tenant'
  } else if (!session.identity) {
    relaunch('pages/tenantbox/tenantnav')
  }
  setBottomTabBar()
}

/** Follows a link that has opened the app. Any web page may hold one, and it can bind a device to the user. */
export async function followLink(url: string) {
  const link = readLink(url)
  const question = '应用外的链接请求打开一台设备，并可能将其绑定到您的账号，确定继续吗？'
  if (link && (await ask(question, { stays: true }))) launch(link.route, link.query)
}
