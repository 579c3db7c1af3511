import { useRows } from '@/data/record'
import { openPage } from '@/framework'
import { schemeKinds, type ChargeScheme, type SchemeKind } from '@/features/charges/scheme'
import { $api } from '@/services/api'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'
import type { Utility } from './terms'

/** A property's schemes for a form to choose from. */
export function useSchemeChoices(property_id: Id, { emptyHint = '请前往物业详情添加', manual = false } = {}) {
  const useList = (kind: SchemeKind) =>
    useRows<ChargeScheme>(() => $api.programfan.electricPlanList, {
      query: () => ({ property_id, device_type: schemeKinds[kind].device_type }),
      limit: 1000,
      events: ['chargeSchemeChanged'],
      manual,
    })
  const lists = { electric: useList('electric'), water: useList('water') }

  return {
    lists,
    find: ({ kind }: Utility, id: Id) => lists[kind].data?.find((scheme) => isSame(scheme.id, id)),
    reload: () => Promise.all([lists.electric.reload(), lists.water.reload()]),
    add: (kind: SchemeKind) => openPage(schemeKinds[kind].form, { property_id }),
    emptyHint,
  }
}
export type SchemeChoices = ReturnType<typeof useSchemeChoices>
