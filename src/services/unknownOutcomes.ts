// Keeps users from adding or paying something twice after a request got no response. For each `$https.post`, except those
// that are `safeToRetry`, a key is stored
// - from the moment when it is sent until its reply arrives, but for a day at most (a refused repetition keeps it),
// - and again from `markPending` to `clearPending`, while a device carries out the command that the service has accepted.
// As long as it is stored, nobody knows the outcome, and the user is asked before the same request is sent again.
import { ask } from '@/framework'
import { $SysCache, DAY } from './cache'
import { session } from './session'

/**
 * What something is added to, or the car that is added. Other fields are chosen in a form and may differ in a second
 * attempt.
 */
const SUBJECT_FIELDS = /^((property|room|contract|goods|parking|mer|gateway|device)_id|plate_number)$/

function requestKey(path: string, data: object, dedupeKey?: string) {
  const subjects = Object.entries(data).filter(([field]) => SUBJECT_FIELDS.test(field))
  return ['unknown', session.user?.mobile, dedupeKey ?? [path, ...subjects].join(' ')].join(' ')
}

/** The key of the request that led to each reply. */
const keys = new WeakMap<object, string>()

/**
 * Calls `send`, or resolves with undefined if the user declines to repeat the request. The other parameters identify
 * the request; for `dedupeKey` see the options of `$https`.
 */
export async function askBeforeRepeating<R extends { code: number }>(
  send: () => Promise<R>,
  path: string,
  data: object,
  dedupeKey?: string,
) {
  const key = requestKey(path, data, dedupeKey)
  const isRepeated = $SysCache.get(key)
  if (isRepeated && !(await ask('上一次提交的结果未知，可能已经成功。确定再次提交吗？'))) return
  // Stored before sending, in case the app is closed while it waits. Without a network, nothing leaves the phone.
  if (navigator.onLine) $SysCache.put(key, true, DAY)
  const reply = await send()
  // A refused repetition doesn't tell whether the first attempt succeeded, so the key is kept.
  if (!isRepeated || reply.code === 200) $SysCache.remove(key)
  keys.set(reply, key)
  return reply
}

/** Call this for a command that was accepted, but whose result is still unknown. */
export function markPending(reply: object) {
  const key = keys.get(reply)
  if (key) $SysCache.put(key, true, DAY)
}
export function clearPending(reply: object) {
  const key = keys.get(reply)
  if (key) $SysCache.remove(key)
}
