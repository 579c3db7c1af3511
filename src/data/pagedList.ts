import { reactive, ref, shallowRef, toRaw } from 'vue'
import { onPullDown, onAppEvent, scrollToTop, usePage, type EventName } from '@/framework'
import type { Path } from '@/services/api'
import { $https, isRefusal, type ApiReply } from '@/services/https'
import { countOf, rowsOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { useLoads } from './loads'
import { onMutationFailed } from './mutationFailed'

interface Options<T, A> {
  /** Rows per page. The service prescribes the sizes, even odd ones such as 1119, 1150 and 115. */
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

/** Appends pages to the rows, except for rows that are already there: they have moved to a later page meanwhile. */
function mergePages<T extends object>(rows: T[], pages: T[][]) {
  const all = [...rows]
  for (const page of pages) {
    const known = new Set(all.map(keyOf))
    all.push(...page.filter((row) => !known.has(keyOf(row))))
  }
  return all
}

/** A list that loads page by page. `query` holds its filters; they apply with the next `search` or `reload`. */
export function usePagedList<T extends object, Q extends object = object, A = unknown>(
  path: () => Path<'GET'>,
  filters: Q = {} as Q,
  { limit = 15, events = [], pullToRefresh = () => true, ...options }: Options<T, A> = {},
) {
  const page = usePage()
  const query = reactive({ ...filters }) as Q
  const rows = shallowRef<T[]>([])
  const status = ref<PagedList['status']>('more')
  const message = ref('')
  const isPending = ref(true)
  const isStale = ref(false)
  const isLikelyEmpty = ref(false)

  const beginLoad = useLoads()
  /** The path and filters of page 1, which apply to all pages. Undefined until the first load. */
  let request: [path: Path<'GET'>, filters: object] | undefined
  /** Repeats the latest load. */
  let retry = reload
  let pagesLoaded = 0
  /** How many rows the service counts. */
  let count = 0
  /** How many more rows it counts than it lists, as the last page has shown. */
  let overcount = 0
  /** The user or an event has asked for newer rows. If the service refuses to load them, there may be none left. */
  let refusalMeansEmpty = false

  const loadNext = () => load(pagesLoaded + 1)

  /**
   * Loads one page, or several from page 1 on, which are then shown together. Resolves with whether this was the latest
   * load until its end.
   */
  async function load(
    first: number,
    { pages = 1, showError = true, isRetry = false } = {},
  ): Promise<boolean> {
    const { isLatest, toastError } = beginLoad()
    status.value = 'loading'
    retry = first > 1 ? loadNext : () => load(1, { pages, isRetry: true })
    refusalMeansEmpty ||= isRetry
    const { loaded, failed } = await fetchPages(first, pages, isLatest)
    if (!isLatest()) return false

    if (loaded.length) count = countOf(loaded[loaded.length - 1]?.count)
    message.value = failed[0]?.msg || '加载失败'
    // If a later page has loaded, this one should have rows, so its refusal counts as an error.
    const isRefused = failed.length > 0 && failed.every(isRefusal)
    isLikelyEmpty.value = isRefused && isPastEnd(first + loaded.length)
    // The pages before an empty one are the whole list. If a retry is refused as well, show the pages that have loaded.
    const isPartial = isRefused && loaded.length > 0 && (isLikelyEmpty.value || isRetry)
    if (!failed.length || isPartial) {
      showPages(first, loaded, isPartial)
      return isPending.value ? loadNext() : true
    }

    status.value = 'failed'
    if (isLikelyEmpty.value) {
      // The list itself shows the refusal: in the place of its rows, or at their end.
      if (first === 1) rows.value = []
    } else if (showError && rows.value.length) toastError(message.value)
    return true
  }

  /** Whether the service has most likely refused this page because it has no rows. */
  function isPastEnd(number: number) {
    if (number === 1) return refusalMeansEmpty || !rows.value.length
    // The pages before have room for all rows that the service has announced.
    return (number - 1) * limit >= count - overcount
  }

  /**
   * Requests pages from this number on, until one fails or a newer load begins. `failed` has all replies from the first
   * failure on, even if a later page has loaded.
   */
  async function fetchPages(first: number, pages: number, isLatest: () => boolean) {
    const [path, filters] = request!
    const numbers = Array.from({ length: pages }, (_, index) => first + index)
    const fetchPage = (page: number) =>
      $https.tryGetWithRetry<A & { count?: unknown }>(path, { ...filters, page, limit })
    const replies: Awaited<ReturnType<typeof fetchPage>>[] = []
    let failed: ApiReply[] = []
    while (numbers.length && !failed.length && isLatest()) {
      replies.push(...(await Promise.all(numbers.splice(0, PARALLEL_REQUESTS).map(fetchPage))))
      const firstFailure = replies.findIndex(({ code }) => code !== 200)
      if (firstFailure >= 0) failed = replies.splice(firstFailure)
    }
    return { loaded: replies.map(({ data }) => data), failed }
  }

  /** Page 1 replaces the rows; later pages are appended. */
  function showPages(first: number, loaded: A[], isPartial: boolean) {
    const pages = loaded.map((data) => rowsOf<T>(options.rows ? options.rows(data) : (data as T[])))
    const before = first > 1 ? rows.value : []
    const all = mergePages(before, pages)
    const isEnd = pages[pages.length - 1]!.length < limit
    // A server that ignores `page` returns the same rows again.
    const isStuck = all.length === before.length
    rows.value = all
    pagesLoaded = first - 1 + pages.length
    if (isEnd) overcount = Math.max(0, count - all.length)
    status.value = isEnd || isStuck ? 'noMore' : isPartial ? 'failed' : 'more'
    isStale.value = refusalMeansEmpty = false
    isPending.value = status.value === 'more' && options.loadUntil?.(all) === false
    options.onLoaded?.(all)
  }

  const queryKey = () =>
    JSON.stringify(request, (key, value) => (options.volatileFilters?.includes(key) ? undefined : value))

  function reload() {
    const before = queryKey()
    request = [path(), { ...toRaw(query) }]
    // Don't show the old rows under a new filter, tab or property.
    if (queryKey() !== before) {
      rows.value = []
      pagesLoaded = overcount = 0
      isPending.value = true
    }
    refusalMeansEmpty = true
    return load(1)
  }

  function search() {
    scrollToTop(page)
    return reload()
  }

  function refetch({ showError = true } = {}) {
    if (!request) return reload()
    // The values of `volatileFilters` may have arrived after the first request.
    for (const name of options.volatileFilters ?? [])
      Object.assign(request[1], { [name]: query[name as keyof Q] })
    return load(1, { pages: Math.max(1, pagesLoaded), showError })
  }

  onAppEvent(events, async () => {
    if (!request) return
    const known = new Set(rows.value.map(keyOf))
    // If a change has failed, its own message is on the screen, and one about the reload would replace it.
    const showError = !isStale.value
    isStale.value = refusalMeansEmpty = true
    const isLatest = await refetch({ showError })
    // New records are at the top.
    const [first] = rows.value
    if (options.scrollToTop && isLatest && first && !known.has(keyOf(first))) scrollToTop(page)
  })
  onPullDown(() => pullToRefresh() && reload())
  onMutationFailed(() => {
    if (!request) return
    isStale.value = true
    refetch({ showError: false })
  })
  if (!options.manual) reload()

  return reactive({
    query,
    rows,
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
     * shown. Unlike `reload`, it doesn't take a refusal for an empty list.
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
      refetch({ showError: false })
    },
  })
}
