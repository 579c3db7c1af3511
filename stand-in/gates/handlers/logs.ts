import { matches, pageOf, without, type Call, type Handlers } from '../../call'
import { isInRange } from '../../dates'
import { ownGate } from '../gates'

function newestPage<T extends { gate_id: number }>(call: Call, rows: T[], isWanted: (row: T) => boolean) {
  const { id } = ownGate(call)
  return pageOf(rows.filter((row) => row.gate_id === id && isWanted(row)).reverse(), call.data)
}

export const logs: Handlers<'entrancemj'> = {
  guarDgetRecordList(call) {
    const { data, world } = call
    const { count, list } = newestPage(
      call,
      world.passages,
      (row) =>
        matches(data.cmp_type, row.cmp_type) &&
        matches(data.capture_status, row.capture_status) &&
        isInRange(data.capture_time, row.capture_time),
    )
    return { count, list: list.map((row) => without(row, 'id', 'gate_id')) }
  },

  guarDgetOperateLogList(call) {
    const { data, world } = call
    const { count, list } = newestPage(
      call,
      world.gateOperations,
      (row) => matches(data.status, row.status) && isInRange(data.time, row.day),
    )
    return { count, list: list.map((row) => without(row, 'id', 'gate_id', 'day')) }
  },
}
