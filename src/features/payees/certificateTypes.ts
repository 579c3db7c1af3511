import { mapAsyncData, useRows, type AsyncData } from '@/data/record'
import { $api } from '@/services/api'
import { textOf, type Code } from '@/values/answer'
import type { Option } from '@/values/option'

/** The kinds of certificate that the payment service knows. */
export function useCertificateTypes(): AsyncData<Option[]> {
  const types = useRows<{ name?: string; value: Code }>(() => $api.huifu.huifugetCertType, { quiet: true })
  return mapAsyncData(types, (all) =>
    all.map(({ name, value }) => ({ label: textOf(name), value: textOf(value) })),
  )
}
