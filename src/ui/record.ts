import { reactive, ref, shallowRef } from 'vue'
import { loading, onPullDown, onRefresh } from '@/framework'
import { $https, NoAnswer } from '@/services/https'
import type { Path } from '@/services/api'

interface Options<T> {
  data?: () => object
  /** Reloads when one of these has happened on another page. */
  events?: string[]
  /** Takes over a record that has just arrived, for instance into a form. */
  loaded?: (record: T) => void
  /** Loads nothing until `reload` is called. */
  idle?: boolean
  /** Keeps touches away while it loads. */
  mask?: boolean
}

export interface LoadedRecord<T = unknown> {
  readonly data: T | undefined
  readonly status: 'loading' | 'ready' | 'failed'
  readonly message: string
  reload(): Promise<void>
}

/** One record of the service. A refused reload keeps the last good one; `Loaded` shows how it stands. */
export function useRecord<T>(
  path: () => Path<'GET'>,
  { data: sent = () => ({}), events = [], loaded, idle, mask }: Options<T> = {},
) {
  const data = shallowRef<T>()
  const status = ref<LoadedRecord['status']>('loading')
  const message = ref('')
  let turn = 0

  async function reload() {
    const mine = ++turn
    status.value = 'loading'
    if (mask) loading.show()
    const reply = await $https.get<T>(path(), sent()).catch((error) => {
      if (!(error instanceof NoAnswer)) throw error
    })
    if (mask) loading.hide()
    if (mine !== turn) return
    if (reply?.code === 200) {
      data.value = reply.data ?? (null as T)
      status.value = 'ready'
      loaded?.(reply.data)
    } else {
      message.value = reply?.msg ?? '网络连接失败'
      status.value = 'failed'
    }
  }

  onRefresh(events, reload)
  onPullDown(reload)
  if (!idle) reload()

  return reactive({ data, status, message, reload })
}
