import { openAddress } from '@/device/links'
import { openPage, toast } from '@/framework'
import { isRoute } from '@/framework/stack'

/**
 * Opens an address that came from the service: a page of the app, or a web address with the system's browser.
 * Anything else is refused.
 */
export function openLink(address: string) {
  const [route = '', query = ''] = address.trim().replace(/^\//, '').split('?')
  if (isRoute(route)) return openPage(route, Object.fromEntries(new URLSearchParams(query)))
  const url = readWebAddress(address)
  if (url) return openAddress(url.href)
  if (address) toast('链接无法打开')
}

/** Nothing where the text is no web address. (`URL.canParse` is missing on iPhones before iOS 17.) */
export function readWebAddress(text: string) {
  try {
    const url = new URL(text)
    return /^https?:$/.test(url.protocol) ? url : undefined
  } catch {
    return undefined
  }
}
