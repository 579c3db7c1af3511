import { watch } from 'vue'
import { toast } from '@/framework'
import { offerLogin, session } from '@/services/session'
import { refreshUser } from './refreshUser'

/** A tab's main list finds out when the login has ended, and offers a new one. */
export function useExpiredLogin(list: { readonly status: string }) {
  watch(
    () => list.status,
    (status) => {
      if (status === 'failed' && !session.token) offerLogin()
    },
  )
}

/** Renews the user of a tab that shows one, or offers the login when it has ended. */
export async function refreshUserOrOfferLogin() {
  const refusal = await refreshUser()
  if (refusal && !session.token) offerLogin()
  else if (refusal) toast(refusal)
}
