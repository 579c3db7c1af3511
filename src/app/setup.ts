import { watch, watchEffect } from 'vue'
import IconHome from '~icons/ph/house'
import IconHomeFilled from '~icons/ph/house-fill'
import IconBuilding from '~icons/ph/buildings'
import IconBuildingFilled from '~icons/ph/buildings-fill'
import IconShop from '~icons/ph/storefront'
import IconShopFilled from '~icons/ph/storefront-fill'
import IconMessage from '~icons/ph/chat-circle-dots'
import IconMessageFilled from '~icons/ph/chat-circle-dots-fill'
import IconUser from '~icons/ph/user'
import IconUserFilled from '~icons/ph/user-fill'
import { reportLostPhoto } from '@/device/images'
import { isPhone } from '@/device/platform'
import { closeLaunchScreen, quitApp, watchOpenedBy, watchSystemBack } from '@/device/runtime'
import { openTextStore } from '@/device/store'
import { connectHistory, readAddress } from '@/framework/history'
import { messages } from '@/framework/messages'
import { setupPages, systemBack } from '@/framework/stack'
import { setupStorage, storage } from '@/framework/storage'
import { setTabDot, setupTabs } from '@/framework/tabs'
import { isStaleInput } from '@/framework/touch'
import { session } from '@/services/session'
import { checkUpdate } from '@/services/update'
import { followLink, HOME, launch } from './launch'
import { pages } from './pages'
import { loadTabs } from './screens'

/** Makes the framework this app's own and opens the first page. */
export async function setupApp() {
  setupStorage(await openTextStore(['app_token']))
  setupPages({
    table: pages,
    defaults: { title: 'Velmont', barColor: '#ffffff' },
    home: HOME,
    quit: quitApp,
  })
  setupTabs([
    { route: 'pages/index/index', text: '首页', icon: IconHome, selectedIcon: IconHomeFilled },
    { route: 'pages/index/real', text: '物业', icon: IconBuilding, selectedIcon: IconBuildingFilled },
    { route: 'pages/index/shop_index', text: '商城', icon: IconShop, selectedIcon: IconShopFilled },
    { route: 'pages/messagebox/message', text: '消息', icon: IconMessage, selectedIcon: IconMessageFilled },
    { route: 'pages/index/myinfo', text: '我的', icon: IconUser, selectedIcon: IconUserFilled },
  ])
  // The next user finds neither the last one's searches nor a dot for their messages.
  watch(
    () => session.token,
    () => {
      storage.remove('search_kwd')
      setTabDot(3, false)
    },
  )
  if (isPhone) {
    launch()
    watchSystemBack(() => isStaleInput() || systemBack())
    watchOpenedBy(followLink)
    reportLostPhoto()
  } else {
    const address = readAddress()
    launch(address?.route, address?.query)
    connectHistory((link) => followLink(`domolia://${link}`))
    watchOtherTabs()
  }
  setTimeout(closeLaunchScreen, 1000)
  // Also for whoever is logged out: the old version may not be able to log in any more.
  setTimeout(checkUpdate, 1000)
  // A failure is met again, and told, when a tab is opened.
  setTimeout(() => loadTabs().catch(() => {}), 600)
}

/** The login is one for all tabs of a browser. What stands here belongs to whoever was logged in before. */
function watchOtherTabs() {
  const nameOf = () => session.user?.mobile
  let known: ReturnType<typeof nameOf>
  // A plain watch would miss a login of the user that this tab has itself seen last.
  watchEffect(() => (known = nameOf()))
  function look() {
    if (nameOf() === known) return
    known = nameOf()
    // Such as the one to log in.
    messages.question.value?.answer(false)
    launch()
  }
  // A new value comes after the old one has gone.
  addEventListener('storage', ({ key }) => key === 'app_user_info' && setTimeout(look, 200))
}
