import { done, pageOf, refuse, type Call, type Handlers } from '../../call'
import { trimmed } from '../../checks'
import { now } from '../../dates'
import { add, remove } from '../../world'
import type { PortCode, Station } from '../records'
import { ownRecord, ownStation, recordsOfStation } from '../stations'

function readForm({ world, data }: Call, station: Station, current?: PortCode) {
  const port_no = Number(data.port_no)
  const code_no = trimmed(data.code_no)
  if (!Number.isInteger(port_no) || port_no < 1 || port_no > station.port_num) refuse('该端口不存在')
  if (!code_no) refuse('请输入二维码编号')
  const others = world.portCodes.filter((one) => one !== current)
  if (others.some((one) => one.code_no === code_no)) refuse('该二维码编号已存在')
  if (others.some((one) => one.piles_id === station.id && one.port_no === port_no)) refuse('该端口已有二维码')
  return { port_no, code_no }
}

const ownCode = (call: Call) => ownRecord(call, call.world.portCodes, '二维码')

export const codes: Handlers<'charstat'> = {
  codeList(call) {
    const { station, rows } = recordsOfStation(call, call.world.portCodes)
    const answers = rows.map((code) => ({
      ...code,
      // The station may have fewer ports now.
      status: code.port_no <= station.port_num ? '1' : '0',
      pilesInfo: { name: station.name },
      linkUrl: `https://www.example.com/charge?no=${encodeURIComponent(code.code_no)}`,
    }))
    return pageOf(answers, call.data)
  },

  codeCreate(call) {
    const station = ownStation(call)
    add(call.world, call.world.portCodes, {
      ...readForm(call, station),
      piles_id: station.id,
      add_time: now(),
    })
    return done('添加成功')
  },

  codeUpdate(call) {
    const { record, station } = ownCode(call)
    Object.assign(record, readForm(call, station, record))
    return done('编辑成功')
  },

  codeDelete(call) {
    const { record } = ownCode(call)
    remove(call.world.portCodes, (one) => one === record)
    return done('删除成功')
  },
}
