import { isPhone, platform } from './platform'

/** The version name of this package, as it is shown and sent. */
export const installedVersion = () => '3.2.01'

/** A browser that doesn't report its connection counts as Wi-Fi. */
export async function isOnWifi() {
  if (!isPhone) {
    const { connection } = navigator as { connection?: { type?: string } }
    return connection?.type !== 'cellular'
  }
  const { Network } = await import('@capacitor/network')
  return (await Network.getStatus()).connectionType === 'wifi'
}

/** Quits the app. iOS doesn't allow that, so nothing happens there. */
export async function quitApp() {
  if (platform === 'web') return location.replace('about:blank')
  const { App } = await import('@capacitor/app')
  if (platform === 'android') await App.exitApp()
}

export async function hideSplashScreen() {
  if (!isPhone) return
  const { SplashScreen } = await import('@capacitor/splash-screen')
  await SplashScreen.hide()
}

/** Handles Android's back key or gesture. With a listener, the system no longer handles it itself. */
export async function onBackButton(handler: () => void) {
  if (platform !== 'android') return
  const { App } = await import('@capacitor/app')
  await App.addListener('backButton', handler)
}

/** Called for every link that opens the app, including the one that started it. */
export async function onAppUrlOpen(handler: (url: string) => void) {
  if (!isPhone) return
  const { App } = await import('@capacitor/app')
  await App.addListener('appUrlOpen', ({ url }) => handler(url))
}

const deepLinkParams = {
  'pages/index/index': ['type', 'device_no', 'code'],
  'pages/index/trafe_tation': ['q'],
}

/** The page and the allowed parameters of a deep link; undefined for any other link. */
export function parseDeepLink(url: string) {
  const [, path = '', search] = /^domolia:\/\/([^?#]+)\?([^#]+)/.exec(url) ?? []
  if (!Object.keys(deepLinkParams).includes(path)) return undefined
  const route = path as keyof typeof deepLinkParams
  const query = Object.fromEntries(
    [...new URLSearchParams(search)].filter(([key]) => deepLinkParams[route].includes(key)),
  )
  return Object.keys(query).length ? { route, query } : undefined
}
