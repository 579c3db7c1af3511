import { computed } from 'vue'
import { usePage } from '@/framework'
import { $api } from '@/services/api'
import { useRows } from '@/ui/record'
import { textOf } from '@/values/answer'
import { isSame } from '@/values/option'
import type { RoomDeviceRecord } from './roomDevice'

/**
 * The balance of the device that a page was opened for: as it was handed over, until the present one is there. `reload`
 * asks for it again, and answers why that was refused, if it was.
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
  // One that has left the list has nothing on it, be it money or a debt.
  const present = computed(() => (devices.data ? textOf(device.value?.balance) : balance))
  return {
    balance: present,
    reload: async () => device_no && !(await devices.refetchSilently()) && devices.message,
  }
}
