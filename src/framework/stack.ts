import { computed, shallowReactive, shallowRef, toRaw, watch } from 'vue'
import { messages } from './messages'

export interface PageOptions {
  title?: string
  /** Also tints the top of a page without a bar. */
  barColor?: string
  barText?: 'white'
  /** `none`: the page draws its own top; `transparent`: the bar shows once the page is scrolled. */
  bar?: 'none' | 'transparent'
  /** Enables pull-to-refresh. */
  pullDown?: boolean
  tab?: boolean
  scrollBar?: false
  /** The page is transparent and fades in over the one below. */
  overlay?: boolean
  swipeBack?: false
  /** If it is the only page, it has no home button, and a system back leaves the app. */
  entryPage?: boolean
  /** The query may hold codes, passwords or document numbers: keep it out of the URL and the browser's history. */
  privateQuery?: boolean
  /** A link with a query can't open the page: its author could make the app act for the user. */
  noDeepLink?: boolean
}

/** The app's routes (see app/pages.ts). */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Routes {}
export type RouteName = keyof Routes & string

/** The query of each page (see app/queries.ts). Pages that aren't listed have none. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Queries {}

export type QueryValue = string | number | boolean | object | null | undefined
export type Query = Record<string, QueryValue>

/** What can be passed as the query of a page. Numbers and flags arrive as text. */
export type QueryFor<R extends RouteName> = R extends keyof Queries
  ? { [K in keyof Queries[R]]: string extends Queries[R][K] ? Exclude<QueryValue, object> : Queries[R][K] }
  : Record<string, never>
/** The query can be left out if it needs no key. */
export type QueryArguments<R extends RouteName> =
  Record<never, never> extends QueryFor<R> ? [query?: QueryFor<R>] : [query: QueryFor<R>]

export interface Page {
  readonly id: number
  readonly route: RouteName
  readonly options: PageOptions
  /** The opener's parameters. Numbers and booleans are strings, as in a URL. */
  readonly query: Record<string, unknown>
  title: string
  /**
   * Set while the page may be about to close, since a command to a device is running or a change has succeeded. Until it
   * is clear whether the page closes, app events wait, and it takes no taps, except for "back".
   */
  submitStatus?: 'commandRunning' | 'succeeded'
  /** The scrolling element, once mounted. */
  scroller?: HTMLElement
  /** The scroll position from when another page covered this one. */
  savedScrollTop: number
  readonly shownHooks: Set<() => void>
  readonly pullDownHooks: Set<() => unknown>
  readonly backHooks: Set<() => boolean | void>
  /**
   * What is still on its way into a form, such as an upload or a default. A submission waits for it and stops if one
   * resolves to `false`.
   */
  readonly pendingInputs: Set<Promise<unknown>>
}

interface Setup {
  pages: Record<string, PageOptions>
  defaults: PageOptions
  home: RouteName
  /** Quits the app after a system back on a tab or a first page. */
  quit: () => void
}

let setup: Setup
let lastId = 0

const tabPages = shallowReactive<Page[]>([])
const pagesAbove = shallowReactive<Page[]>([])
const activeTab = shallowRef<Page>()

/** The transition of the last navigation. */
export const transition = shallowRef<'push' | 'pop' | 'none'>('none')
export const stack = { tabPages, pagesAbove, activeTab }

/** The page in front. */
export const topPage = computed(() => pagesAbove[pagesAbove.length - 1] ?? activeTab.value)

// A page's question closes with the page.
watch(
  topPage,
  () => {
    const question = messages.question.value
    if (!question?.keepOnNavigate) question?.answer(false)
  },
  { flush: 'sync' },
)

export function setupPages(options: Setup) {
  setup = options
}

export function isRoute(route: string): route is RouteName {
  return Object.prototype.hasOwnProperty.call(setup.pages, route)
}

export const blocksDeepLink = (route: RouteName) => !!setup.pages[route]?.noDeepLink

