import { reactive } from 'vue'
import { useRecord, type AsyncData } from '@/data/record'
import { useSubmit } from '@/data/submit'
import { withRow } from '@/features/charges/listedRow'
import { back, usePage } from '@/framework'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { rowsOf } from '@/values/answer'
import type { BillDetail, MeterCharge } from './bill'

type StoredChargePage =
  'pages/billbox/electriccharge_1' | 'pages/billbox/waterrate_1' | 'pages/billbox/hotwater_1'

/** For a page that changes one part of the stored bill `bill_id` and saves only that part. */
export function useStoredBillPart(onLoaded: (bill: BillDetail) => void, manual = false) {
  const { bill_id } = usePage<StoredChargePage>().query
  const bill = useRecord<BillDetail>(() => $api.bill.billInfo(bill_id), { onLoaded, manual })
  const { busy, submit } = useSubmit()

  async function send(part: (bill: BillDetail) => object) {
    if (!bill.data) await bill.reload()
    if (!bill.data) return { code: 0, msg: bill.message, data: null }
    return $https.put($api.bill.editBill(bill_id), part(bill.data))
  }
  const save = (part: (bill: BillDetail) => object) =>
    submit({ send: () => send(part), delay: 800, events: ['billChanged'], onFinished: () => back() })

  return { bill, busy, save }
}

const requestFields = { electricMeterList: 'electricity_fee_list', waterMeterList: 'water_fee_list' }

/**
 * Edits the row at `indexnum` of one of the bill's lists and sends the other rows unchanged. For a new row (-1) the
 * bill is loaded only when saving, so that the row is added to the latest list.
 */
export function useStoredBillRow<E extends object>(
  list: keyof typeof requestFields,
  toEntry: (row?: MeterCharge) => E,
) {
  const position = Number(usePage<StoredChargePage>().query.indexnum ?? -1)
  const isNew = position < 0
  const entry = reactive({ id: '', ...toEntry() }) as E

  const { bill, busy, save } = useStoredBillPart((bill) => {
    const row = rowsOf(bill[list])[position]
    if (row) Object.assign(entry, { id: row.id ?? '' }, toEntry(row))
  }, isNew)
  const saveRow = (row: E) =>
    save((bill) => ({ [requestFields[list]]: withRow<object>(rowsOf(bill[list]), position, row) }))

  // A new row doesn't need the bill, so the form is shown at once.
  const source = isNew ? { data: {}, status: 'ready' as const, message: '', reload: bill.reload } : bill
  return { entry, source: source as AsyncData<object>, busy, saveRow }
}
