import { readLink } from '@/device/runtime'
import { refreshUser } from '@/features/account/refreshUser'
import { ask, relaunch, type Query, type RouteName } from '@/framework'
import { topPage } from '@/framework/stack'
import { isVerified } from '@/services/user'
import { session } from '@/services/session'
import { setBottomTabBar } from '@/services/tabTexts'

export const HOME = 'pages/index/index'

/** Opens the first page and sends the user on by what the phone knows of the login. */
export function launch(route: RouteName = HOME, query?: Query) {
  relaunch(route, query)
  if (session.token.length < 10) {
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

let lastFollowed: Promise<unknown> = Promise.resolve()

/**
 * Follows a link that has opened the app. Any web page may hold one, and it can bind a device to the user. Each has a
 * question of its own, even if two read the same.
 */
export function followLink(url: string) {
  const link = readLink(url)
  const { q, device_no, code }: Partial<Record<string, string>> = link?.query ?? {}
  // The end tells one device from another, and no words of the link's own reach the question.
  const device = /([\w=&-]{1,24})[^\w=&-]*$/.exec(q || device_no || code || '')?.[1]
  const question = `应用外的链接请求打开设备：${device}，并可能将其绑定到您的账号，确定继续吗？`
  lastFollowed = lastFollowed.then(async () => {
    if (link && device && (await ask(question, { stays: true }))) launch(link.route, link.query)
  })
}
