import { mapAsyncData, useRows, type AsyncData } from '@/data/record'
import type { EventName } from '@/framework'
import { $api } from '@/services/api'
import { textOf } from '@/values/answer'
import type { Option } from '@/values/option'
import type { PropertyRecord } from './property'

interface Options {
  /** The size of a page; all pages are fetched. */
  limit?: number
  /** The text of a first entry with an empty value, such as "全部物业". */
  all?: string
  manual?: boolean
  /** Load after the page's main content. */
  deferred?: boolean
  events?: readonly EventName[]
}

/** A landlord's properties to choose from, for `FilterOptions`, `AsyncPickerField` or `ChoiceSheet`. */
export function usePropertyOptions({ limit = 1000, all, ...options }: Options = {}): AsyncData<Option[]> {
  const properties = useRows<PropertyRecord>(() => $api.property.propertyList, {
    limit,
    emptyValue: [],
    ...options,
  })
  const first = all ? [{ value: '', label: all }] : []
  return mapAsyncData(properties, (rows) => [
    ...first,
    ...rows.map(({ id, name }) => ({ value: id, label: textOf(name) })),
  ])
}
