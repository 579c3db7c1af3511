import { onBeforeUnmount, reactive, ref } from 'vue'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { recordOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { PropertyRecord, RoomCounts } from './property'

/**
 * The room counts of many properties by their ids, asked for one after another. A newer list ends the walk through
 * the one before; what is known stays until its newer answer comes.
 */
export function useRoomCounts() {
  const counts = reactive(new Map<Id, RoomCounts | null>())
  /** Why some counts are missing or old. */
  const refusal = ref('')
  let turn = 0

  async function countRooms(properties: PropertyRecord[]) {
    const mine = ++turn
    refusal.value = ''
    for (const { id } of properties) {
      const { code, data, msg } = await $https.read<Maybe<RoomCounts>>($api.property.roomStatistics(id))
      if (mine !== turn) return
      counts.set(id, code === 200 ? (recordOf(data) ?? {}) : (counts.get(id) ?? null))
      if (code !== 200) refusal.value = msg || '加载失败'
    }
  }
  onBeforeUnmount(() => turn++)

  return { counts, refusal, countRooms }
}
