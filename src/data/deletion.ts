import { back, type EventName } from '@/framework'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { isBlank } from '@/values/input'
import { useSubmit, type Submission } from './submit'

/** The label of a record in a question: 优惠券“停车一小时”, or 该优惠券 if it has no name. */
export const recordLabel = (kind: string, name: unknown) => (isBlank(name) ? `该${kind}` : `${kind}“${name}”`)

/** The texts of a deletion, for `submit`. `what` is part of the question: "该相机". */
export const deleteOptions = (what: string) =>
  ({
    ask: `是否确认删除${what}？请谨慎操作!`,
    tone: 'danger',
    mask: '删除中···',
    success: '删除成功',
  }) as const

/**
 * Deletes the record of the current page: asks, deletes, shows the result and goes back. Pass `{ ask: '确定解绑吗？' }`
 * instead of `what` for another question.
 */
export function useDeletion(
  what: string | Pick<Submission<unknown>, 'ask' | 'mask' | 'success' | 'delay'>,
  path: Path<'DELETE'>,
  events: readonly EventName[],
) {
  const { busy, submit } = useSubmit()
  const options = typeof what === 'string' ? { ...deleteOptions(what), delay: 1500 } : what
  const remove = () =>
    submit({ tone: 'danger', ...options, send: () => $https.delete(path), events, onFinished: () => back() })
  return { busy, remove }
}
