import { properties } from '../../access'
import { done, matches, pageOf, refuse, type Handlers } from '../../call'
import { add } from '../../world'

export const programfan: Handlers<'programfan'> = {
  electricPlanList(call) {
    const { world, user, data } = call
    const found = world.chargeSchemes.filter(
      (scheme) =>
        (scheme.owner_id === user.id || properties(call).some(({ id }) => id === scheme.property_id)) &&
        matches(data.property_id, scheme.property_id) &&
        matches(data.device_type, scheme.device_type) &&
        scheme.scheme_name.includes(String(data.keywords ?? '').trim()),
    )
    return pageOf(found.reverse(), data)
  },

  electricPlanAdd({ world, user, data }) {
    if (!String(data.scheme_name ?? '').trim()) refuse('请输入方案名称')
    add(world, world.chargeSchemes, {
      owner_id: user.id,
      property_id: Number(data.property_id) || '',
      scheme_name: String(data.scheme_name).trim(),
      device_type: String(data.device_type),
      charge_method: String(data.charge_method ?? '1'),
      charge_config: data.charge_config ?? {},
      remark: String(data.remark ?? ''),
    })
    return done('添加成功')
  },
}
