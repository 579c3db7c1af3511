import { usePage } from '@/framework'
import { session } from '@/services/session'
import { setBottomTabBar } from '@/services/tabTexts'

/** For pages that deep links open: an `identityName` in the query switches the app to this page's side. */
export function useLinkedSide(side: 'tenant' | 'owner' = 'tenant') {
  const { identityName } = usePage<{ identityName?: string }>().query
  if (identityName !== side) return
  session.identity = side
  setBottomTabBar()
}
