import { reactive, ref, shallowRef, toRaw } from 'vue'
import { onPullDown, onRefresh, scrollToTop, usePage } from '@/framework'
import type { Path } from '@/services/api'
import { $https, NoAnswer } from '@/services/https'
import type { Id } from '@/values/id'

type Rows<T> = T[] | { list?: T[]; count?: number } | null

interface Options<T> {
  limit?: number
  /** Reloads when one of these has happened on another page. */
  events?: string[]
  /** For several lists on one page: only the one in view answers the pull-down gesture. */
  inView?: () => boolean
  /** Loads nothing until `reload` is called. */
  idle?: boolean
  /** Runs after each loaded page with all rows so far. */
  loaded?: (rows: T[]) => void
}

export interface PagedList<T = unknown> {
  readonly rows: T[]
  readonly count: number
  readonly status: 'more' | 'loading' | 'noMore' | 'failed'
  readonly isNew: boolean
  next(): Promise<void>
}

/** A list that loads page by page. `query` holds its filters; they apply with the next `search` or `reload`. */
export function usePagedList<T extends object, Q extends object = object>(
  path: () => Path<'GET'>,
  filters: Q = {} as Q,
  { limit = 15, events = [], inView = () => true, idle, loaded }: Options<T> = {},
) {
  const page = usePage()
  const query = reactive({ ...filters }) as Q
  const rows = shallowRef<T[]>([])
  const count = ref(0)
  const status = ref<PagedList['status']>('more')
  const isNew = ref(true)

  let turn = 0
  let lastPage = 0
  let sentFilters: object = {}

  /** Loads one page, or the first `pages` at once. */
  async function load(number: number, pages = 1) {
    const mine = ++turn
    status.value = 'loading'
    const reply = await $https
      .get<Rows<T>>(path(), { ...sentFilters, page: number, limit: limit * pages })
      .catch((error) => {
        if (!(error instanceof NoAnswer)) throw error
      })
    if (mine !== turn) return
    if (reply?.code !== 200) {
      status.value = 'failed'
      return
    }
    const data = reply.data ?? []
    const added = Array.isArray(data) ? data : (data.list ?? [])
    lastPage = number + pages - 1
    rows.value = number === 1 ? added : [...rows.value, ...added]
    count.value = Array.isArray(data) ? rows.value.length : (data.count ?? 0)
    status.value = added.length < limit * pages ? 'noMore' : 'more'
    isNew.value = false
    loaded?.(rows.value)
  }

  function reload() {
    sentFilters = { ...toRaw(query) }
    lastPage = 0
    return load(1)
  }

  const hasId = (id: Id) => (row: T) => String((row as { id?: Id }).id) === String(id)

  onRefresh(events, reload)
  onPullDown(() => inView() && reload())
  if (!idle) reload()

  return reactive({
    query,
    rows,
    count,
    status,
    isNew,
    reload,
    /** Loads from the start with changed filters, seen from the top. */
    search() {
      scrollToTop(page as Parameters<typeof scrollToTop>[0])
      return reload()
    },
    /** Renews the rows so far, which keep their place. */
    refresh: () => load(1, Math.max(1, lastPage)),
    async next() {
      if (status.value === 'more' || status.value === 'failed') await load(lastPage + 1)
    },
    update(id: Id, changes: Partial<T>) {
      rows.value = rows.value.map((row) => (hasId(id)(row) ? { ...row, ...changes } : row))
    },
    remove(id: Id) {
      rows.value = rows.value.filter((row) => !hasId(id)(row))
    },
  })
}
