import { setTabDot } from '@/framework/tabs'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import type { Maybe } from '@/values/answer'
import { hasUnread, type MessageCounts } from './message'

/** Where the unread messages of the user's side are counted. */
export const countPath = () => (session.isTenant ? $api.tenantlink : $api.business).messageCount

/** The message tab has a dot while anything is unread. */
export const showDot = (counts: Maybe<MessageCounts>) => setTabDot(3, hasUnread(counts))

/** Keeps the dot right from another tab; a refusal leaves it as it is. */
export async function countMessages() {
  const { token } = session
  const { code, data } = await $https.tryGet<Maybe<MessageCounts>>(countPath())
  if (code === 200 && session.token === token) showDot(data)
}
