import { done, findOrRefuse, refuse, toArray, type Call, type Fields, type Handlers } from '../../call'
import { add, remove } from '../../world'

/** A rule's id has two digits: the number of its category, and its position there. */
const categories = Object.entries({
  房间管理: ['查看房间', '添加房间', '编辑房间', '删除房间'],
  合同管理: ['查看合同', '录入合同', '审核合同', '退租'],
  账单管理: ['查看账单', '添加账单', '确认收款', '作废账单'],
  智能设备: ['查看设备', '远程抄表', '远程通断', '门锁密码'],
  报修管理: ['处理报修'],
}).map(([category_name, names], index) => ({
  category_name,
  rule: names.map((name, position) => ({ id: (index + 1) * 10 + position + 1, name })),
}))
const allRules = categories.flatMap(({ rule }) => rule)

/** Only owners can grant access to a property: staff can't pass on theirs. */
const ownedProperties = ({ world, user }: Call) =>
  world.properties.filter(({ owner_id }) => owner_id === user.id)

const ownGrants = ({ world, user }: Call) => world.grants.filter(({ owner_id }) => owner_id === user.id)

const ownGrant = (call: Call) =>
  ownGrants(call).find(({ user_id }) => String(user_id) === call.id) ?? refuse('授权不存在')

export const staff: Handlers<'jurisdictiongl'> = {
  getPermissionList: (call) =>
    ownedProperties(call).map(({ id, name }) => ({
      property_id: id,
      property_name: name,
      rule_data: categories,
    })),

  getAssignStaffList: (call) =>
    ownGrants(call).flatMap(({ user_id }) =>
      call.world.users
        .filter(({ id }) => id === user_id)
        .map(({ id, username, mobile }) => ({ id, username, mobile })),
    ),

  getAssignStaffDetail(call) {
    const { user_id, rules } = ownGrant(call)
    return {
      mobile: findOrRefuse(call.world.users, user_id, '用户').mobile,
      property_data: Object.fromEntries(
        rules.map(({ property_id, rule_id }) => [property_id, { rule_id: rule_id.map(String) }]),
      ),
    }
  },

  assignPermissions(call) {
    const { world, user, data } = call
    const member =
      world.users.find(({ mobile }) => mobile === data.mobile) ?? refuse('该手机号尚未注册，请对方先登录')
    if (member === user) refuse('不能给自己授权')
    const rules = toArray<Fields>(data.rules).map(({ property_id, rule_id }) => ({
      property_id: findOrRefuse(ownedProperties(call), property_id, '物业').id,
      rule_id: toArray(rule_id).map((id) => findOrRefuse(allRules, id, '权限').id),
    }))
    if (!rules.length) refuse('请选择授权项目')

    const grant = ownGrants(call).find(({ user_id }) => user_id === member.id)
    if (grant) grant.rules = rules
    else add(world, world.grants, { owner_id: user.id, user_id: member.id, rules })
    return done('授权成功')
  },

  cancelAuthorization(call) {
    const grant = ownGrant(call)
    remove(call.world.grants, (one) => one === grant)
    return done('已取消授权')
  },
}
