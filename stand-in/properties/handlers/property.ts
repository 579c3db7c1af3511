/*
 * Lists, shows, adds, edits and deletes properties. Adding and editing share readForm, which
 * checks and normalises the fields, while ownProperty finds the record that a call may act on. The
 * region ids are left empty on adding and become required on editing. Deleting a property also
 * removes the records that carry its id.
 */
import { ownProperties, ownProperty } from '../../access'
import { isVerified } from '../../account/users'
import { done, pageOf, refuse, toArray, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { isOpen } from '../../leases/contracts'
import { add, remove } from '../../world'
import { propertyTypes } from '../catalogue'
import { propertyDetail, propertyRow } from '../properties'
import { isPlace } from '../regions'

function readForm({ data }: Call) {
  required(data.name, '请输入物业名称')
  if (!propertyTypes.some(({ value }) => value === Number(data.property_type))) refuse('请选择物业类型')
  required(data.address, '物业详细地址不能为空')
  // An empty area counts as 0 and passes. Negating `>= 0` also catches NaN, so 'abc' is refused
  // just as -1 is.
  for (const area of [data.cover_area, data.building_area])
    if (!(Number(area || 0) >= 0)) refuse('请输入正确的面积')
  return {
    name: String(data.name).trim(),
    property_type: Number(data.property_type),
    address: String(data.address).trim(),
    longitude: String(data.longitude ?? ''),
    latitude: String(data.latitude ?? ''),
    cover_area: String(data.cover_area ?? ''),
    building_area: String(data.building_area ?? ''),
    picture: toArray<string>(data.picture).slice(0, 3),
  }
}

export const property: Handlers<'property'> = {
  propertyList(call) {
    return pageOf(ownProperties(call), call.data, propertyRow)
  },

  propertyInfo: (call) => propertyDetail(ownProperty(call)),

  addProperty(call) {
    if (!isVerified(call.user)) refuse('您还未实名认证，暂无权限添加物业')
    // readForm returns no region ids, so the three empty ones stay until the property is edited.
    const { id } = add(call.world, call.world.properties, {
      owner_id: call.user.id,
      province: '',
      city: '',
      district: '',
      ...readForm(call),
    })
    return done('添加成功', { id })
  },

  editProperty(call) {
    const edited = ownProperty(call)
    const { province, city, district } = call.data
    if (!isPlace(province, city, district)) refuse('请选择省市区')
    // The arguments are evaluated before anything is assigned, so a refused form leaves the
    // property untouched.
    Object.assign(edited, readForm(call), {
      province: Number(province),
      city: Number(city),
      district: Number(district),
    })
    return done('修改成功')
  },

  delProperty(call) {
    const { world } = call
    const { id, owner_id } = ownProperty(call)
    // Being able to reach the property through ownProperty is not enough here; the caller must
    // also be its owner.
    if (owner_id !== call.user.id) refuse('只有业主本人可以删除物业')
    // This has to come before the removals, because the loop below deletes the property's
    // contracts as well.
    if (world.contracts.some((contract) => contract.property_id === id && isOpen(contract)))
      refuse('该物业还有未结束的合同，不能删除')
    remove(world.properties, (row) => row.id === id)
    const { buildings, templates, rooms, contracts, bills, meters, locks, gateways, gates } = world
    for (const rows of [buildings, templates, rooms, contracts, bills, meters, locks, gateways, gates]) {
      // The type argument reduces each row to the one field that these arrays share, so a single
      // callback fits them all.
      remove<{ property_id: number }>(rows, (row) => row.property_id === id)
    }
    return done('删除成功')
  },
}
