import { computed, reactive, ref, shallowRef, toRefs } from 'vue'
import { afterFirstPaint, onPullDown, onAppEvent, toast, usePage, type EventName } from '@/framework'
import { topPage } from '@/framework/stack'
import type { Path } from '@/services/api'
import { $https, onMutationFailed, type ApiReply } from '@/services/https'
import { countOf, isNothing, rowsOf } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

interface Options<T> {
  /** The query. */
  data?: () => object
  /** Reloads when one of these has happened on another page. */
  events?: readonly EventName[]
  /** Takes over what has just arrived, for instance into a form. If it throws, the load has failed. */
  onLoaded?: (record: T) => void
  /** Loads nothing until `reload` is called. */
  manual?: boolean
  /** For what the first sight doesn't need, such as a filter's choices: it lets the page's own data go first. */
  deferred?: boolean
  /** For what the user doesn't miss, such as adverts: a refused refresh is not told. */
  quiet?: boolean
  /** `false`: the pull-down gesture doesn't reload it. */
  pullToRefresh?: boolean
}

export interface AsyncData<T = unknown> {
  /** Undefined until what was last asked for has arrived. */
  readonly data: T | undefined
  readonly status: 'loading' | 'ready' | 'failed'
  /** Why it has failed. */
  readonly message: string
  /** One of its events has happened, or a change was refused or its answer lost, and no load has succeeded since. */
  readonly isStale?: boolean
  /** Answers whether it went well. */
  reload(): Promise<boolean>
}

function useAsyncData<T>(
  path: () => Path<'GET'>,
  read: (path: Path<'GET'>, query: object) => Promise<ApiReply<T>>,
  {
    data: query = () => ({}),
    events = [],
    onLoaded,
    manual,
    deferred,
    quiet,
    pullToRefresh = true,
  }: Options<T>,
) {
  const page = usePage()
  const isOnTop = () => topPage.value === page
  const data = shallowRef<T>()
  const status = ref<AsyncData['status']>('loading')
  const message = ref('')
  const isStale = ref(false)
  let latest = 0
  let subject = ''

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

  async function load(showError: boolean) {
    const current = ++latest
    // A page that is covered, now or when the answer comes, shows at the return what has failed.
    const wasOnTop = isOnTop()
    const asked = [path(), query()] as const
    const before = subject
    subject = JSON.stringify(asked)
    // What belongs to another id, filter or period must not stand under the new name.
    if (subject !== before) data.value = undefined
    status.value = 'loading'
    const reply = await read(...asked)
    if (current !== latest) return false
    const isGood = reply.code === 200 && take(reply.data)
    status.value = isGood ? 'ready' : 'failed'
    message.value = isGood ? '' : (reply.code !== 200 && reply.msg) || '加载失败'
    if (isGood) isStale.value = false
    if (!isGood && showError && wasOnTop && isOnTop() && data.value !== undefined) toast(message.value)
    return isGood
  }
  const reload = () => load(!quiet)

  function invalidate(showError = !quiet) {
    isStale.value = true
    return load(showError)
  }

  onAppEvent(events, () => invalidate())
  if (pullToRefresh) onPullDown(() => latest && reload())
  // Not into a form: the user may want to send it again.
  if (!onLoaded) onMutationFailed(() => latest && invalidate(false))
  if (deferred) afterFirstPaint(() => latest || reload())
  else if (!manual) reload()

  const refetchSilently = () => load(false)
  return reactive({ data, status, message, isStale, reload, refetchSilently }) as AsyncData<T> & {
    data: T | undefined
    /** Loads anew without a word of a refusal. */
    refetchSilently(): Promise<boolean>
  }
}

/**
 * One record of the service; `<AsyncContent>` shows how it stands. A refused refresh keeps the last good one and says
 * why. An answer without a record is a failed load, unless `nothing` says what it stands for.
 */
export function useRecord<T>(path: () => Path<'GET'>, options: Options<T> & { nothing?: T } = {}) {
  async function read(...asked: [Path<'GET'>, object]) {
    const reply = await $https.tryGet<T>(...asked)
    if (reply.code !== 200 || !isNothing(reply.data)) return reply
    const data = options.nothing as T
    return data === undefined ? { code: 404, msg: '暂无数据', data } : { ...reply, data }
  }
  return useAsyncData(path, read, options)
}

/**
 * A whole list at once, as a chooser needs it: an array in whatever shape it came. With `limit` the list is a paged
 * one, and all its pages are fetched.
 */
export function useRows<T>(
  path: () => Path<'GET'>,
  { limit, ...options }: Options<T[]> & { limit?: number } = {},
) {
  async function read(path: Path<'GET'>, query: object) {
    const rows: T[] = []
    let before = ''
    for (let page = 1; ; page++) {
      const reply = await $https.tryGet<{ list?: T[]; count?: unknown } | null>(
        path,
        limit ? { ...query, page, limit } : query,
      )
      const added = rowsOf(reply.data)
      // A server that doesn't turn the pages answers the same again.
      const isNew = before !== JSON.stringify(added)
      if (isNew) rows.push(...added)
      before = JSON.stringify(added)
      const hasMore = added.length >= (limit ?? Infinity) || rows.length < countOf(reply.data?.count)
      if (reply.code !== 200 || !limit || !isNew || !added.length || !hasMore) return { ...reply, data: rows }
    }
  }
  const list = useAsyncData(path, read, options)
  return Object.assign(list, {
    /** For a row that has left the server's list. An answer from before may be on its way. */
    remove(id: Id) {
      list.data = list.data?.filter((row) => !isSame((row as { id?: Id }).id, id))
      list.refetchSilently()
    },
  })
}
export type AsyncRows<T> = ReturnType<typeof useRows<T>>

/** The same load with its data in another shape, such as rows as the options of a chooser. */
export function mapAsyncData<T, U>(from: AsyncData<T>, map: (data: T) => U) {
  const data = computed(() => (from.data === undefined ? undefined : map(from.data)))
  return reactive({ ...toRefs(from), data }) as AsyncData<U>
}
