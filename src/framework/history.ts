import { watch } from 'vue'
import { isRoute, blocksDeepLink, relaunch, stack, systemBack, topPage, type Page, type Query } from './stack'
import { isStaleInput } from './touch/tapGuard'

/**
 * Keeps the browser's history in step with the page stack: one entry per page, so that the back button is a system back
 * and the URL opens the page. `followLink` is called with URLs that the app hasn't written.
 */
export function connectHistory(followLink: (url: string) => void) {
  const startId = Date.now()
  let entryCount = 1
  let isGoingBack = false

  const depth = () => Math.max(1, stack.pagesAbove.length + (stack.activeTab.value ? 1 : 0))
  const write = (method: 'pushState' | 'replaceState', page: Page | undefined) =>
    page?.options.privateQuery
      ? history[method]({ startId, depth: entryCount }, '', '#/')
      : history[method](
          { startId, depth: entryCount, query: page && queryToRestore(page) },
          '',
          page && hashOf(page),
        )

  function syncHistory() {
    if (isGoingBack) return
    if (depth() < entryCount) {
      isGoingBack = true
      return history.go(depth() - entryCount)
    }
    if (depth() === entryCount) return write('replaceState', topPage.value)
    while (entryCount < depth()) {
      entryCount++
      write('pushState', topPage.value)
    }
  }

  window.addEventListener('popstate', ({ state }) => {
    if (state?.startId !== startId) {
      // A URL typed by hand, or an entry from before a reload.
      const target = readHash()
      if (!state) followLink(location.hash.slice(2))
      // The URL opens no page: go back to the entry of the current one.
      if (!state && !target) return history.back()
      entryCount = 1
      isGoingBack = false
      if (target) relaunch(target.route, target.query)
      return syncHistory()
    }
    const steps = entryCount - state.depth
    entryCount = state.depth
    if (isGoingBack) isGoingBack = false
    else if (steps > 0 && !isStaleInput()) systemBack()
    syncHistory()
  })
  if (!history.state) followLink(location.hash.slice(2))
  syncHistory()
  // `post`, so that a new page sends its requests first.
  watch([topPage, depth], syncHistory, { flush: 'post' })
}

/** A tab's query triggers an action, which a reload must not repeat. */
const queryToRestore = ({ options, query }: Page) => (options.tab ? {} : query)

function hashOf(page: Page) {
  const texts = Object.entries(queryToRestore(page)).filter(
    (entry): entry is [string, string] => typeof entry[1] === 'string',
  )
  const query = new URLSearchParams(texts).toString()
  return `#/${page.route}${query && '?' + query}`
}

/** The page that the URL asks for. After a reload its query is restored from the history entry, records included. */
export function readHash() {
  const [, route = '', texts = ''] = /^#\/?([^?]*)\??(.*)$/.exec(location.hash) ?? []
  const query: Query | undefined = history.state?.query
  if (!isRoute(route) || (!query && texts && blocksDeepLink(route))) return undefined
  return { route, query: query ?? Object.fromEntries(new URLSearchParams(texts)) }
}
