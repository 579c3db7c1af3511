import { done, refuse, without, type Handlers } from '../../call'
import { isIdNumber, isMobile } from '../../checks'
import { now } from '../../dates'
import { REVIEW_DURATION } from '../../review'
import { add, remove } from '../../world'
import { enterpriseStatus, verifiedEnterprises } from '../enterprises'
import { isVerified } from '../users'

export const enterprise: Handlers<'user'> = {
  getOrganizeAuthentication({ user }) {
    const latest = user.enterprises.at(-1)
    if (!latest) return null
    // Status 0 means that the submission is still being sent to the reviewers.
    const status = Date.now() - latest.submittedAt < REVIEW_DURATION ? 0 : enterpriseStatus(latest)
    return {
      ...without(latest, 'submittedAt'),
      status,
      refuse_content: status === 3 ? '企业名称与信用代码不一致' : '',
    }
  },

  organizeAuthentication({ world, user, data }) {
    if (!isVerified(user)) refuse('请先完成实名认证')
    const { org_name, org_id_number, org_legal_username, org_legal_id_number, org_legal_mobile } = data
    if (!org_name || !org_legal_username) refuse('请填写企业名称和法人姓名')
    if (!/^[\dA-Z]{18}$/i.test(org_id_number)) refuse('请输入18位信用代码')
    if (!isIdNumber(org_legal_id_number)) refuse('请输入18位法人身份证号')
    if (!isMobile(org_legal_mobile)) refuse('法人手机号格式不正确')

    remove(user.enterprises, (one) => enterpriseStatus(one) !== 2 || one.org_id_number === org_id_number)
    add(world, user.enterprises, {
      org_name,
      org_id_number,
      org_legal_username,
      org_legal_id_number,
      org_legal_mobile,
      edit_time: now(),
      submittedAt: Date.now(),
    })
    return done('提交成功')
  },

  getUserOrganizeList: ({ user }) => verifiedEnterprises(user).map(({ id, org_name }) => ({ id, org_name })),
}
