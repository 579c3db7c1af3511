import { openDocument } from '@/device/documents'
import { openUrl } from '@/device/links'
import { openPage, toast, type Query, type RouteName } from '@/framework'
import { blocksDeepLink, isRoute } from '@/framework/stack'
import { textOf } from '@/values/answer'

/** Where a URL may lead: to the web only, also to pages of this app, or also to other apps. */
export type Reach = 'web' | 'pages' | 'apps'

/** Pages marked `noDeepLink` that links from the service may open all the same. */
const ALLOWED_ROUTES: RouteName[] = ['pages/index/index', 'pages/index/ggao']
const BLOCKED_PROTOCOLS = ['javascript:', 'data:', 'file:', 'blob:', 'content:', 'intent:', 'about:']

function readQuery(text: string): Query {
  // An unencoded URL at the end of the query keeps its own parameters.
  const [, before, name, href] = /^(.*?&)??(\w+)=(https?:\/\/.*)$/.exec(text) ?? []
  const query = Object.fromEntries(new URLSearchParams(name ? before : text))
  return name ? { ...query, [name]: href } : query
}

/** Checks and parses a URL from the service, as a browser would. Undefined if it is not allowed. */
export function resolveLink(
  href: unknown,
  reach: Reach,
): { url: URL; route?: never } | { route: RouteName; query: Query; url?: never } | undefined {
  const text = textOf(href).trim()
  const [, route = '', query = ''] = /^\/?([^?]*)\??(.*)$/.exec(text) ?? []
  if (isRoute(route)) {
    const isAllowedRoute = !blocksDeepLink(route) || ALLOWED_ROUTES.includes(route)
    return reach === 'web' || !isAllowedRoute ? undefined : { route, query: readQuery(query) }
  }
  try {
    const url = new URL(text)
    const isAllowed =
      reach === 'apps' ? !BLOCKED_PROTOCOLS.includes(url.protocol) : /^https?:$/.test(url.protocol)
    return isAllowed ? { url } : undefined
  } catch {
    return undefined
  }
}

const showRefusal = () => toast('链接无法打开')

/** Opens a URL from the service: a page of the app, or anything else with the system. */
export function openLink(href: unknown, reach: Reach = 'pages') {
  const link = resolveLink(href, reach)
  if (link?.route) openPage(link.route, link.query)
  else if (link) return openUrl(link.url.href)
  else if (href) showRefusal()
}

/** Fetches and shows a document of the service. */
export function openLinkedDocument(href: unknown) {
  const url = resolveLink(href, 'web')?.url
  return url ? openDocument(url.href) : showRefusal()
}
