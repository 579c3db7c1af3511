import { ownProperties, ownProperty } from '../../access'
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
import { isOpen } from '../../leases/contracts'
import { add, remove } from '../../world'

function ownSchemes(call: Call) {
  const ids = new Set<number | ''>(ownProperties(call).map(({ id }) => id))
  return call.world.chargeSchemes.filter(
    ({ owner_id, property_id }) => owner_id === call.user.id || ids.has(property_id),
  )
}

function readForm({ data }: Call) {
  const scheme_name = required(data.scheme_name, '请输入方案名称')
  const charge_config: Record<string, string> = data.charge_config ?? {}
  const prices = Object.entries(charge_config).filter(([field]) => field.includes('price'))
  if (prices.some(([, price]) => !(Number(price) >= 0))) refuse('请输入正确的单价')
  return { scheme_name, charge_config, remark: String(data.remark ?? '') }
}

export const programfan: Handlers<'programfan'> = {
  electricPlanList(call) {
    const { data } = call
    const found = ownSchemes(call).filter(
      (scheme) =>
        matches(data.property_id, scheme.property_id) &&
        matches(data.device_type, scheme.device_type) &&
        containsKeyword(scheme.scheme_name, data.keywords),
    )
    return pageOf(found.reverse(), data)
  },

  electricPlanAdd(call) {
    const { world, user, data } = call
    add(world, world.chargeSchemes, {
      ...readForm(call),
      owner_id: user.id,
      property_id: data.property_id ? ownProperty(call, data.property_id).id : '',
      device_type: String(data.device_type),
      charge_method: String(data.charge_method ?? '1'),
    })
    return done('添加成功')
  },

  electricPlanEdit(call) {
    Object.assign(findOrRefuse(ownSchemes(call), call.id, '方案'), readForm(call))
    return done('编辑成功')
  },

  /** A scheme used by a bill template can be deleted; the template keeps its id. */
  electricPlanDel(call) {
    const { world } = call
    const { id } = findOrRefuse(ownSchemes(call), call.id, '方案')
    const isInLease = world.contracts.some(
      (one) =>
        isOpen(one) &&
        [
          one.electricity_charge_scheme_id,
          one.water_charge_scheme_id,
          one.hot_water_charge_scheme_id,
        ].includes(id),
    )
    if (isInLease || world.meters.some(({ charge_scheme_id }) => charge_scheme_id === id))
      refuse('该方案正在使用，不能删除')
    remove(world.chargeSchemes, (scheme) => scheme.id === id)
    return done('删除成功')
  },
}
