import { onBeforeUnmount, reactive, ref, shallowRef, toRaw } from 'vue'
import { onPullDown, onAppEvent, scrollToTop, toast, usePage, type EventName } from '@/framework'
import { topPage } from '@/framework/stack'
import type { Path } from '@/services/api'
import { $https, isRefusal, onMutationFailed, type ApiReply } from '@/services/https'
import { countOf, rowsOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

interface Options<T, A> {
  limit?: number
  /** Reloads after these events. */
  events?: readonly EventName[]
  /** After such an event, scroll to the top if there is a new first row. */
  scrollToTop?: boolean
  /** Whether pull-to-refresh reloads this list. Of several lists on one page, only the visible one should. */
  pullToRefresh?: () => boolean
  /** Loads nothing until `reload` is called. */
  manual?: boolean
  /** Filters such as the phone's position: when they change, the present rows stay until the new ones have loaded. */
  volatileFilters?: string[]
  /** Extracts the rows from a reply that is neither an array nor has them under `list`. */
  rows?: (data: Maybe<A>) => Maybe<T[]>
  /** Runs after each loaded page with all rows so far. */
  onLoaded?: (rows: T[]) => void
  /** For a list that shows only some of its rows: loads further pages until there is something to show. */
  loadUntil?: (rows: T[]) => boolean
}

export interface PagedList<T = unknown> {
  readonly rows: T[]
  readonly status: 'more' | 'loading' | 'noMore' | 'failed'
  /** The error message if `status` is "failed". */
  readonly message: string
  /** The service has refused the latest page, most likely because it has no rows. */
  readonly isLikelyEmpty: boolean
  /** Nothing to show has loaded yet for the current filters. */
  readonly isPending: boolean
  /**
   * The rows may be outdated: one of `events` was emitted, or a change failed or got no response, and nothing has
   * loaded since.
   */
  readonly isStale: boolean
  loadMore(): Promise<void>
}

/** How many pages `refetch` requests at a time. */
const PARALLEL_REQUESTS = 4

const idOf = (row: object) => (row as { id?: Maybe<Id> }).id?.toString()
/** Tells rows apart that may have no id, such as the entries of a log. */
const keyOf = (row: object) => idOf(row) || JSON.stringify(row)

/** A list that loads page by page. `query` holds its filters; they apply with the next `search` or `reload`. */
export function usePagedList<T extends object, Q extends object = object, A = unknown>(
  path: () => Path<'GET'>,
  filters: Q = {} as Q,
  { limit = 15, events = [], pullToRefresh = () => true, ...options }: Options<T, A> = {},
) {
  const page = usePage()
  const isOnTop = () => topPage.value === page
  const query = reactive({ ...filters }) as Q
  const rows = shallowRef<T[]>([])
  /** The latest reply, for fields beside the rows. */
  const answer = shallowRef<Maybe<A>>()
  const status = ref<PagedList['status']>('more')
  const message = ref('')
  const isPending = ref(true)
  const isStale = ref(false)
  const isLikelyEmpty = ref(false)

  let latest = 0
  let request: [path: Path<'GET'>, filters: object] | undefined
  /** Number of loaded pages. */
  let pagesLoaded = 0
  /** How many more rows the service counts than it lists. */
  let overcount = 0
  /** The user or an event has asked for newer rows. If the service refuses to load them, there may be none left. */
  let isReloadRequested = false
  /** Repeats the latest load. */
  let retry = reload
  const loadNext = (): Promise<void> => load(pagesLoaded + 1, { appends: true })

  /** Requests pages from this number on, until one fails or a newer load begins. */
  async function fetchPages(first: number, pages: number) {
    const [path, filters] = request!
    const current = latest
    const numbers = Array.from({ length: pages }, (_, index) => first + index)
    const fetchPage = (page: number) => $https.tryGetWithRetry<A>(path, { ...filters, page, limit })
    const replies: ApiReply<A>[] = []
    while (numbers.length && current === latest) {
      replies.push(...(await Promise.all(numbers.splice(0, PARALLEL_REQUESTS).map(fetchPage))))
      const firstFailure = replies.findIndex(({ code }) => code !== 200)
      if (firstFailure >= 0) return { failed: replies.splice(firstFailure), replies }
    }
    return { failed: [], replies }
  }

  /**
   * Loads one page, or several at once and replaces the rows when all have arrived. Appending skips rows that are
   * already there.
   */
  async function load(
    number: number,
    { pages = 1, appends = false, showError = true, isRetry = false } = {},
  ) {
    const current = ++latest
    // Show an error only if the page was in front all the time. Otherwise the list itself shows it when the user
    // returns.
    const wasOnTop = isOnTop()
    status.value = 'loading'
    retry = appends ? loadNext : () => load(number, { pages, isRetry: true })
    isReloadRequested ||= isRetry
    const { replies, failed } = await fetchPages(number, pages)
    if (current !== latest) return
    const all = appends ? [...rows.value] : []
    const before = all.length
    let added: T[] = []
    let latestAnswer = answer.value
    for (const { data } of replies) {
      const known = new Set(all.map(keyOf))
      added = rowsOf<T>(options.rows ? options.rows(data) : (data as T[]))
      all.push(...added.filter((row) => !known.has(keyOf(row))))
      latestAnswer = data
    }
    message.value = failed[0]?.msg || '加载失败'
    const pagesSoFar = number + replies.length - 1
    // The service may refuse a page without rows, but it has another reason if it has announced more rows.
    const count = countOf((latestAnswer as { count?: unknown } | undefined)?.count)
    const mayHaveNoRows = pagesSoFar
      ? pagesSoFar * limit >= count - overcount
      : isReloadRequested || !rows.value.length
    const isRefused = failed.length > 0 && failed.every(isRefusal)
    isLikelyEmpty.value = isRefused && mayHaveNoRows
    // The pages before an empty one are the whole list. If a retry is refused as well, show the pages that have loaded.
    const isPartial = replies.length > 0 && isRefused && (mayHaveNoRows || isRetry)
    if (failed.length && !isPartial) {
      if (isLikelyEmpty.value && !appends) rows.value = []
      status.value = 'failed'
      // A refusal is shown by the list itself: in the place of its rows, or at their end.
      if (!isLikelyEmpty.value && showError && wasOnTop && isOnTop() && rows.value.length)
        toast(message.value)
      return
    }
    // A server that ignores `page` returns the same rows again.
    const isStuck = appends && all.length === before
    pagesLoaded = pagesSoFar
    rows.value = all
    answer.value = latestAnswer
    status.value = added.length < limit || isStuck ? 'noMore' : failed.length ? 'failed' : 'more'
    if (added.length < limit) overcount = Math.max(0, count - all.length)
    isStale.value = isReloadRequested = false
    isPending.value = status.value === 'more' && options.loadUntil?.(all) === false
    options.onLoaded?.(all)
    if (isPending.value) await loadNext()
  }

  const queryKey = () =>
    JSON.stringify(request, (key, value) => (options.volatileFilters?.includes(key) ? undefined : value))

  function reload(): Promise<void> {
    const before = queryKey()
    request = [path(), { ...toRaw(query) }]
    // Don't show the old rows under a new filter, tab or property.
    if (queryKey() !== before) {
      rows.value = []
      answer.value = undefined
      pagesLoaded = overcount = 0
      isPending.value = true
    }
    isReloadRequested = true
    return load(1)
  }

  function search() {
    scrollToTop(page)
    return reload()
  }

  function refetch(showError = true) {
    if (!request) return reload()
    // The values of `volatileFilters` may have arrived after the first request.
    for (const name of options.volatileFilters ?? [])
      Object.assign(request[1], { [name]: query[name as keyof Q] })
    return load(1, { pages: Math.max(1, pagesLoaded), showError })
  }
  function invalidate(showError: boolean) {
    isStale.value = true
    return refetch(showError)
  }

  onAppEvent(events, async () => {
    if (!request) return
    const known = new Set(rows.value.map(keyOf))
    isReloadRequested = true
    // A change that failed has made the rows stale already, and the message about it must stay.
    const refetching = invalidate(!isStale.value)
    const current = latest
    await refetching
    // New records are at the top.
    const [first] = rows.value
    if (options.scrollToTop && current === latest && first && !known.has(keyOf(first))) scrollToTop(page)
  })
  onPullDown(() => pullToRefresh() && reload())
  onMutationFailed(() => request && invalidate(false))
  // A late response must not load further rows for a page that has closed.
  onBeforeUnmount(() => latest++)
  if (!options.manual) reload()

  return reactive({
    query,
    rows,
    answer,
    status,
    message,
    isPending,
    isStale,
    isLikelyEmpty,
    reload,
    /** Loads the first page with the changed filters and scrolls to the top. */
    search,
    /**
     * Loads all present pages again, with the same filters and the current `volatileFilters`, for instance whenever a tab is
     * shown. If the service refuses, the rows stay.
     */
    refetch: () => refetch(),
    /** Loads the next page, or retries the failed request. */
    async loadMore() {
      if (!request || status.value === 'failed') await retry()
      else if (status.value === 'more') await loadNext()
    },
    update(id: Id, changes: Partial<T>) {
      rows.value = rows.value.map((row) => (idOf(row) === String(id) ? { ...row, ...changes } : row))
    },
    /** Removes deleted rows, then loads all pages again, since the remaining rows have moved up on the server. */
    remove(gone: Id | Id[]) {
      const ids = [gone].flat().map(String)
      rows.value = rows.value.filter((row) => !ids.includes(idOf(row) ?? ''))
      // More rows may follow, so don't show the empty state yet.
      isPending.value = !rows.value.length && status.value !== 'noMore'
      refetch(false)
    },
  })
}
