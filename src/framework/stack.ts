import { computed, shallowReactive, shallowRef, toRaw, watch } from 'vue'
import { messages } from './messages'

export interface WindowOptions {
  title?: string
  barColor?: string
  barText?: 'white'
  /** `none`: the page draws its own top; `transparent`: the bar shows once the page is scrolled. */
  bar?: 'none' | 'transparent'
  /** The page answers the pull-down gesture. */
  pullDown?: boolean
  tab?: boolean
  scrollBar?: false
  /** See-through: fades in, and the page below stays visible. */
  overlay?: boolean
  swipeBack?: false
  /** Standing alone it has no way home, and a system back leaves the app. */
  first?: boolean
  /** Its query holds codes, passwords or documents' numbers, and stays out of the browser's address and history. */
  privateQuery?: boolean
  /** Its query comes from the app alone: a link with one, which could act for whoever has written it, doesn't open it. */
  noDeepLink?: boolean
}

/** The app adds its page table here, so that only its routes compile. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Routes {}
export type RouteName = keyof Routes & string

export type QueryValue = string | number | boolean | object | null | undefined
export type Query = Record<string, QueryValue>

export interface Page {
  readonly id: number
  readonly route: RouteName
  readonly options: WindowOptions
  /** What the opener handed over. Numbers and flags arrive as text, as they would from a link. */
  readonly query: Record<string, unknown>
  title: string
  /** It is done and about to go on by itself: it takes no more taps, but for the way back. */
  isFinished?: boolean
  /** The element that scrolls; there once the page is on screen. */
  scroller?: HTMLElement
  /** How far it was scrolled when another page covered it. */
  savedScrollTop: number
  readonly shownHooks: Set<() => void>
  readonly pullDownHooks: Set<() => unknown>
  readonly backHooks: Set<() => boolean | void>
  /** Work that a submission waits for, such as running uploads. It stops if one answers `false`. */
  readonly pending: Set<Promise<unknown>>
}

interface Setup {
  table: Record<string, WindowOptions>
  defaults: WindowOptions
  home: RouteName
  /** Leaves the app, asked for by a system back on a tab or a first page. */
  quit: () => void
}

let setup: Setup
let lastId = 0

const tabPages = shallowReactive<Page[]>([])
const pagesAbove = shallowReactive<Page[]>([])
const activeTab = shallowRef<Page>()

/** How the last change looks: a page slides in, slides out, or the screen just changes. */
export const motion = shallowRef<'push' | 'pop' | 'none'>('none')
export const stack = { tabPages, pagesAbove, activeTab }

/** The page in front. */
export const topPage = computed(() => pagesAbove[pagesAbove.length - 1] ?? activeTab.value)

// A question goes with its page.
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
  return Object.prototype.hasOwnProperty.call(setup.table, route)
}

export const blocksDeepLink = (route: RouteName) => !!setup.table[route]?.noDeepLink

function copyQuery(query: Query) {
  const copy: Record<string, unknown> = {}
  for (const [key, value] of Object.entries(query)) {
    if (value === undefined || value === null) continue
    copy[key] = typeof value === 'object' ? JSON.parse(JSON.stringify(toRaw(value))) : String(value)
  }
  return copy
}

function createPage(route: RouteName, query: Query = {}): Page {
  const options = { ...setup.defaults, ...setup.table[route] }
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
    pending: new Set<Promise<unknown>>(),
  })
}

/** Puts a page on top. A tab page is switched to instead. */
export function openPage(route: RouteName, query?: Query) {
  if (!isRoute(route)) return
  if (setup.table[route]?.tab) return switchTab(route)
  motion.value = 'push'
  pagesAbove.push(createPage(route, query))
}

/** The current page closes and this one takes its place. */
export function replacePage(route: RouteName, query?: Query) {
  if (!isRoute(route)) return
  if (setup.table[route]?.tab) return switchTab(route)
  motion.value = 'none'
  pagesAbove.splice(-1, 1, createPage(route, query))
}

/** Closes every page, tabs included, and opens this one. */
export function relaunch(route: RouteName, query?: Query) {
  if (!isRoute(route)) return
  motion.value = 'none'
  const page = createPage(route, query)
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
  if (!setup.table[route]?.tab) return
  motion.value = 'none'
  let page = tabPages.find((tab) => tab.route === route)
  if (!page) tabPages.push((page = createPage(route)))
  pagesAbove.splice(0)
  activeTab.value = page
}

/** Closes `count` pages. Going back past the last page opens the home tab. */
export function back(count = 1) {
  if (count < pagesAbove.length || activeTab.value) {
    motion.value = 'pop'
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
  // What opened last closes first.
  if ([...(page?.backHooks ?? [])].reverse().some((hook) => hook() === true)) return
  const isFirst = page?.options.first && pagesAbove.length === 1 && !activeTab.value
  if (pagesAbove.length && !isFirst) back()
  else setup.quit()
}

/**
 * Tells a page that it is in front again. A new page learns it when it mounts (see `onShown`);
 * the others after the render, when the pages that closed are gone.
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

/** A handler that opens a page, for the entries of menus. */
export const linkTo = (route: RouteName, query?: Query) => () => openPage(route, query)
