import { back, type EventName } from '@/framework'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { useSubmit } from './submit'

/** How a deletion is asked for and told. `what` stands in the question: "该相机". */
export const deletionOf = (what: string) =>
  ({
    ask: `是否确认删除${what}？请谨慎操作!`,
    tone: 'danger',
    mask: '删除中···',
    success: '删除成功',
  }) as const

/** Deletes the record that a page is about: asks, deletes, tells, goes back. */
export function useDeletion(what: string, path: Path<'DELETE'>, events: readonly EventName[]) {
  const { busy, submit } = useSubmit()
  const remove = () =>
    submit({
      ...deletionOf(what),
      send: () => $https.delete(path),
      delay: 1500,
      events,
      then: () => back(),
    })
  return { busy, remove }
}
