import { onBeforeUnmount, reactive } from 'vue'
import type { PropertyRecord, RoomCounts } from './property'
import { $api } from '@/services/api'
import { $https } from '@/services/https'

/**
 * The room counts of many properties by their ids, asked for one after another. A newer list ends the walk through
 * the one before; what is known stays until its newer answer comes.
 */
export function useRoomCounts() {
  const counts = reactive(new Map<number, RoomCounts>())
  let turn = 0

  async function countRooms(properties: PropertyRecord[]) {
    const mine = ++turn
    for (const { id } of properties) {
      const { code, data } = await $https.get<RoomCounts>($api.property.roomStatistics(id))
      if (mine !== turn) return
      if (code === 200) counts.set(id, data)
    }
  }
  onBeforeUnmount(() => turn++)

  return { counts, countRooms }
}
