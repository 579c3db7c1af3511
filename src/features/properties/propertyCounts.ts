import { onBeforeUnmount, ref, shallowReactive } from 'vue'
import { $api, type Path } from '@/services/api'
import { $https, type ApiReply } from '@/services/https'
import { recordOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { PropertyRecord, RoomCounts } from './property'

/**
 * Some counts of many properties by their ids, asked for one after another. A newer list ends the walk through
 * the one before; what is known stays until its newer answer comes.
 */
export function usePropertyCounts<T extends object>(
  path: (id: Id) => Path<'GET'>,
  query: (id: Id) => object = () => ({}),
) {
  const counts = shallowReactive(new Map<Id, Partial<T> | null>())
  /** Why some counts are missing or old. */
  const refusal = ref('')
  let latest = 0

  async function count(properties: PropertyRecord[]) {
    const current = ++latest
    refusal.value = ''
    let reply: ApiReply<Maybe<T>> | undefined
    for (const { id } of properties) {
      // Without an answer, asking for the others would only keep them waiting.
      if (reply?.code !== 0) reply = await $https.tryGet<Maybe<T>>(path(id), query(id))
      if (current !== latest) return
      const { code, data, msg } = reply
      counts.set(id, code === 200 ? (recordOf(data) ?? {}) : (counts.get(id) ?? null))
      if (code !== 200) refusal.value = msg || '加载失败'
    }
  }
  onBeforeUnmount(() => latest++)

  return { counts, refusal, count }
}

export const useRoomCounts = () => usePropertyCounts<RoomCounts>($api.property.roomStatistics)
