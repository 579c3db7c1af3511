import { usePage, type EventName } from '@/framework'
import { deleteOptions, recordLabel } from '@/ui/deletion'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { useSubmit } from '@/ui/submit'
import { useOwnedList } from './lists'
import type { CouponOfMerchant } from './merchant'

interface Options {
  /** What a row is called when it is to be deleted. */
  what: string
  list: Path<'GET'>
  deletePath: Path<'POST'>
  /** The field that takes the ids to delete. */
  deleteField: string
  events?: readonly EventName[]
}

/** What the page's merchant holds or has bought in the page's lot. Rows are deleted in the list itself. */
export function useMerchantCoupons<T extends CouponOfMerchant>({
  what,
  list,
  deletePath,
  deleteField,
  events,
}: Options) {
  const { parkingId, merchantId } = usePage<{ parkingId?: string; merchantId?: string }>().query
  const owner = { parking_id: parkingId, mer_id: merchantId }
  const rows = useOwnedList<T>(list, owner, { events })

  const { submit } = useSubmit()
  const remove = ({ id, ticket_name }: T) =>
    submit({
      ...deleteOptions(recordLabel(what, ticket_name)),
      send: () => $https.postIdempotent(deletePath, { [deleteField]: [id] }),
      onSuccess: () => rows.remove(id),
    })
  return { owner, rows, remove }
}
