import { matches, pageOf, without, type Call, type Handlers } from '../../call'
import { ownGate } from '../gates'

/** Whether a time lies in a range such as "2026-12-01 - 2026-12-20", if one is given. */
function isIn(range: unknown, time: string) {
  const [from = '', to = ''] = String(range ?? '').split(' - ')
  return !range || (time >= from && time.slice(0, 10) <= to)
}

function newestOf<T extends { gate_id: number }>(call: Call, rows: T[], passes: (row: T) => boolean) {
  const { id } = ownGate(call)
  return pageOf(rows.filter((row) => row.gate_id === id && passes(row)).reverse(), call.data)
}

export const logs: Handlers<'entrancemj'> = {
  guarDgetRecordList(call) {
    const { data, world } = call
    const { count, list } = newestOf(
      call,
      world.passages,
      (row) =>
        matches(data.cmp_type, row.cmp_type) &&
        matches(data.capture_status, row.capture_status) &&
        isIn(data.capture_time, row.capture_time),
    )
    return { count, list: list.map((row) => without(row, 'id', 'gate_id')) }
  },

  guarDgetOperateLogList(call) {
    const { data, world } = call
    const { count, list } = newestOf(
      call,
      world.gateOperations,
      (row) => matches(data.status, row.status) && isIn(data.time, row.day),
    )
    return { count, list: list.map((row) => without(row, 'id', 'gate_id', 'day')) }
  },
}
