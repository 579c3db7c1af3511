import { accessibleDevices, ownProperty, ownRecords } from '../../access'
import {
  containsKeyword,
  done,
  findOrRefuse,
  matches,
  pageOf,
  refuse,
  type Call,
  type Handlers,
} from '../../call'
import { required } from '../../checks'
import { matchesBindStatus } from '../../places'
import { add, remove } from '../../world'
import { gateRow, ownGate } from '../gates'

const readForm = ({ data }: Call) => ({
  name: required(data.name, '请输入门禁名称'),
  through_type: String(data.through_type) === '1' ? '1' : '2',
})

export const entrancemj: Handlers<'entrancemj'> = {
  guarDlist(call) {
    const { data, world } = call
    const found = ownRecords(call, world.gates).filter(
      (gate) =>
        matches(data.property_id, gate.property_id) &&
        matchesBindStatus(call, gate.region_id) &&
        containsKeyword(gate.name, data.name),
    )
    return pageOf(found, data, (gate) => gateRow(world, gate))
  },

  guarDetail: (call) => gateRow(call.world, ownGate(call)),

  guarDcreate(call) {
    const { data, world } = call
    const property_id = ownProperty(call, data.property_id).id
    const register_no = required(data.register_no, '请输入设备注册号')
    if (world.gates.some((gate) => gate.register_no === register_no)) refuse('该设备已被注册')
    add(world, world.gates, { property_id, region_id: null, register_no, online: '1', ...readForm(call) })
    return done('添加成功')
  },

  guarDupdate(call) {
    Object.assign(ownGate(call), readForm(call))
    return done('修改成功')
  },

  guarDdelete(call) {
    const { world } = call
    const { id } = ownGate(call)
    remove(world.gates, (gate) => gate.id === id)
    for (const rows of [world.visitorCodes, world.gatePersons, world.passages, world.gateOperations])
      remove<{ gate_id: number }>(rows, ({ gate_id }) => gate_id === id)
    return done('删除成功')
  },

  guarDsetPublic(call) {
    const gate = ownGate(call)
    if (gate.region_id !== null) refuse('该门禁已是公共设备')
    const buildings = call.world.buildings.filter(({ property_id }) => property_id === gate.property_id)
    gate.region_id = call.data.region_id === 0 ? 0 : findOrRefuse(buildings, call.data.region_id, '楼栋').id
    return done('设置成功')
  },

  guarDunsetPublic(call) {
    const gate = ownGate(call)
    if (gate.region_id === null) refuse('该门禁不是公共设备')
    gate.region_id = null
    return done('取消成功')
  },
}

export const residentGates: Handlers<'tenantlink'> = {
  guarDlist(call) {
    return pageOf(accessibleDevices(call, call.world.gates), call.data, (gate) => gateRow(call.world, gate))
  },
}
