import { usePage } from '@/framework'
import { session } from '@/services/session'
import { updateTabTexts } from '@/services/tabTexts'

/** For pages that deep links open. If the query's `identityName` is the page's identity, the user is switched to it. */
export function useIdentityFromLink(identity: 'tenant' | 'owner' = 'tenant') {
  const { identityName } = usePage<'pages/billbox/billproperty' | 'pages/tenantbox/billbox/billlist'>().query
  if (identityName !== identity) return
  session.identity = identity
  updateTabTexts()
}
