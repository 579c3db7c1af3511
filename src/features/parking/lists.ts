import { usePagedList } from '@/data/pagedList'
import { mapAsyncData, useRows } from '@/data/record'
import type { EventName } from '@/framework'
import type { Path } from '@/services/api'
import { textOf } from '@/values/answer'
import type { Id } from '@/values/id'
import type { Option } from '@/values/option'

type Owner = Record<string, string | undefined>

/** Without an owner's id the service might return the rows of all lots. `$https` rejects the empty path. */
const pathFor = (path: Path<'GET'>, owner: Owner) =>
  Object.values(owner).every(Boolean) ? path : ('' as Path<'GET'>)

/** A paged list of records that belong to one lot, coupon or merchant. */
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
 * A lot's records as picker options. If there are none, the only option is `emptyLabel` with an empty value; pass
 * `undefined` to the field then, or it would show that option as selected.
 */
export function useLotChoices<T extends { id: Id }>(
  path: Path<'GET'>,
  parking_id: string | undefined,
  nameField: keyof T,
  emptyLabel: string,
) {
  const rows = useRows<T>(() => pathFor(path, { parking_id }), { query: () => ({ parking_id }), limit: 115 })
  const choices = mapAsyncData(rows, (all): Option[] =>
    all.length
      ? all.map((row) => ({ value: row.id, label: textOf(row[nameField]) }))
      : [{ value: '', label: emptyLabel }],
  )
  return { rows, choices }
}
