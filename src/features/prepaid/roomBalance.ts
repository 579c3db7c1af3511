import { computed } from 'vue'
import { usePage } from '@/framework'
import { $api } from '@/services/api'
import { useRows } from '@/ui/record'
import { textOf } from '@/values/answer'
import { isSame } from '@/values/option'
import type { RoomDeviceRecord } from './roomDevice'

/**
 * The balance of the page's device: the one in the query until the current one has loaded. `reload` loads it again and
 * returns the error message, if any.
 */
export function useRoomBalance() {
  const { room_device_id, device_no, device_type, balance = '' } = usePage().query
  const devices = useRows<RoomDeviceRecord>(() => $api.hardware.prepaidDeviceList, {
    data: () => ({ keywords: device_no, device_type }),
    limit: 20,
    deferred: !!device_no,
    manual: !device_no,
  })
  const device = computed(() => devices.data?.find(({ id }) => isSame(id, room_device_id)))
  // A device that is missing in the list has neither a balance nor a debt.
  const present = computed(() => (devices.data ? textOf(device.value?.balance) : balance))
  return {
    balance: present,
    reload: async () => device_no && !(await devices.refetchSilently()) && devices.message,
  }
}
