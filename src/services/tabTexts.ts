import { setTabText } from '@/framework/tabs'
import { session } from './session'

/** Sets the title of the second tab, which depends on the identity. */
export function updateTabTexts() {
  if (session.identity) setTabText('pages/index/real', session.isTenant ? '门锁' : '物业')
}
