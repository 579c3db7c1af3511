import { watch } from 'vue'
import { toast } from '@/framework'
import { offerLogin, session } from '@/services/session'
import { refreshUser } from './refreshUser'

/** Asks the user to log in again when a tab's main list fails because the login has expired. */
export function useExpiredLogin(list: { readonly status: string }) {
  watch(
    () => list.status,
    (status) => {
      if (status === 'failed' && !session.token) offerLogin()
    },
  )
}

/** Reloads the user record. Shows the error, or asks the user to log in again if the login has expired. */
export async function refreshUserOrOfferLogin() {
  const refusal = await refreshUser()
  if (refusal && !session.token) offerLogin()
  else if (refusal) toast(refusal)
}
