/*
 * Manages the bill templates of a landlord's properties. Adding and editing read the same form,
 * and a template named by id is looked up among the landlord's own records first.
 */
import { ownProperty, ownRecords } from '../../access'
import { done, findOrRefuse, pageOf, pick, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { now } from '../../dates'
import { add, remove } from '../../world'
import { templateDefaults } from '../contracts'
import { readTerms } from '../forms'

const ownTemplate = (call: Call) => findOrRefuse(ownRecords(call, call.world.billTemplates), call.id, '模板')

const readForm = ({ data }: Call) => ({
  template_name: required(data.template_name, '请输入模板名称'),
  ...readTerms(templateDefaults, data),
})

export const templates: Handlers<'contract'> = {
  templateList(call) {
    const { id, name } = ownProperty(call)
    // `filter` and `map` build new rows, so the later `reverse` does not disturb the stored order.
    const rows = call.world.billTemplates
      .filter(({ property_id }) => property_id === id)
      .map((one) => ({
        ...pick(one, ['id', 'property_id', 'template_name', 'add_time']),
        property: { name },
      }))
    return pageOf(rows.reverse(), call.data)
  },

  templateInfo: ownTemplate,

  addTemplate(call) {
    add(call.world, call.world.billTemplates, {
      ...readForm(call),
      property_id: ownProperty(call).id,
      add_time: now(),
    })
    return done('添加成功')
  },

  editTemplate(call) {
    // The form is read completely before it is copied, so a refused one changes nothing. A term
    // left empty returns to its default, not to the value saved before.
    Object.assign(ownTemplate(call), readForm(call))
    return done('修改成功')
  },

  delTemplate(call) {
    const template = ownTemplate(call)
    remove(call.world.billTemplates, (one) => one === template)
    return done('删除成功')
  },
}
