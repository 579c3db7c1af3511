// What the pages of an application share. All that passes between them stays in memory.
import { computed, ref, watch, type Ref } from 'vue'
import { handoff, useHandoff, usePage } from '@/framework'
import { $api } from '@/services/api'
import { useRecord } from '@/ui/record'
import type { PayeeAccount } from './payee'

/** A step of a new application, or with `huifuUserId` of the change of an account, which `onLoaded` gets. */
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
    /** For the next step. */
    query: id ? { huifuUserId: id } : {},
    /** Where a step leaves its record. */
    keyOf: (step: 1 | 2) => `${id ? 'edit_' : ''}rentUser_${step}`,
  }
}

/** For the page that owns keys which it never reads: they are empty when it opens and when it has closed. */
export function useOwnKeys(...keys: string[]) {
  for (const key of keys) useHandoff(key, () => {})
}

/** The first step owns these, so that they outlive the later ones. */
export const draftKeys = ['payeeCardDraft', 'payeePhotosDraft'] as const

/**
 * A form whose entries are there again when the user returns from an earlier step. Only what the user has changed
 * is kept: the rest follows what the form is started from.
 */
export function useDraft<T extends Record<string, string>>(key: (typeof draftKeys)[number], blank: T) {
  const form = ref(blank) as Ref<T>
  let untouched = { ...blank }

  function start(from: T) {
    untouched = from
    const kept: Partial<Record<string, string>> = handoff.get(key) ?? {}
    // It has become the certificate that the form is started from.
    const isFollowed = (field: string) => field.startsWith('cert_') && kept.cert_no === from.cert_no
    const changes = Object.entries(kept).filter(([field]) => !isFollowed(field))
    form.value = { ...from, ...Object.fromEntries(changes) }
  }
  const isChanged = (field: string) => form.value[field] !== untouched[field]
  // With another number it is another certificate, which shares nothing with the one it started from.
  const isKept = (field: string) => isChanged(field) || (field.startsWith('cert_') && isChanged('cert_no'))
  watch(
    () => Object.entries(form.value).filter(([field]) => isKept(field)),
    (changes) => handoff.put(key, Object.fromEntries(changes)),
  )
  return { form, start }
}
