import { toast } from '@/framework'
import type { ApiReply } from '@/services/https'
import type { Code, Maybe } from '@/values/answer'
import { isSame } from '@/values/option'

/** A gateway may answer before a double tap is over, so a button rests for this many milliseconds. */
export const DOUBLE_TAP = 500

/** The answer to what the gateway itself has to do. */
export type SmartHomeResult = ApiReply<unknown>

/** Here status 2 means done. In a command to a meter or a gate it means failed. */
export const isCarriedOut = ({ code, data }: SmartHomeResult) =>
  code === 200 && isSame((data as Maybe<{ status?: Code }>)?.status, 2)

/** For `submit`: what the service has taken but the gateway has not done becomes a refusal, told as `failure`. */
export async function carriedOut(
  request: Promise<SmartHomeResult>,
  failure: string,
): Promise<SmartHomeResult> {
  const reply = await request
  if (reply.code !== 200 || isCarriedOut(reply)) return reply
  // With its icon; the same text is not shown a second time.
  toast(failure, { icon: 'error' })
  return { code: 0, msg: failure, data: null }
}
