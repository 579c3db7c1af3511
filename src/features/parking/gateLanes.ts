import { computed } from 'vue'
import { useRows, type AsyncData } from '@/data/record'
import { toast, usePage } from '@/framework'
import { $api } from '@/services/api'
import { textOf } from '@/values/answer'
import type { LaneRecord } from './lane'

/** The lot id in the page's query. Shows a message if it is missing. */
export function useLotId() {
  const { parking_id = '' } = usePage<
    'pages/parkinglot_he/carpark_he/remote_start' | 'pages/parkinglot_he/carpark_he/rent_acar'
  >().query
  if (!parking_id) toast('暂无车场！')
  return parking_id
}

const noLanes: AsyncData<LaneRecord[]> = {
  data: [],
  status: 'ready',
  message: '',
  reload: async () => true,
}

/** The lanes of the lot in the page's query, for pages that operate the barriers. */
export function useGateLanes() {
  const lotId = useLotId()
  const lanes = lotId ? useRows<LaneRecord>(() => $api.parkingLot.aisleList(lotId)) : noLanes
  return { lotId, lanes, lotName: computed(() => textOf(lanes.data?.[0]?.parking_name)) }
}
