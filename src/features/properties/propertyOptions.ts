import { computed, reactive, toRefs } from 'vue'
import type { PropertyRecord } from './property'
import { $api } from '@/services/api'
import { useRecord } from '@/ui/record'

/** A landlord's properties to choose from. */
export function usePropertyOptions({ limit = 1000, idle = false } = {}) {
  const properties = useRecord<{ list?: PropertyRecord[] } | null>(() => $api.property.propertyList, {
    data: () => ({ page: 1, limit }),
    idle,
  })
  const data = computed(() =>
    properties.data === undefined
      ? undefined
      : (properties.data?.list ?? []).map(({ id, name }) => ({ value: id, label: name })),
  )
  return reactive({ ...toRefs(properties), data })
}