function copyQuery(query: Query) {
  const copy: Record<string, unknown> = {}
  for (const [key, value] of Object.entries(query)) {
    if (value === undefined || value === null) continue
    copy[key] = typeof value === 'object' ? JSON.parse(JSON.stringify(toRaw(value))) : String(value)
  }
  return copy
}

function createPage(route: RouteName, query: Query = {}): Page {
  const options = { ...setup.defaults, ...setup.pages[route] }
  return shallowReactive({
    id: ++lastId,
    route,
    options,
    query: copyQuery(query),
    title: options.title ?? '',
    savedScrollTop: 0,
    shownHooks: new Set<() => void>(),
    pullDownHooks: new Set<() => unknown>(),
    backHooks: new Set<() => boolean | void>(),
    pendingInputs: new Set<Promise<unknown>>(),
  })
}

/** Opens a page on top. For a tab's route, switches to the tab instead. */
export function openPage<R extends RouteName>(route: R, ...[query]: QueryArguments<R>) {
  if (!isRoute(route)) return
  if (setup.pages[route]?.tab) return switchTab(route)
  transition.value = 'push'
  pagesAbove.push(createPage(route, query as Query))
}

/** The current page closes and this one takes its place. */
export function replacePage<R extends RouteName>(route: R, ...[query]: QueryArguments<R>) {
  if (!isRoute(route)) return
  if (setup.pages[route]?.tab) return switchTab(route)
  transition.value = 'none'
  pagesAbove.splice(-1, 1, createPage(route, query as Query))
}

/** Closes every page, tabs included, and opens this one. */
export function relaunch<R extends RouteName>(route: R, ...[query]: QueryArguments<R>) {
  if (!isRoute(route)) return
  transition.value = 'none'
  const page = createPage(route, query as Query)
  tabPages.splice(0)
  pagesAbove.splice(0)
  activeTab.value = undefined
  if (page.options.tab) {
    tabPages.push(page)
    activeTab.value = page
  } else {
    pagesAbove.push(page)
  }
}

/** Closes all pages above the tabs and shows this tab; the other tabs stay alive. */
export function switchTab(route: RouteName) {
  if (!setup.pages[route]?.tab) return
  transition.value = 'none'
  let page = tabPages.find((tab) => tab.route === route)
  if (!page) tabPages.push((page = createPage(route)))
  pagesAbove.splice(0)
  activeTab.value = page
}

/** Closes `count` pages. Going back past the last page opens the home tab. */
export function back(count = 1) {
  if (count < pagesAbove.length || activeTab.value) {
    transition.value = 'pop'
    pagesAbove.splice(-count)
  } else {
    switchTab(setup.home)
  }
}

/** The phone's back key or gesture, or the browser's back button. */
export function systemBack() {
  if (messages.question.value) return messages.question.value.answer(false)
  if (messages.mask.value !== undefined) return
  const page = topPage.value
  // The newest hook runs first, so that the topmost popup closes first.
  if ([...(page?.backHooks ?? [])].reverse().some((hook) => hook() === true)) return
  const isFirst = page?.options.entryPage && pagesAbove.length === 1 && !activeTab.value
  if (pagesAbove.length && !isFirst) back()
  else setup.quit()
}

/**
 * Runs the `onShown` hooks of a page that is in front again, after the pages above it have been removed. A new page
 * runs its own when it mounts.
 */
export function runShownHooks(now: Page | undefined, before: Page | undefined) {
  if (before) covered.add(before)
  if (now && covered.delete(now)) now.shownHooks.forEach((hook) => hook())
}
const covered = new WeakSet<Page>()

export function scrollToTop(page: Pick<Page, 'savedScrollTop' | 'scroller'> | undefined = topPage.value) {
  if (!page) return
  page.savedScrollTop = 0
  page.scroller?.scrollTo(0, 0)
}

/** Returns a handler that opens a page, for menu entries. */
export const linkTo =
  <R extends RouteName>(route: R, ...query: QueryArguments<R>) =>
  () =>
    openPage(route, ...query)
