import { ref } from 'vue'
import { back, FORM_GONE, handoff, toast, usePage, usePageTimeout } from '@/framework'

/** Leaves a charge page's result for the form below it, and goes back. */
export function useReturnResult<T>(key: string, delay = 10) {
  const later = usePageTimeout()
  const busy = ref(false)
  function returnResult(value: T) {
    busy.value = true
    if (handoff.isAwaited(key)) handoff.put(key, value)
    else toast(FORM_GONE)
    later(delay, back)
  }
  return { busy, returnResult }
}

/** The row at `indexnum` of a list that goes back whole. For -1 there is none yet. */
export function useListedRow<T>(key: string, delay?: number) {
  const position = Number(usePage<{ indexnum?: string }>().query.indexnum ?? -1)
  const rows = handoff.get<T[]>(key) ?? []
  const { busy, returnResult } = useReturnResult<T[]>(key, delay)
  return {
    listed: rows[position],
    busy,
    returnResult: (row: T) => returnResult(withRow(rows, position, row)),
  }
}

/** The list with this row in the place of another, or at its end where there is none. */
export const withRow = <T>(rows: T[], position: number, row: T) =>
  rows[position] ? rows.map((one, index) => (index === position ? row : one)) : [...rows, row]
