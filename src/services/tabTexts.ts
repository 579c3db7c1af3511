import { setTabText } from '@/framework/tabs'
import { session } from './session'

/** The second tab is called by what it shows to each side. */
export function setBottomTabBar() {
  if (session.identity) setTabText(1, session.isTenant ? '门锁' : '物业')
}
