import { computed, reactive, ref, shallowRef, toRefs } from 'vue'
import { afterFirstPaint, ask, onPullDown, onAppEvent, type EventName } from '@/framework'
import type { Path } from '@/services/api'
import { $https, isRefusal, type ApiReply } from '@/services/https'
import { countOf, isNothing, rowsOf } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'
import { useLoads } from './loads'
import { onMutationFailed } from './mutationFailed'

interface Options<T> {
  /** The query parameters. Call `reload` after they or the path have changed. */
  query?: () => object
  /** Reloads after these events. */
  events?: readonly EventName[]
  /**
   * Called with the loaded data, for instance to fill a form. If it throws, the load has failed. Such data isn't reloaded
   * after a change that failed, since that would overwrite what the user wants to send again.
   */
  onLoaded?: (record: T) => void
  /** Loads nothing until `reload` is called. */
  manual?: boolean
  /** Loads after the page's main content, for instance the options of a filter. */
  deferred?: boolean
  /** Shows no error if a reload fails, for instance for adverts. */
  quiet?: boolean
  /** `false`: not reloaded by pull-to-refresh. */
  pullToRefresh?: boolean
  /**
   * Stands in for data that doesn't exist yet. Since the service may refuse to load such data, the user can `skip` it
   * after a refusal.
   */
  emptyValue?: T
  /** For a form that replaces what is stored: asks before `skip`, since there may be data after all. */
  asksBeforeSkip?: boolean
}

export interface AsyncData<T = unknown> {
  /** Undefined until this path and query have loaded; kept while they load again. */
  readonly data: T | undefined
  readonly status: 'loading' | 'ready' | 'failed'
  /** The error message if `status` is "failed". */
  readonly message: string
  /**
   * The data may be outdated: one of `events` was emitted, or a change failed or got no response, and nothing has
   * loaded since.
   */
  readonly isStale?: boolean
  /**
   * Loads again at the user's request, and resolves with whether that succeeded. If the service refuses, a list loses its
   * rows, since it may be empty.
   */
  reload(): Promise<boolean>
  /** The service has refused the latest request, perhaps because nothing is there yet. */
  readonly isRefused?: boolean
  /** Goes on with the `emptyValue`. Undefined unless there is one and the service has refused to load the data. */
  readonly skip?: () => Promise<void>
}

function useAsyncData<T>(
  path: () => Path<'GET'>,
  read: (path: Path<'GET'>, query: object) => Promise<ApiReply<T>>,
  {
    query = () => ({}),
    events = [],
    onLoaded,
    manual,
    deferred,
    quiet,
    pullToRefresh = true,
    emptyValue,
    asksBeforeSkip,
  }: Options<T>,
) {
  const data = shallowRef<T>()
  const status = ref<AsyncData['status']>('loading')
  const message = ref('')
  const isStale = ref(false)
  const isRefused = ref(false)
  const canSkip = () => isRefused.value && emptyValue !== undefined && data.value === undefined
  const skip = computed(() => (canSkip() ? skipLoading : undefined))

  const beginLoad = useLoads()
  /** Manual and deferred data ignores events and pulls until its first load has begun. */
  let hasBegun = false
  let queryKey = ''
  let isSkipped = false
  /** The user or an event has asked for newer data. If the service refuses to load a list, it may be empty now. */
  let refusalMeansEmpty = false

  function take(record: T) {
    const before = data.value
    try {
      data.value = record
      onLoaded?.(record)
      return true
    } catch (error) {
      console.error(error)
      data.value = before
      return false
    }
  }

  async function skipLoading() {
    if (asksBeforeSkip && !(await ask('如果已有设置，保存后会被覆盖。确定跳过吗？'))) return
    if (!canSkip() || !take(emptyValue as T)) return
    isSkipped = true
    status.value = 'ready'
    isStale.value = isRefused.value = false
  }

  async function load({ showError = !quiet } = {}) {
    const { isLatest, toastError } = beginLoad()
    hasBegun = true
    const request = [path(), query()] as const
    const before = queryKey
    queryKey = JSON.stringify(request)
    // Don't show the old data for a new id, filter or period.
    if (queryKey !== before) data.value = undefined
    status.value = 'loading'
    isRefused.value = false
    const reply = await read(...request)
    if (!isLatest()) return false

    const isLoaded = reply.code === 200 && take(reply.data)
    if (isLoaded) isSkipped = refusalMeansEmpty = false
    // What was skipped stays skipped if the service refuses it again.
    if (isLoaded || (isSkipped && data.value === emptyValue && isRefusal(reply))) {
      status.value = 'ready'
      message.value = ''
      isStale.value = false
      return true
    }

    status.value = 'failed'
    message.value = (reply.code !== 200 && reply.msg) || '加载失败'
    isRefused.value = isRefusal(reply)
    if (isRefused.value && refusalMeansEmpty && Array.isArray(data.value)) data.value = undefined
    if (showError && data.value !== undefined) toastError(message.value)
    return false
  }

  function reload() {
    refusalMeansEmpty = true
    return load()
  }

  onAppEvent(events, () => {
    if (!hasBegun) return
    // If a change has failed, its own message is on the screen, and one about the reload would replace it.
    const showError = !quiet && !isStale.value
    isStale.value = refusalMeansEmpty = true
    load({ showError })
  })
  if (pullToRefresh) onPullDown(() => hasBegun && reload())
  const mayFillForm = !!onLoaded
  onMutationFailed(() => {
    // Until deferred data has loaded, the page may show what the page before has told it. That may be outdated, too.
    if (mayFillForm || !(hasBegun || deferred)) return
    isStale.value = true
    load({ showError: false })
  })
  if (deferred) afterFirstPaint(() => hasBegun || reload())
  else if (!manual) reload()

  return reactive({
    data,
    status,
    message,
    isStale,
    isRefused,
    skip,
    reload,
    refetch: load,
  }) as AsyncData<T> & {
    data: T | undefined
    /** Like `reload`, for instance whenever a tab is shown. If the service refuses, a list keeps its rows. */
    refetch(options?: { showError?: boolean }): Promise<boolean>
  }
}

