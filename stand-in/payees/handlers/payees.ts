import { containsKeyword, done, findOrRefuse, pageOf, refuse, type Call, type Handlers } from '../../call'
import { regionName, regions, type Region } from '../../properties/regions'
import { add, remove } from '../../world'
import { applicationOf, checkApplication } from '../application'
import { banks, branchesOf, certificateTypes, documents } from '../catalogue'
import { payeesOf } from '../payees'
import type { PayeeAccount } from '../records'

const withCode = ({ id, name, children }: Region): object => ({
  code: id,
  name,
  children: children.map(withCode),
})

const ownPayee = ({ world, user, id }: Call) => findOrRefuse(payeesOf(world, user.id), id, '收款账户')

const rowOf = ({ id, status, refuse_content, huifu_id, holder }: PayeeAccount) => ({
  id,
  status,
  refuse_content,
  huifu_id,
  customer_type: holder.customer_type,
  name: holder.name,
  reg_name: holder.reg_name,
  remark: holder.remark,
})

/** These fields can't change once the payment service has given the account an id. */
const lockedFields = ['name', 'cert_type', 'cert_no', 'reg_name', 'license_code']

function readApplication({ data }: Call) {
  const application = applicationOf(data)
  checkApplication(application)
  return { ...application, status: '0', refuse_content: '', submittedAt: Date.now() }
}

export const huifu: Handlers<'huifu'> = {
  huifuLlist: ({ world, user }) => payeesOf(world, user.id).map(rowOf),

  huifudetail(call) {
    const account = ownPayee(call)
    const { holder, card, photos } = account
    return {
      ...rowOf(account),
      ...holder,
      reg_province_name: regionName(Number(holder.reg_prov_id)),
      reg_city_name: regionName(Number(holder.reg_area_id)),
      reg_district_name: regionName(Number(holder.reg_district_id)),
      card: {
        ...card,
        province_name: regionName(Number(card.prov_id)),
        city_name: regionName(Number(card.area_id)),
        bank_name: banks.find(({ bank_code }) => bank_code === card.bank_code)?.bank_name,
      },
      file_list: Object.entries(documents).map(([file_type, file_name]) => ({
        file_type,
        file_name,
        show_url: photos[file_type],
      })),
    }
  },

  huifuapply(call) {
    add(call.world, call.world.payees, { user_id: call.user.id, huifu_id: '', ...readApplication(call) })
    return done('申请已提交')
  },

  huifuupdate(call) {
    const account = ownPayee(call)
    const changed = readApplication(call)
    const differs = (field: string) => changed.holder[field] !== account.holder[field]
    if (differs('customer_type')) refuse('用户类型不可修改')
    if (account.huifu_id && lockedFields.some(differs)) refuse('已开户的主体信息不可修改')
    Object.assign(account, changed)
    return done('修改已提交')
  },

  huifudelete(call) {
    const { world } = call
    const account = ownPayee(call)
    const property = world.properties.find(
      ({ collection }) => collection?.is_online === '1' && Number(collection.huifu_user_id) === account.id,
    )
    if (property) refuse(`“${property.name}”正在使用该账户收款，不能删除`)
    remove(world.payees, (one) => one === account)
    return done('删除成功')
  },

  huifugetCertType: () => certificateTypes,
  huifugetRegionList: () => regions.map(withCode),

  huifugetBankList: ({ data }) =>
    pageOf(
      banks.filter(({ bank_name }) => containsKeyword(bank_name, data.keyword)),
      data,
    ),

  huifugetBranchBankList({ data }) {
    const bank = banks.find(({ bank_code }) => bank_code === data.bank_code) ?? refuse('请先选择开户银行')
    return pageOf(
      branchesOf(bank).filter(({ branch_name }) => containsKeyword(branch_name, data.keyword)),
      data,
    )
  },
}
