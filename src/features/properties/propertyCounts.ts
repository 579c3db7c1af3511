import { onBeforeUnmount, ref, shallowReactive } from 'vue'
import { $api, type Path } from '@/services/api'
import { $https, type ApiReply } from '@/services/https'
import { recordOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { PropertyRecord, RoomCounts } from './property'

/**
 * Loads counts for many properties, one request after another. Calling `loadCounts` again stops the previous run. Known
 * counts stay until newer ones arrive.
 */
export function usePropertyCounts<T extends object>(
  path: (id: Id) => Path<'GET'>,
  query: (id: Id) => object = () => ({}),
) {
  const counts = shallowReactive(new Map<Id, Partial<T> | null>())
  /** The error message if some counts are missing or outdated. */
  const error = ref('')
  let latest = 0

  async function loadCounts(properties: PropertyRecord[]) {
    const current = ++latest
    error.value = ''
    let reply: ApiReply<Maybe<T>> | undefined
    for (const { id } of properties) {
      // After a request without a response, skip the rest: they would only wait, too.
      if (reply?.code !== 0) reply = await $https.tryGet<Maybe<T>>(path(id), query(id))
      if (current !== latest) return
      const { code, data, msg } = reply
      counts.set(id, code === 200 ? (recordOf(data) ?? {}) : (counts.get(id) ?? null))
      if (code !== 200) error.value = msg || '加载失败'
    }
  }
  onBeforeUnmount(() => latest++)

  return { counts, error, loadCounts }
}

export const useRoomCounts = () => usePropertyCounts<RoomCounts>($api.property.roomStatistics)
