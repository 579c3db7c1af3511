import { computed } from 'vue'
import { onMutationFailed } from '@/data/mutationFailed'
import { session } from '@/services/session'
import { isOn } from '@/values/answer'
import { refreshUser } from './refreshUser'

/**
 * Whether the user has set this password, so that a form must ask for it. It may have been set on another phone: then the
 * service refuses the first attempt, and the form asks from the next one on.
 */
export function useHasPassword(flag: 'is_set_pay_password' | 'is_set_onoff_password') {
  onMutationFailed(refreshUser)
  return computed(() => isOn(session.user?.[flag]))
}
