import { usePage } from '@/framework'

/** For a page that edits the row at `indexnum` of a list, or adds one at -1. `listWith` returns the changed list. */
export function useListedRow<T>(rows: T[] = []) {
  const position = Number(
    usePage<'pages/billbox/electriccharge_2' | 'pages/billbox/waterrate_2'>().query.indexnum ?? -1,
  )
  return { existingRow: rows[position], listWith: (row: T) => withRow(rows, position, row) }
}

/** The list with the row at this position replaced, or added if there is none. */
export const withRow = <T>(rows: T[], position: number, row: T) =>
  rows[position] ? rows.map((one, index) => (index === position ? row : one)) : [...rows, row]
