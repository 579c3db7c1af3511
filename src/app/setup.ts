import { watch, watchEffect } from 'vue'
import IconHome from '~icons/ph/house'
import IconHomeFilled from '~icons/ph/house-fill'
import IconDoor from '~icons/ph/door'
import IconDoorFilled from '~icons/ph/door-fill'
import IconShop from '~icons/ph/storefront'
import IconShopFilled from '~icons/ph/storefront-fill'
import IconMessage from '~icons/ph/chat-circle-dots'
import IconMessageFilled from '~icons/ph/chat-circle-dots-fill'
import IconUser from '~icons/ph/user'
import IconUserFilled from '~icons/ph/user-fill'
import { reportLostPhoto } from '@/device/images'
import { isPhone } from '@/device/platform'
import { hideSplashScreen, quitApp, onAppUrlOpen, onBackButton } from '@/device/runtime'
import { openTextStore } from '@/device/store'
import { connectHistory, readHash } from '@/framework/history'
import { messages } from '@/framework/messages'
import { setupPages, systemBack } from '@/framework/stack'
import { setupStorage, storage } from '@/framework/storage'
import { setTabDot, setupTabs } from '@/framework/tabs'
import { isStaleInput } from '@/framework/touch/tapGuard'
import { session } from '@/services/session'
import { checkUpdate } from '@/services/update'
import { followLink, HOME, launch } from './launch'
import { pages } from './pages'
import { loadTabs } from './screens'

/** Configures the framework for this app and opens the first page. */
export async function setupApp() {
  setupStorage(await openTextStore(['app_token']))
  setupPages({
    pages,
    // The title is for pages without one in `pages`; at present there are none with a title bar.
    defaults: { title: 'Velmont', barColor: '#ffffff' },
    home: HOME,
    quit: quitApp,
  })
  setupTabs([
    { route: 'pages/index/index', text: '首页', icon: IconHome, selectedIcon: IconHomeFilled },
    { route: 'pages/index/real', text: '物业', icon: IconDoor, selectedIcon: IconDoorFilled },
    { route: 'pages/index/shop_index', text: '商城', icon: IconShop, selectedIcon: IconShopFilled },
    { route: 'pages/messagebox/message', text: '消息', icon: IconMessage, selectedIcon: IconMessageFilled },
    { route: 'pages/index/myinfo', text: '我的', icon: IconUser, selectedIcon: IconUserFilled },
  ])
  // The next user must not see the searches of the previous one.
  watch(
    () => session.token,
    () => storage.remove('search_kwd'),
  )
  // Each side of each user has messages of its own.
  watch(
    () => [session.token, session.identity],
    () => setTabDot('pages/messagebox/message', false),
  )
  if (isPhone) {
    launch()
    onBackButton(() => isStaleInput() || systemBack())
    onAppUrlOpen(followLink)
    reportLostPhoto()
  } else {
    const address = readHash()
    launch(address?.route, address?.query)
    connectHistory((link) => followLink(`domolia://${link}`))
    watchOtherTabs()
  }
  setTimeout(hideSplashScreen, 1000)
  // Logged-out users are asked, too: the old version may no longer be able to log in.
  setTimeout(checkUpdate, 1000)
  // A failure is ignored here: opening a tab loads its code again and shows the error.
  setTimeout(() => loadTabs().catch(() => {}), 600)
}

/** All tabs of a browser share one login. After a login as somebody else in another tab, this one restarts. */
function watchOtherTabs() {
  const currentUser = () => session.user?.mobile
  let lastUser: ReturnType<typeof currentUser>
  // Not `watch`: it would not run if the user whom it has seen last logs in again in this tab.
  watchEffect(() => (lastUser = currentUser()))
  function checkUser() {
    if (currentUser() === lastUser) return
    lastUser = currentUser()
    // Closes an open question, such as the offer to log in.
    messages.question.value?.answer(false)
    launch()
  }
  // The other tab stores the user first and then the identity, so wait for both.
  addEventListener('storage', ({ key }) => key === 'app_user_info' && setTimeout(checkUser, 200))
}
