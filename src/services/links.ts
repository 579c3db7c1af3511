import { openDocument } from '@/device/documents'
import { openAddress } from '@/device/links'
import { openPage, toast, type Query, type RouteName } from '@/framework'
import { blocksDeepLink, isRoute } from '@/framework/stack'
import { textOf } from '@/values/answer'

/** What an address may lead to: the web alone, also a page of this app, or also another app. */
export type Reach = 'web' | 'pages' | 'apps'

/** Sealed pages to which the service may lead: home, and to a web page. */
const OPEN: RouteName[] = ['pages/index/index', 'pages/index/ggao']
const NEVER = ['javascript:', 'data:', 'file:', 'blob:', 'content:', 'intent:', 'about:']

function readQuery(text: string): Query {
  // An address that stands unencoded at the end keeps its own query.
  const [, before, name, address] = /^(.*?&)??(\w+)=(https?:\/\/.*)$/.exec(text) ?? []
  const query = Object.fromEntries(new URLSearchParams(name ? before : text))
  return name ? { ...query, [name]: address } : query
}

/** Judges every address that comes from the service, read as a browser would read it. Nothing if it is refused. */
export function resolveLink(
  address: unknown,
  reach: Reach,
): { url: URL; route?: never } | { route: RouteName; query: Query; url?: never } | undefined {
  const text = textOf(address).trim()
  const [, route = '', query = ''] = /^\/?([^?]*)\??(.*)$/.exec(text) ?? []
  if (isRoute(route)) {
    const isOpen = !blocksDeepLink(route) || OPEN.includes(route)
    return reach === 'web' || !isOpen ? undefined : { route, query: readQuery(query) }
  }
  try {
    const url = new URL(text)
    const isAllowed = reach === 'apps' ? !NEVER.includes(url.protocol) : /^https?:$/.test(url.protocol)
    return isAllowed ? { url } : undefined
  } catch {
    return undefined
  }
}

const refuse = () => toast('链接无法打开')

/** Opens an address of the service: a page of the app, or anything else with the system. */
export function openLink(address: unknown, reach: Reach = 'pages') {
  const link = resolveLink(address, reach)
  if (link?.route) openPage(link.route, link.query)
  else if (link) return openAddress(link.url.href)
  else if (address) refuse()
}

/** Fetches and shows a document of the service. */
export function openLinkedDocument(address: unknown) {
  const url = resolveLink(address, 'web')?.url
  return url ? openDocument(url.href) : refuse()
}
