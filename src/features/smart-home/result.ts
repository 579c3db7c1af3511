import { toast } from '@/framework'
import type { ApiReply } from '@/services/https'
import type { Code, Maybe } from '@/values/answer'
import { isSame } from '@/values/option'

/** Buttons stay disabled for this many milliseconds after a reply, since a gateway may respond within a double tap. */
export const COMMAND_PAUSE = 500

/** The reply to a command that the gateway carries out. */
export type SmartHomeResult = ApiReply<unknown>

/** For gateways, status 2 means done. For commands to meters and gates it means failed. */
export const isCarriedOut = ({ code, data }: SmartHomeResult) =>
  code === 200 && isSame((data as Maybe<{ status?: Code }>)?.status, 2)

/** For `submit`: turns a command that the gateway hasn't carried out into a refusal with the message `failure`. */
export async function requireCarriedOut(
  request: Promise<SmartHomeResult>,
  failure: string,
): Promise<SmartHomeResult> {
  const reply = await request
  if (reply.code !== 200 || isCarriedOut(reply)) return reply
  // Shown here for its icon. `submit` shows the same text, which doesn't appear twice.
  toast(failure, { icon: 'error' })
  return { code: 0, msg: failure, data: null }
}
