import { usePage, type EventName } from '@/framework'
import { deletionOf } from '@/ui/deletion'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { useSubmit } from '@/ui/submit'
import type { Id } from '@/values/id'
import { useOwnedList } from './lists'

interface Options {
  list: Path<'GET'>
  deletePath: Path<'POST'>
  /** The field that takes the ids to delete. */
  deleteField: string
  events?: readonly EventName[]
}

/** What the page's merchant holds or has bought in the page's lot. Rows are deleted in the list itself. */
export function useMerchantCoupons<T extends { id: Id }>({ list, deletePath, deleteField, events }: Options) {
  const { parkingId, merchantId } = usePage<{ parkingId?: string; merchantId?: string }>().query
  const owner = { parking_id: parkingId, mer_id: merchantId }
  const rows = useOwnedList<T>(list, owner, { events })

  const { submit } = useSubmit()
  const remove = ({ id }: T) =>
    submit({
      ...deletionOf('该优惠券'),
      send: () => $https.set(deletePath, { [deleteField]: [id] }),
      accepted: () => rows.remove(id),
      delay: 0,
    })
  return { owner, rows, remove }
}
