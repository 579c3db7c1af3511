// Shared by the pages of an application. The data of an application is kept in memory only.
import { computed, ref, watch, type Ref } from 'vue'
import { useRecord } from '@/data/record'
import { handoff, useHandoff, usePage, type HandoffKey, type Handoffs } from '@/framework'
import { $api } from '@/services/api'
import type { PayeeAccount } from './payee'

/** One step of an application. With `huifuUserId` in the query, it loads and edits an existing account. */
export function useStep(onLoaded: (account: PayeeAccount) => void) {
  const page = usePage<
    'pages/user/huifu_he/huifu_set_1' | 'pages/user/huifu_he/huifu_set_2' | 'pages/user/huifu_he/huifu_set_3'
  >()
  const id = page.query.huifuUserId
  if (id) page.title = '编辑收款账户'
  const account = useRecord<PayeeAccount>(() => $api.huifu.huifudetail(id!), {
    manual: !id,
    onLoaded,
  })

  return {
    id,
    account,
    isReady: computed(() => !id || !!account.data),
    /** The query for the next step. */
    query: id ? { huifuUserId: id } : {},
    /** The hand-off key for the data of a step. */
    keyOf: <S extends 1 | 2>(step: S) => `${id ? 'editedPayee' : 'newPayee'}Step${step}` as const,
  }
}

/** Clears these hand-off keys when the page opens and closes. */
export function useHandoffCleanup(...keys: HandoffKey[]) {
  for (const key of keys) useHandoff(key, () => {})
}

/** The hand-off keys of the drafts. The first step owns them, so that they are kept when a later step closes. */
export const draftKeys = ['payeeCardDraft', 'payeePhotosDraft'] as const

/**
 * A form that keeps its input when the user returns to an earlier step. Only changed fields are kept; the others follow
 * the values that `start` is given.
 */
export function useDraft<
  K extends (typeof draftKeys)[number],
  T extends Record<string, string> & Required<Handoffs[K]>,
>(key: K, blank: T) {
  const form = ref(blank) as Ref<T>
  let untouched = { ...blank }

  function start(from: T) {
    untouched = from
    const kept: Partial<Record<string, string>> = handoff.get(key) ?? {}
    // If the form already starts with the kept certificate, the fields of `from` are used.
    const isFollowed = (field: string) => field.startsWith('cert_') && kept.cert_no === from.cert_no
    const changes = Object.entries(kept).filter(([field]) => !isFollowed(field))
    form.value = { ...from, ...Object.fromEntries(changes) }
  }
  const isChanged = (field: string) => form.value[field] !== untouched[field]
  // Another number means another certificate, so all its fields are kept together.
  const isKept = (field: string) => isChanged(field) || (field.startsWith('cert_') && isChanged('cert_no'))
  watch(
    () => Object.entries(form.value).filter(([field]) => isKept(field)),
    (changes) => handoff.put(key, Object.fromEntries(changes)),
  )
  return { form, start }
}
