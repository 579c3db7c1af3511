import { usePage } from '@/framework'
import { session } from '@/services/session'
import { setBottomTabBar } from '@/services/tabTexts'

/** For a resident's page that links open from outside: `identityName` brings the app to the resident's side. */
export function useLinkedSide() {
  const { identityName } = usePage<{ identityName?: string }>().query
  if (identityName !== 'tenant') return
  session.identity = identityName
  setBottomTabBar()
}
