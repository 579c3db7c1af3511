import { reactive, ref, shallowRef, toRaw } from 'vue'
import { onPullDown, onAppEvent, scrollToTop, toast, usePage, type EventName } from '@/framework'
import { topPage } from '@/framework/stack'
import type { Path } from '@/services/api'
import { $https, onMutationFailed, type ApiReply } from '@/services/https'
import { rowsOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

interface Options<T, A> {
  limit?: number
  /** Reloads when one of these has happened on another page. */
  events?: readonly EventName[]
  /** After such an event the list is seen from the top, where a new row stands. */
  scrollToTop?: boolean
  /** For several lists on one page: only the one in view answers the pull-down gesture. */
  inView?: () => boolean
  /** Loads nothing until `reload` is called. */
  manual?: boolean
  /** Filters, such as the phone's position, whose change doesn't make it another list. */
  volatileFilters?: string[]
  /** The rows of an answer that has them neither bare nor under `list`. */
  rows?: (data: Maybe<A>) => Maybe<T[]>
  /** Runs after each loaded page with all rows so far. */
  onLoaded?: (rows: T[]) => void
}

export interface PagedList<T = unknown> {
  readonly rows: T[]
  readonly status: 'more' | 'loading' | 'noMore' | 'failed'
  /** Why it has failed. */
  readonly message: string
  /** Nothing has arrived yet for the present filters. */
  readonly isPending: boolean
  /** One of its events has happened, or a change was refused or its answer lost, and no load has succeeded since. */
  readonly isStale: boolean
  loadMore(): Promise<void>
}

/** How many pages a list that is renewed asks for at a time. */
const PARALLEL_REQUESTS = 4

const idOf = (row: object) => (row as { id?: Maybe<Id> }).id?.toString()

/** A list that loads page by page. `query` holds its filters; they apply with the next `search` or `reload`. */
export function usePagedList<T extends object, Q extends object = object, A = unknown>(
  path: () => Path<'GET'>,
  filters: Q = {} as Q,
  { limit = 15, events = [], inView = () => true, ...options }: Options<T, A> = {},
) {
  const page = usePage()
  const isOnTop = () => topPage.value === page
  const query = reactive({ ...filters }) as Q
  const rows = shallowRef<T[]>([])
  /** The latest answer, for what stands in it beside the rows. */
  const answer = shallowRef<Maybe<A>>()
  const status = ref<PagedList['status']>('more')
  const message = ref('')
  const isPending = ref(true)
  const isStale = ref(false)

  let latest = 0
  let request: [path: Path<'GET'>, filters: object] | undefined
  /** How many of the server's pages are here. */
  let pagesLoaded = 0
  /** Repeats the latest load. */
  let retry = reload
  const loadNext = (): Promise<void> => load(pagesLoaded + 1, { appends: true })

  /**
   * Loads one page, or the first `pages`, whose rows change at once when all are there. A later page may begin with rows
   * that are here already.
   */
  async function load(number: number, { pages = 1, appends = false, showError = true } = {}) {
    const current = ++latest
    // A page that is covered, now or when the answer comes, shows at the return what has failed.
    const wasOnTop = isOnTop()
    const [path, filters] = request!
    status.value = 'loading'
    retry = appends ? loadNext : () => load(number, { pages })
    const numbers = Array.from({ length: pages }, (_, index) => number + index)
    const replies: ApiReply<A>[] = []
    let refusal: ApiReply<A> | undefined
    while (numbers.length && !refusal) {
      const ask = (page: number) => $https.tryGetWithRetry<A>(path, { ...filters, page, limit })
      replies.push(...(await Promise.all(numbers.splice(0, PARALLEL_REQUESTS).map(ask))))
      if (current !== latest) return
      refusal = replies.find(({ code }) => code !== 200)
    }
    if (refusal) {
      status.value = 'failed'
      message.value = refusal.msg || '加载失败'
      if (showError && wasOnTop && isOnTop() && rows.value.length) toast(message.value)
      return
    }
    const all = appends ? [...rows.value] : []
    const before = all.length
    let added: T[] = []
    for (const { data } of replies) {
      const known = new Set(all.map(idOf))
      added = rowsOf<T>(options.rows ? options.rows(data) : (data as T[]))
      all.push(...added.filter((row) => !idOf(row) || !known.has(idOf(row))))
      answer.value = data
    }
    // A server that doesn't turn the pages answers the same again.
    const isStuck = appends && all.length === before
    pagesLoaded = number + pages - 1
    rows.value = all
    status.value = added.length < limit || isStuck ? 'noMore' : 'more'
    isPending.value = isStale.value = false
    options.onLoaded?.(all)
  }

  const subject = () =>
    JSON.stringify(request, (key, value) => (options.volatileFilters?.includes(key) ? undefined : value))

  function reload(): Promise<void> {
    const before = subject()
    request = [path(), { ...toRaw(query) }]
    // The rows of another filter, tab or property must not stand under the new name.
    if (subject() !== before) {
      rows.value = []
      answer.value = undefined
      pagesLoaded = 0
      isPending.value = true
    }
    return load(1)
  }

  function search() {
    scrollToTop(page)
    return reload()
  }

  function refetch(showError = true) {
    if (!request) return reload()
    // They may have come since.
    for (const hint of options.volatileFilters ?? [])
      Object.assign(request[1], { [hint]: query[hint as keyof Q] })
    return load(1, { pages: Math.max(1, pagesLoaded), showError })
  }
  function invalidate(showError = true) {
    isStale.value = true
    return refetch(showError)
  }

  onAppEvent(events, async () => {
    const known = new Set(rows.value.map(idOf))
    const refetching = invalidate()
    const current = latest
    await refetching
    // What was added comes first.
    const [first] = rows.value
    if (options.scrollToTop && current === latest && first && !known.has(idOf(first))) scrollToTop(page)
  })
  onPullDown(() => inView() && reload())
  onMutationFailed(() => request && invalidate(false))
  if (!options.manual) reload()

  return reactive({
    query,
    rows,
    answer,
    status,
    message,
    isPending,
    isStale,
    reload,
    /** Loads from the start with changed filters, seen from the top. */
    search,
    /** Loads the rows so far anew, which keep their place, by the same filters and the present hints. */
    refetch: () => refetch(),
    /** Loads the next page, or again what has failed. */
    async loadMore() {
      if (!request || status.value === 'failed') await retry()
      else if (status.value === 'more') await loadNext()
    },
    update(id: Id, changes: Partial<T>) {
      rows.value = rows.value.map((row) => (idOf(row) === String(id) ? { ...row, ...changes } : row))
    },
    /** For rows that have left the server's list. There the others have moved up, so all pages are read anew. */
    remove(gone: Id | Id[]) {
      const ids = [gone].flat().map(String)
      rows.value = rows.value.filter((row) => !ids.includes(idOf(row) ?? ''))
      // Further ones may be on their way.
      isPending.value = !rows.value.length && status.value !== 'noMore'
      refetch(false)
    },
  })
}
