import { isPhone, platform } from './platform'

/** The version name of this package, as it is shown and sent. */
export const installedVersion = () => '3.2.01'

/** A browser that doesn't tell counts as Wi-Fi. */
export async function onWifi() {
  if (!isPhone) {
    const { connection } = navigator as { connection?: { type?: string } }
    return connection?.type !== 'cellular'
  }
  const { Network } = await import('@capacitor/network')
  return (await Network.getStatus()).connectionType === 'wifi'
}

/** Ends the app. An iPhone leaves that to its user. */
export async function quitApp() {
  if (platform === 'web') return location.replace('about:blank')
  const { App } = await import('@capacitor/app')
  if (platform === 'android') await App.exitApp()
}

/** The picture shown while the app starts stays until this is called. */
export async function closeLaunchScreen() {
  if (!isPhone) return
  const { SplashScreen } = await import('@capacitor/splash-screen')
  await SplashScreen.hide()
}

/** The back key or gesture of an Android phone, which then does nothing by itself. */
export async function watchSystemBack(handler: () => void) {
  if (platform !== 'android') return
  const { App } = await import('@capacitor/app')
  await App.addListener('backButton', handler)
}

/** Hears of every link that opens the app, also of the one that started it. */
export async function watchOpenedBy(handler: (url: string) => void) {
  if (!isPhone) return
  const { App } = await import('@capacitor/app')
  await App.addListener('appUrlOpen', ({ url }) => handler(url))
}

const openToLinks = {
  'pages/index/index': ['type', 'device_no', 'code'],
  'pages/index/trafe_tation': ['q'],
}

/** The page that a link from outside asks for, with the values it may hand over. All other links open nothing. */
export function readLink(url: string) {
  const [, address = '', search] = /^domolia:\/\/([^?#]+)\?([^#]+)/.exec(url) ?? []
  if (!Object.keys(openToLinks).includes(address)) return undefined
  const route = address as keyof typeof openToLinks
  const query = Object.fromEntries(
    [...new URLSearchParams(search)].filter(([key]) => openToLinks[route].includes(key)),
  )
  return Object.keys(query).length ? { route, query } : undefined
}
