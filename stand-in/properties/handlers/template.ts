/*
 * Lists, shows, adds, edits and deletes room templates, which hold the details that rooms can be
 * made from. Adding and editing share readForm, and both list and single view build their result
 * with templateRow. Rooms refer to a template by `template_id`, which is what blocks its deletion.
 */
import { ownProperty, ownRecords } from '../../access'
import { done, findOrRefuse, refuse, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { add, remove } from '../../world'
import type { RoomTemplate } from '../records'
import { readRoomDetails } from '../roomDetails'
import { facilitiesOf, roomDetailsRow } from '../rooms'

const ownTemplate = (call: Call) => findOrRefuse(ownRecords(call, call.world.templates), call.id, '房间模板')

/**
 * Ids and names both come from facilitiesOf, so the two arrays match item by item.
 */
const templateRow = (template: RoomTemplate) => ({
  id: template.id,
  property_id: template.property_id,
  template_name: template.template_name,
  ...roomDetailsRow(template),
  facilities_id: facilitiesOf(template).map(({ id }) => id),
  facilities_name: facilitiesOf(template).map(({ name }) => name),
})

function readForm({ data }: Call) {
  const template_name = required(data.template_name, '请输入房间模板名')
  return { template_name, ...readRoomDetails(data) }
}

export const templates: Handlers<'room'> = {
  roomTemplateList(call) {
    const { id } = ownProperty(call)
    return call.world.templates.filter(({ property_id }) => property_id === id).map(templateRow)
  },

  roomTemplateInfo: (call) => templateRow(ownTemplate(call)),

  addRoomTemplate(call) {
    // The property id is read from the form data here, whereas the list takes it from the call's
    // own id.
    const { id: property_id } = ownProperty(call, call.data.property_id)
    const { id } = add(call.world, call.world.templates, { property_id, ...readForm(call) })
    return done('添加成功', { id })
  },

  editRoomTemplate(call) {
    // A refused form stops before the assignment. Only the template is written to, so the edit
    // doesn't touch the records of rooms already made from it.
    Object.assign(ownTemplate(call), readForm(call))
    return done('修改成功')
  },

  delRoomTemplate(call) {
    const { id } = ownTemplate(call)
    // Rooms without a template hold '' and can't match. One room that still uses the template is
    // enough to refuse.
    const rooms = call.world.rooms.filter(({ template_id }) => template_id === id).length
    if (rooms) refuse(`有${rooms}间房正在使用该模板，不能删除`)
    remove(call.world.templates, (template) => template.id === id)
    return done('删除成功')
  },
}
