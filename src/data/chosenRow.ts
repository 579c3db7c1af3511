import { computed, shallowRef, watch, type Ref } from 'vue'
import { onAppEvent } from '@/framework'
import type { Path } from '@/services/api'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'
import type { AsyncRows } from './record'

/**
 * The row of a list with this `id`, chosen in a form. If the list fails to load, the choice stays. It is cleared once its
 * record has been deleted, for instance on the page that manages the list.
 */
export function useChosenRow<T extends { id: Id }>(
  list: AsyncRows<T>,
  id: Ref<Id>,
  deletePath: (id: Id) => Path<'DELETE'>,
) {
  /** The row as it was last loaded. */
  const loaded = shallowRef<T>()
  const row = computed(() => (isSame(loaded.value?.id, id.value) ? loaded.value : undefined))
  watch([() => list.data, id], ([rows]) => {
    if (!rows) return
    const found = rows.find((one) => isSame(one.id, id.value))
    if (row.value && !found) id.value = ''
    loaded.value = found
  })
  // After the last record has been deleted, the service may refuse to load the list.
  onAppEvent(['recordDeleted'], (path) => {
    if (path === deletePath(id.value)) id.value = ''
  })
  return row
}
