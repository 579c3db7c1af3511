import {
  containsKeyword,
  done,
  findOrRefuse,
  pageOf,
  refuse,
  toArray,
  without,
  type Call,
  type Handlers,
} from '../../call'
import { trimmed } from '../../checks'
import { today } from '../../dates'
import { add, remove, type World } from '../../world'
import { logOperation, ownGate, startGateCommand } from '../gates'
import type { Gate, GatePerson } from '../records'

const personsOf = (world: World, gate: Gate) => world.gatePersons.filter(({ gate_id }) => gate_id === gate.id)

function ownPerson(call: Call) {
  const person = findOrRefuse(call.world.gatePersons, call.id, '人员')
  return { person, gate: ownGate(call, person.gate_id) }
}

/** A new or changed person is next sent to the terminal, but a stranger is reviewed first. */
function readForm({ data }: Call) {
  const text = (field: string) => trimmed(data[field])
  const form = {
    person_name: text('person_name') || refuse('请输入人员姓名'),
    person_type: Number(data.person_type),
    sex: Number(data.sex),
    ic_card: text('ic_card'),
    id_card: text('id_card'),
    birthday: text('birthday'),
    through_date_from: text('through_date_from'),
    through_date_to: text('through_date_to'),
    through_moment_from: text('through_moment_from') || refuse('请选择通行起始时间'),
    through_moment_to: text('through_moment_to') || refuse('请选择通行截止时间'),
    template_img_url: toArray<string>(data.template_img_url),
  }
  if (form.through_date_to <= form.through_date_from) refuse('通行截止日期须晚于起始日期')
  if (!form.template_img_url.length) refuse('请上传人员照片')
  return { ...form, status: form.person_type === 2 ? '0' : '1', fail_msg: '' }
}

/** Why the terminal rejects a person. Empty if it doesn't. */
function rejectionReason(person: GatePerson, all: GatePerson[]) {
  if (person.through_date_to < today()) return '通行期限已过'
  const isTaken = all.some(({ status, ic_card }) => status === '2' && ic_card && ic_card === person.ic_card)
  return isTaken ? 'IC卡号已被其他人员使用' : ''
}

export const persons: Handlers<'entrancemj'> = {
  guarDuserlist(call) {
    const found = personsOf(call.world, ownGate(call)).filter(({ person_id, person_name, ic_card }) =>
      [person_id, person_name, ic_card].some((text) => containsKeyword(text, call.data.keywords)),
    )
    return pageOf(found.reverse(), call.data, (person) => without(person, 'gate_id'))
  },

  guarDusercreate(call) {
    const { data, world } = call
    const gate = ownGate(call)
    const person_id = String(data.person_id || 100000 + ++world.lastId)
    if (personsOf(world, gate).some((one) => one.person_id === person_id)) refuse('人员ID已存在')
    const person = { gate_id: gate.id, person_id, ...readForm(call) }
    return startGateCommand(call, gate, 'sync_person', () => void add(world, world.gatePersons, person))
  },

  guarDuserupdate(call) {
    const { person, gate } = ownPerson(call)
    const form = readForm(call)
    return startGateCommand(call, gate, 'sync_person', () => void Object.assign(person, form))
  },

  guarDuserdelete(call) {
    const { person, gate } = ownPerson(call)
    return startGateCommand(call, gate, 'delete_person', () =>
      remove(call.world.gatePersons, (one) => one === person),
    )
  },

  guarDuserdeleteAll(call) {
    const gate = ownGate(call)
    return startGateCommand(call, gate, 'delete_all', () =>
      remove(call.world.gatePersons, ({ gate_id }) => gate_id === gate.id),
    )
  },

  guarDusersync(call) {
    const gate = ownGate(call)
    if (gate.online !== '1') refuse('设备离线，无法同步')
    const all = personsOf(call.world, gate)
    const waiting = all.filter(({ status }) => status === '1')
    for (const person of waiting) {
      person.fail_msg = rejectionReason(person, all)
      person.status = person.fail_msg ? '3' : '2'
    }
    logOperation(call.world, gate, 'sync_person')()
    return done(waiting.length ? `已同步${waiting.length}名人员` : '没有待下发的人员')
  },
}
