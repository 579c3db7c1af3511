/*
 * Builds one set of tenant handlers twice, for landlords and for residents. The two sets differ in
 * the contracts they may reach and in the extra fields they store. Changes are allowed only while
 * the contract is in force, and they act directly on its `lessee_info` array. Together the
 * handlers keep one main tenant per contract.
 */
import { ownRecords, tenancies } from '../../access'
import { done, findOrRefuse, pageOf, refuse, type Call } from '../../call'
import { remove } from '../../world'
import { readPerson, readPictures } from '../forms'
import type { Contract, Lessee } from '../records'

/**
 * Landlords and residents have the same endpoints for the tenants of their contracts. `saveExtraFields` stores the fields
 * that only one of the two may change.
 */
function lesseeHandlers(
  contracts: (call: Call) => Contract[],
  saveExtraFields: (call: Call, contract: Contract, lessee: Lessee) => void = () => {},
) {
  // Here `call.id` is a contract's id, as listing and creating send it. The other requests send a
  // tenant's id, which `contractOfLessee` traces back to the contract.
  const ownContract = (call: Call) => findOrRefuse(contracts(call), call.id, '合同')
  const contractOfLessee = (call: Call) =>
    contracts(call).find(({ lessee_info }) => lessee_info.some(({ id }) => String(id) === call.id)) ??
    refuse('住户不存在')
  const requireRunning = (contract: Contract) =>
    contract.status === '2' ? contract : refuse('只有进行中的合同可以修改住户')

  return {
    lesseeList: (call: Call) => pageOf(ownContract(call).lessee_info, call.data),
    lesseeDetail: (call: Call) => findOrRefuse(contractOfLessee(call).lessee_info, call.id),

    lesseeCreate(call: Call) {
      const contract = requireRunning(ownContract(call))
      const added: Lessee = {
        ...readPerson(call.data),
        id: ++call.world.lastId,
        certificate_picture: [],
        is_owner: '2',
      }
      // The extra fields are stored before the push, so a refusal there adds nobody. The loop over
      // the other tenants does not see the new one yet.
      saveExtraFields(call, contract, added)
      contract.lessee_info.push(added)
      return done('添加成功')
    },

    lesseeUpdate(call: Call) {
      const contract = requireRunning(contractOfLessee(call))
      // Both values are read before anything is stored, so a bad name or mobile number is refused
      // before the main tenant can change.
      const [lessee, person] = [findOrRefuse(contract.lessee_info, call.id), readPerson(call.data)]
      saveExtraFields(call, contract, lessee)
      Object.assign(lessee, person)
      return done('修改成功')
    },

    lesseeDelete(call: Call) {
      const { lessee_info } = requireRunning(contractOfLessee(call))
      if (findOrRefuse(lessee_info, call.id).is_owner === '1') refuse('房主信息不能删除')
      remove(lessee_info, ({ id }) => String(id) === call.id)
      return done('删除成功')
    },
  }
}

/**
 * Without extra fields, a main tenant mark or pictures sent by a resident are ignored.
 */
export const residentLessees = lesseeHandlers(tenancies)

/** A contract has exactly one main tenant, so choosing another one replaces the former. */
export const landlordLessees = lesseeHandlers(
  (call) => ownRecords(call, call.world.contracts),
  ({ data }, { lessee_info }, lessee) => {
    if (String(data.is_owner) === '1') {
      // On an update the loop clears this tenant too, so the mark must be set after it.
      for (const other of lessee_info) other.is_owner = '2'
      lessee.is_owner = '1'
    } else if (lessee.is_owner === '1') refuse('请先将另一位住户设为房主')
    lessee.certificate_picture = readPictures(data)
  },
)
