import { ref } from 'vue'
import { back, FORM_CLOSED_MESSAGE, handoff, toast, usePage, usePageTimeout } from '@/framework'

/** Returns the result of a charge page to the form that opened it. */
export function useReturnResult<T>(key: string, delay = 10) {
  const setPageTimeout = usePageTimeout()
  const busy = ref(false)
  function returnResult(value: T) {
    busy.value = true
    if (handoff.isAwaited(key)) handoff.put(key, value)
    else toast(FORM_CLOSED_MESSAGE)
    setPageTimeout(delay, back)
  }
  return { busy, returnResult }
}

/** Edits the row at `indexnum` of a list and returns the whole list. -1 adds a row. */
export function useListedRow<T>(key: string, delay?: number) {
  const position = Number(usePage<{ indexnum?: string }>().query.indexnum ?? -1)
  const rows = handoff.get<T[]>(key) ?? []
  const { busy, returnResult } = useReturnResult<T[]>(key, delay)
  return {
    existingRow: rows[position],
    busy,
    returnResult: (row: T) => returnResult(withRow(rows, position, row)),
  }
}

/** The list with the row at this position replaced, or added if there is none. */
export const withRow = <T>(rows: T[], position: number, row: T) =>
  rows[position] ? rows.map((one, index) => (index === position ? row : one)) : [...rows, row]
