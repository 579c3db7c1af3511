import { tenancies } from '../../access'
import { done, find, pageOf, refuse, type Call, type Handlers } from '../../call'
import { remove } from '../../world'
import { contractDetail } from '../contracts'
import type { Contract } from '../records'
import { contractList } from './contract'

const ownContract = (call: Call) => find(tenancies(call), call.id, '合同')

/** The contract in which this resident is, by the resident's id. */
const contractOf = (call: Call) =>
  tenancies(call).find(({ lessee_info }) => lessee_info.some(({ id }) => String(id) === call.id)) ??
  refuse('住户不存在')

/** What a resident may say about somebody who lives there. */
function form(contract: Contract, { data }: Call) {
  if (contract.status !== '2') refuse('只有进行中的合同可以修改住户')
  if (!String(data.username ?? '').trim()) refuse('请输入姓名')
  if (!/^\d{11}$/.test(String(data.mobile))) refuse('请输入正确的手机号码')
  return {
    username: String(data.username).trim(),
    mobile: String(data.mobile),
    certificate_type: Number(data.certificate_type),
    certificate_number: String(data.certificate_number ?? ''),
  }
}

/** The resident's contracts and who lives there. */
export const tenancy: Handlers<'tenantlink'> = {
  tenContractList(call) {
    const oldestFirst = tenancies(call).sort((one, other) => one.start_date.localeCompare(other.start_date))
    const { count, list } = contractList(call, oldestFirst)
    return {
      count,
      list: list.map(
        ({
          id,
          full_room_name,
          status,
          contract_type,
          contract_number,
          sign_type,
          start_date,
          end_date,
        }) => ({
          id,
          full_room_name,
          status,
          contract_type,
          contract_number,
          sign_type,
          start_date,
          end_date,
        }),
      ),
    }
  },
  tenContractDetail: (call) => contractDetail(call.world, ownContract(call)),

  lesseeList: (call) => pageOf(ownContract(call).lessee_info, call.data),
  lesseeDetail: (call) => find(contractOf(call).lessee_info, call.id),

  lesseeCreate(call) {
    const contract = ownContract(call)
    const added = form(contract, call)
    contract.lessee_info.push({
      id: ++call.world.lastId,
      ...added,
      certificate_picture: [],
      is_owner: '2',
    })
    return done('添加成功')
  },

  lesseeUpdate(call) {
    const contract = contractOf(call)
    Object.assign(find(contract.lessee_info, call.id), form(contract, call))
    return done('修改成功')
  },

  lesseeDelete(call) {
    const contract = contractOf(call)
    if (contract.status !== '2') refuse('只有进行中的合同可以修改住户')
    if (find(contract.lessee_info, call.id).is_owner === '1') refuse('房主信息不能删除')
    remove(contract.lessee_info, ({ id }) => String(id) === call.id)
    return done('删除成功')
  },
}
