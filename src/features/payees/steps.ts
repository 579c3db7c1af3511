// Shared by the pages of an application. Its data stays in memory.
import { computed, ref, watch, type Ref } from 'vue'
import { handoff, useHandoff, usePage } from '@/framework'
import { $api } from '@/services/api'
import { useRecord } from '@/ui/record'
import type { PayeeAccount } from './payee'

/** One step of an application. With `huifuUserId` it changes an existing account, which `onLoaded` gets. */
export function useStep(onLoaded: (account: PayeeAccount) => void) {
  const page = usePage<{ huifuUserId?: string }>()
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
    /** The key under which a step stores its data. */
    keyOf: (step: 1 | 2) => `${id ? 'edit_' : ''}rentUser_${step}`,
  }
}

/** Clears these keys when the page opens and closes. */
export function useOwnKeys(...keys: string[]) {
  for (const key of keys) useHandoff(key, () => {})
}

/** Owned by the first step, so that they outlive the later ones. */
export const draftKeys = ['payeeCardDraft', 'payeePhotosDraft'] as const

/**
 * A form that keeps its input when the user returns to an earlier step. Only changed fields are kept; the others follow
 * the values that `start` is given.
 */
export function useDraft<T extends Record<string, string>>(key: (typeof draftKeys)[number], blank: T) {
  const form = ref(blank) as Ref<T>
  let untouched = { ...blank }

  function start(from: T) {
    untouched = from
    const kept: Partial<Record<string, string>> = handoff.get(key) ?? {}
    // The kept certificate is now the one that the form starts with.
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
