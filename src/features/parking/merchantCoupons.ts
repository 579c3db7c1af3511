import { deleteOptions, recordLabel } from '@/data/deletion'
import { useSubmit } from '@/data/submit'
import { usePage, type EventName } from '@/framework'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { useOwnedList } from './lists'
import type { CouponOfMerchant } from './merchant'

interface Options {
  /** The kind of record, for the question before a deletion. */
  what: string
  list: Path<'GET'>
  deletePath: Path<'POST'>
  /** The request field for the ids to delete. */
  deleteField: string
  events?: readonly EventName[]
}

/** The coupons or purchases of the merchant in the page's query, with a function to delete a row. */
export function useMerchantCoupons<T extends CouponOfMerchant>({
  what,
  list,
  deletePath,
  deleteField,
  events,
}: Options) {
  const { parkingId, merchantId } = usePage<
    'pages/parkinglot_he/buycoup_he/buycoup_list' | 'pages/parkinglot_he/merchacou_he/merchacou_list'
  >().query
  const ids = { parking_id: parkingId, mer_id: merchantId }
  const rows = useOwnedList<T>(list, ids, { events })

  const { submit } = useSubmit()
  const remove = ({ id, ticket_name }: T) =>
    submit({
      ...deleteOptions(recordLabel(what, ticket_name)),
      send: () => $https.postIdempotent(deletePath, { [deleteField]: [id] }),
      onSuccess: () => rows.remove(id),
    })
  return { ids, rows, remove }
}
