import { onBeforeUnmount, ref, shallowReactive } from 'vue'
import { $api, type Path } from '@/services/api'
import { $https } from '@/services/https'
import { recordOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { PropertyRecord, RoomCounts } from './property'

/**
 * Some counts of many properties by their ids, asked for one after another. A newer list ends the walk through
 * the one before; what is known stays until its newer answer comes.
 */
export function usePropertyCounts<T extends object>(path: (id: Id) => Path<'GET'>) {
  const counts = shallowReactive(new Map<Id, Partial<T> | null>())
  /** Why some counts are missing or old. */
  const refusal = ref('')
  let turn = 0

  async function count(properties: PropertyRecord[]) {
    const mine = ++turn
    refusal.value = ''
    for (const { id } of properties) {
      const { code, data, msg } = await $https.read<Maybe<T>>(path(id))
      if (mine !== turn) return
      counts.set(id, code === 200 ? (recordOf(data) ?? {}) : (counts.get(id) ?? null))
      if (code !== 200) refusal.value = msg || '加载失败'
    }
  }
  onBeforeUnmount(() => turn++)

  return { counts, refusal, count }
}

export const useRoomCounts = () => usePropertyCounts<RoomCounts>($api.property.roomStatistics)
