import { accessibleDevices, ownRecords } from '../../access'
import { done, findOrRefuse, matches, pageOf, refuse, without, type Call, type Handlers } from '../../call'
import { now } from '../../dates'
import { add, remove } from '../../world'
import type { Gate, VisitorCode } from '../records'

const landlordGates = (call: Call) => ownRecords(call, call.world.gates)
const residentGates = (call: Call) => accessibleDevices(call, call.world.gates)

const isExpired = ({ qrcode_type, use_num, end_time }: VisitorCode) =>
  (qrcode_type === 1 && use_num > 0) || (end_time !== '' && end_time <= now())

const statusOf = (code: VisitorCode) => (code.invalid_msg ? '-1' : isExpired(code) ? '2' : '1')

function validCode(codes: VisitorCode[], id: string) {
  const code = findOrRefuse(codes, id, '二维码')
  if (statusOf(code) === '-1') refuse('二维码已作废')
  if (statusOf(code) === '2') refuse('二维码已失效')
  return code
}

function readForm({ data }: Call) {
  const { name = '', qrcode_type = 1, start_time = '', end_time = '' } = data
  if (!String(name).trim()) refuse('请输入姓名')
  if (end_time && end_time <= start_time) refuse('有效结束时间须晚于有效起始时间')
  if (end_time && end_time <= now()) refuse('有效结束时间已过')
  return { name: String(name).trim(), qrcode_type: Number(qrcode_type), start_time, end_time }
}

/** The handlers that landlords and residents share, given the gates and codes that each may see. */
const visitorCodeHandlers = (gates: (call: Call) => Gate[], codes: (call: Call) => VisitorCode[]) => ({
  guarDqrcodelist(call: Call) {
    const { id } = findOrRefuse(gates(call), call.id, '门禁')
    const found = codes(call).filter(
      (code) =>
        code.gate_id === id &&
        matches(call.data.status, statusOf(code)) &&
        matches(call.data.qrcode_type, code.qrcode_type),
    )
    return pageOf(found.reverse(), call.data, (code) => ({
      ...without(code, 'user_id', 'gate_id'),
      status: statusOf(code),
    }))
  },

  guarDqrcodecreate(call: Call) {
    const { id: gate_id } = findOrRefuse(gates(call), call.id, '门禁')
    const { world, user } = call
    const unused = { use_num: 0, use_time: '', invalid_msg: '' }
    add(world, world.visitorCodes, { gate_id, user_id: user.id, ...readForm(call), ...unused })
    return done('添加成功')
  },

  guarDqrcodeinvalid(call: Call) {
    validCode(codes(call), call.id).invalid_msg = call.data.invalid_msg || refuse('请输入作废原因')
    return done('作废成功')
  },

  guarDqrcodegetQrcode(call: Call) {
    const { id, gate_id } = validCode(codes(call), call.id)
    const gate = findOrRefuse(call.world.gates, gate_id, '门禁')
    return { qrcode: `VISIT:${gate.register_no}:${id}` }
  },
})

const landlordCodes = (call: Call) => {
  const ids = new Set(landlordGates(call).map(({ id }) => id))
  return call.world.visitorCodes.filter(({ gate_id }) => ids.has(gate_id))
}

export const visitorCodes: Handlers<'entrancemj'> = {
  ...visitorCodeHandlers(landlordGates, landlordCodes),

  guarDqrcodeupdate(call) {
    Object.assign(validCode(landlordCodes(call), call.id), readForm(call))
    return done('修改成功')
  },

  guarDqrcodedelete(call) {
    const { id } = findOrRefuse(landlordCodes(call), call.id, '二维码')
    remove(call.world.visitorCodes, (code) => code.id === id)
    return done('删除成功')
  },
}

/** Residents see only the codes that they have issued themselves. */
export const residentVisitorCodes: Handlers<'tenantlink'> = visitorCodeHandlers(
  residentGates,
  ({ world, user }) => world.visitorCodes.filter(({ user_id }) => user_id === user.id),
)
