import { setTabDot } from '@/framework/tabs'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import { hasUnread, type MessageCounts } from './message'

/** Counts the unread messages of the user's side; the message tab has a dot while there are any. */
export async function countMessages() {
  const { messageCount } = session.isTenant ? $api.tenantlink : $api.business
  const { code, data } = await $https.get<MessageCounts | null>(messageCount)
  if (code !== 200) return undefined
  setTabDot(3, hasUnread(data))
  return data
}
