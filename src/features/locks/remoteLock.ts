import { useSubmit } from '@/data/submit'
import { $https } from '@/services/https'
import type { Id } from '@/values/id'
import { lockSides, type LockSide } from './sides'

/** Opens and closes a lock remotely. The reply is the result; there is nothing to poll. */
export function useRemoteLock(side: LockSide, id: Id) {
  const { api } = lockSides[side]
  const { submit } = useSubmit()
  return {
    open: () =>
      submit({
        ask: { text: '是否要远程开锁?', confirm: '远程开锁' },
        mask: '开锁中，请等待···',
        send: () => $https.postIdempotent(api.doorLockOpen(id)),
        success: '开锁成功',
      }),
    close: () =>
      submit({
        mask: '关锁中，请稍后···',
        send: () => $https.postIdempotent(api.doorLockClose(id)),
        success: '关锁成功',
      }),
  }
}
