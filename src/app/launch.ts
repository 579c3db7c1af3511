import { relaunch, type Query, type RouteName } from '@/framework'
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
