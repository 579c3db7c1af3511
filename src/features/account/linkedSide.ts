import { usePage } from '@/framework'
import { session } from '@/services/session'
import { setBottomTabBar } from '@/services/tabTexts'

/** For a page that links open from outside: `identityName` brings the app to the page's side. */
export function useLinkedSide(side: 'tenant' | 'owner' = 'tenant') {
  const { identityName } = usePage<{ identityName?: string }>().query
  if (identityName !== side) return
  session.identity = side
  setBottomTabBar()
}
