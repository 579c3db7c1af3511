import { done, pageOf, refuse, without, type Handlers } from '../../call'
import { required } from '../../checks'
import { now } from '../../dates'
import { ownRecord, recordsOfStation } from '../stations'

export const faults: Handlers<'charstat'> = {
  faultList(call) {
    const { station, rows } = recordsOfStation(call, call.world.stationFaults)
    return pageOf(
      rows.map((fault) => ({ ...without(fault, 'piles_id'), piles_name: station.name })),
      call.data,
    )
  },

  faultHandle(call) {
    const { record } = ownRecord(call, call.world.stationFaults, '故障')
    const { type, handle_remark } = call.data
    if (record.status !== '0') refuse('该故障已处理')
    if (!['1', '2'].includes(String(type))) refuse('请选择处理类型')
    required(handle_remark, '请输入处理备注')
    Object.assign(record, { status: String(type), handle_remark, handle_time: now() })
    return done('处理成功')
  },
}
