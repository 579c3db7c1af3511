import { ref } from 'vue'
import {
  back,
  FORM_CLOSED_MESSAGE,
  handoff,
  toast,
  usePage,
  usePageTimeout,
  type HandoffKey,
  type Handoffs,
} from '@/framework'

/** Returns the result of a charge page to the form that opened it. */
export function useReturnResult<K extends HandoffKey>(key: K, delay = 10) {
  const setPageTimeout = usePageTimeout()
  const busy = ref(false)
  function returnResult(value: Handoffs[K]) {
    busy.value = true
    if (handoff.isAwaited(key)) handoff.put(key, value)
    else toast(FORM_CLOSED_MESSAGE)
    setPageTimeout(delay, back)
  }
  return { busy, returnResult }
}

/** For a page that edits the row at `indexnum` of a list, or adds one at -1. `listWith` returns the changed list. */
export function useListedRow<T>(rows: T[] = []) {
  const position = Number(usePage<{ indexnum?: string }>().query.indexnum ?? -1)
  return { existingRow: rows[position], listWith: (row: T) => withRow(rows, position, row) }
}

/** The list with the row at this position replaced, or added if there is none. */
export const withRow = <T>(rows: T[], position: number, row: T) =>
  rows[position] ? rows.map((one, index) => (index === position ? row : one)) : [...rows, row]
