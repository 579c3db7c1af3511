import { setTabText } from '@/framework/tabs'
import { session } from './session'

/** The second tab's title depends on the identity. */
export function setBottomTabBar() {
  if (session.identity) setTabText(1, session.isTenant ? '门锁' : '物业')
}
