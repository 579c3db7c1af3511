/*
 * Puts a reviewed contract in force and offers the templates for electronic signing. A paper
 * contract goes from status 1 to 2 within the request. An electronic one waits in status 4 until a
 * timer either starts it or returns it to status 1, from where it can be approved again.
 */
import { ownProperty } from '../../access'
import { verifiedEnterprises } from '../../account/enterprises'
import { done, findOrRefuse, refuse, type Call, type Handlers } from '../../call'
import { now } from '../../dates'
import { FILES_PATH } from '../../files'
import { REVIEW_DURATION } from '../../review'
import { mainLessee, ownContract } from '../contracts'
import type { Contract } from '../records'

/** All properties have the same templates. */
const contractTemplates = [
  { id: 1, template_name: '住房租赁合同（标准版）' },
  { id: 2, template_name: '商铺租赁合同' },
]

/**
 * A contract on paper is in force at once, an electronic one when its tenant has signed. A tenant whose mobile number
 * ends in 9999 declines.
 */
export function approve(call: Call, onStart: (contract: Contract) => void) {
  const { data, user } = call
  const contract = ownContract(call)
  if (contract.status !== '1') refuse('合同状态已变化，请刷新后重试')
  // Both paths end here, so `onStart` runs once per start and sees the contract already in force.
  function start() {
    Object.assign(contract, { status: '2', sign_time: now(), end_remark: '' })
    onStart(contract)
  }
  if (contract.sign_type !== 1) {
    start()
    return done('审核成功')
  }

  // This `sign_type` comes from the request and is not the contract's own: 2 requires one of the
  // user's verified enterprises.
  if (String(data.sign_type) === '2') findOrRefuse(verifiedEnterprises(user), data.organize_id, '企业')
  findOrRefuse(contractTemplates, data.contract_template_id, '合同模板')
  Object.assign(contract, { status: '4', end_remark: '' })
  // Decided now, so a number changed during the wait has no effect. Without a main tenant the
  // contract starts.
  const isDeclined = mainLessee(contract)?.mobile.endsWith('9999')
  const decline = () => Object.assign(contract, { status: '1', end_remark: '住户拒绝签署' })
  // `unref` lets the process exit while a signature is still pending.
  setTimeout(isDeclined ? decline : start, REVIEW_DURATION).unref()
  return done('已发起签署，请等待住户签署')
}

export const signing: Handlers<'contract'> = {
  // `ownProperty` is called for its check, before the shared list is returned.
  econtractGetTemplateList: (call) => ownProperty(call) && { list: contractTemplates },
  getTemplatePreviewUrl: ({ id }) => ({
    url: `${FILES_PATH}contract-MB${findOrRefuse(contractTemplates, id, '合同模板').id}.pdf`,
  }),
}
