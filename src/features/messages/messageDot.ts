import { setTabDot } from '@/framework/tabs'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import type { Maybe } from '@/values/answer'
import { hasUnread, type MessageCounts } from './message'

/** The endpoint that counts the unread messages of a resident or landlord. */
export const countPath = () => (session.isTenant ? $api.tenantlink : $api.business).messageCount

/** Shows the dot on the message tab if anything is unread, and otherwise hides it. */
export const updateDot = (counts: Maybe<MessageCounts>) =>
  setTabDot('pages/messagebox/message', hasUnread(counts))

/** Counts the unread messages and updates the dot. If the request fails, the dot stays as it is. */
export async function countMessages() {
  const { token, identity } = session
  const { code, data } = await $https.tryGet<Maybe<MessageCounts>>(countPath())
  if (code === 200 && session.token === token && session.identity === identity) updateDot(data)
}
