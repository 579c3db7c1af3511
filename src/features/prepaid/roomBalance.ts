import { computed } from 'vue'
import { useRows } from '@/data/record'
import { ask, replacePage, usePage } from '@/framework'
import { anyRoom } from '@/features/properties/room'
import { $api } from '@/services/api'
import { NoResponseError } from '@/services/https'
import { session } from '@/services/session'
import { withTimeout } from '@/services/withTimeout'
import { textOf } from '@/values/answer'
import { isSame } from '@/values/option'
import type { RoomDeviceRecord } from './roomDevice'

/** How long a payment waits for the current balance, in milliseconds. */
const TIMEOUT = 10_000

/**
 * The balance of the device in the page's query. Until it has loaded, the balance in the query is used. `reload`, for a
 * payment, resolves with the error message, unless the user wants to pay without the current balance.
 */
export function useRoomBalance() {
  const {
    room_device_id,
    full_room_name,
    device_no,
    device_type,
    balance = '',
  } = usePage<'pages/user/prepaymentbox/prestoretuif' | 'pages/user/prepaymentbox/prestoreyuc'>().query
  const devices = useRows<RoomDeviceRecord>(() => $api.hardware.prepaidDeviceList, {
    query: () => ({ keywords: device_no, device_type, property_id: '', ...anyRoom }),
    limit: 20,
    deferred: !!device_no,
    manual: !device_no,
  })
  const device = computed(() => devices.data?.find(({ id }) => isSame(id, room_device_id)))
  // A device that is missing in the list has neither a balance nor a debt.
  const currentBalance = computed(() => (devices.data ? textOf(device.value?.balance) : balance))

  async function reload() {
    if (!device_no) return
    if (await withTimeout(devices.refetch({ showError: false }), TIMEOUT)) return
    // Without a login, go on: the request then offers to log in again.
    if (!session.token) return
    const error = devices.message || '余额加载失败，请重试'
    if (!devices.isRefused) return error
    // The service may always refuse to search for a device that it doesn't list.
    if (!(await ask(`${error}，无法核对最新欠费。确定预存吗？`))) throw new NoResponseError()
  }
  /** After a lost response, the log shows whether the money has arrived. */
  const openLog = () =>
    replacePage('pages/user/prepaymentbox/prepaymentlog', { room_device_id, full_room_name })
  return { balance: currentBalance, reload, openLog }
}
