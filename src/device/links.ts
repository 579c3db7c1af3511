import { toast } from '@/framework/messages'
import { isPhone, platform } from './platform'

const APPS: Record<string, string> = { alipay: '支付宝', alipays: '支付宝', weixin: '微信' }

function missingAppMessage(url: string) {
  const name = APPS[url.split(':')[0]!.toLowerCase()]
  return name ? `无法打开${name}，请确认已安装` : '无法打开链接，请确认已安装相应的应用'
}

/**
 * Opens a URL in the system's browser, an app store or the app that it belongs to. On a phone, shows a message and returns
 * `false` if no app takes it; a browser can't detect that.
 */
export async function openUrl(url: string, failure = missingAppMessage(url)) {
  if (!isPhone) {
    if (url.startsWith('http')) window.open(url, '_blank', 'noopener')
    else location.href = url
    return true
  }
  const { AppLauncher } = await import('@capacitor/app-launcher')
  const { completed } = await AppLauncher.openUrl({ url }).catch(() => ({ completed: false }))
  if (!completed) toast(failure)
  return completed
}

/** Opens the map app at a point in GCJ-02, the coordinates of Chinese maps. */
export function openMap(latitude: number, longitude: number, name = '') {
  const label = encodeURIComponent(name)
  const urls = {
    android: `geo:${latitude},${longitude}?q=${latitude},${longitude}(${label})`,
    ios: `https://maps.apple.com/?ll=${latitude},${longitude}&q=${label}`,
    web: `https://uri.amap.com/marker?position=${longitude},${latitude}&name=${label}`,
  }
  return openUrl(urls[platform], '无法打开地图，请先安装地图应用')
}

export const callPhone = (number: string | number) =>
  openUrl(`tel:${String(number).replace(/\s/g, '')}`, `无法拨号，请手动拨打${number}`)