/**
 * Loads one record, to be shown by `<AsyncContent>`. If a reload fails, the old record stays and the error is shown. An
 * empty reply counts as a failure, unless `emptyValue` replaces it. With `keepIfEmpty`, the old record stays after an
 * empty reply, too.
 */
export function useRecord<T>(path: () => Path<'GET'>, options: Options<T> & { keepIfEmpty?: boolean } = {}) {
  async function read(...request: [Path<'GET'>, object]): Promise<ApiReply<T>> {
    const reply = await $https.tryGet<T>(...request)
    if (reply.code !== 200 || !isNothing(reply.data)) return reply
    const data = ((options.keepIfEmpty && record.data) || options.emptyValue) as T
    return data === undefined ? { code: 404, msg: '暂无数据', data } : { ...reply, data }
  }
  const record = useAsyncData(path, read, options)
  return record
}

/** Requests one page after the other until the list ends. */
async function fetchAllPages<T>(path: Path<'GET'>, query: object, limit: number): Promise<ApiReply<T[]>> {
  const rows: T[] = []
  let before = ''
  let isFull = true
  let isCountReached = false
  for (let page = 1; ; page++) {
    const fetchPage = () =>
      $https.tryGet<{ list?: T[]; count?: unknown } | null>(path, { ...query, page, limit })
    let reply = await fetchPage()
    // If the page before wasn't full, but more rows are counted, the service either has a lower limit or counts too many.
    // So ask again before a refusal ends the list.
    if (isRefusal(reply) && !isFull) reply = await fetchPage()
    // The service may refuse a page without rows.
    if (isRefusal(reply) && (!isFull || isCountReached)) break
    if (reply.code !== 200) return { ...reply, data: rows }

    const added = rowsOf(reply.data)
    // A server that ignores `page` returns the same rows again.
    if (!added.length || JSON.stringify(added) === before) break
    before = JSON.stringify(added)
    rows.push(...added)
    isFull = added.length >= limit
    isCountReached = rows.length >= countOf(reply.data?.count)
    if (!isFull && isCountReached) break
  }
  return { code: 200, msg: '', data: rows }
}

/** Loads a whole list as an array. With `limit` the endpoint is paged, and all pages are fetched. */
export function useRows<T>(
  path: () => Path<'GET'>,
  { limit, ...options }: Options<T[]> & { limit?: number } = {},
) {
  async function read(path: Path<'GET'>, query: object) {
    if (limit) return fetchAllPages<T>(path, query, limit)
    const reply = await $https.tryGet<T[]>(path, query)
    return { ...reply, data: rowsOf(reply.data) }
  }
  const list = useAsyncData(path, read, options)
  return Object.assign(list, {
    /** Removes a deleted row, then loads the list again, in case an older response is still on its way. */
    remove(id: Id) {
      list.data = list.data?.filter((row) => !isSame((row as { id?: Id }).id, id))
      list.refetch({ showError: false })
    },
  })
}
export type AsyncRows<T> = ReturnType<typeof useRows<T>>

/** Maps the data of a load, for instance rows to the options of a picker. */
export function mapAsyncData<T, U>(from: AsyncData<T>, map: (data: T) => U) {
  const data = computed(() => (from.data === undefined ? undefined : map(from.data)))
  return reactive({ ...toRefs(from), data }) as AsyncData<U>
}
