import type { EventName } from '@/framework'
import type { Path } from '@/services/api'
import { usePagedList } from '@/ui/pagedList'
import { mapAsyncData, useRows } from '@/ui/record'
import { textOf } from '@/values/answer'
import type { Id } from '@/values/id'
import type { Option } from '@/values/option'

type Owner = Record<string, string | undefined>

/** Without its owner's ids a list might hold every lot's rows. `$https` doesn't send the empty path. */
const pathFor = (path: Path<'GET'>, owner: Owner) =>
  Object.values(owner).every(Boolean) ? path : ('' as Path<'GET'>)

/** The paged list of what belongs to one lot, coupon or merchant. */
export function useOwnedList<T extends object, Q extends object = object>(
  path: Path<'GET'>,
  owner: Owner,
  { filters, events }: { filters?: Q; events?: readonly EventName[] } = {},
) {
  return usePagedList<T, Q>(() => pathFor(path, owner), { ...owner, ...filters } as Q, {
    events,
    scrollToTop: true,
  })
}

/**
 * A lot's records for a picker. While it has none, the only entry says so and has an empty value. Give the field
 * `undefined` for that, or it shows the entry as chosen.
 */
export function useLotChoices<T extends { id: Id }>(
  path: Path<'GET'>,
  parking_id: string | undefined,
  name: keyof T,
  none: string,
) {
  const rows = useRows<T>(() => pathFor(path, { parking_id }), { data: () => ({ parking_id }), limit: 115 })
  const choices = mapAsyncData(rows, (all): Option[] =>
    all.length
      ? all.map((row) => ({ value: row.id, label: textOf(row[name]) }))
      : [{ value: '', label: none }],
  )
  return { rows, choices }
}
