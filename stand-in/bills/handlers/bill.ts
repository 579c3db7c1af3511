import { ownProperty, ownRecords } from '../../access'
import { done, findOrRefuse, matches, pageOf, refuse, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { addDays, monthOf } from '../../dates'
import { FILES_PATH } from '../../files'
import { round } from '../../money'
import { roomFilter } from '../../places'
import { remove } from '../../world'
import {
  billCharges,
  billFilters,
  billRow,
  billStatus,
  collect,
  declaredAmount,
  storeLateFee,
  totals,
} from '../bills'
import { createBill, withChanges } from '../forms'
import type { Bill } from '../records'

/** The requested page of bills, the latest first, or the oldest first if a resident asks what is still to be paid. */
export function billList(call: Call, bills: Bill[]) {
  const { data, world } = call
  const inRoom = roomFilter(call)
  const rooms = new Map(world.contracts.map(({ id, room_id }) => [id, room_id]))
  const wanted = bills.filter(
    (bill) =>
      inRoom(rooms.get(bill.contract_id)) &&
      matches(data.property_id, bill.property_id) &&
      matches(data.contract_id, bill.contract_id) &&
      (!data.type || billFilters[data.type]?.(bill)) &&
      bill.start_date.startsWith(data.year || '') &&
      matches(data.month, monthOf(bill.start_date)),
  )
  const sorted = wanted.sort(
    (one, other) => other.start_date.localeCompare(one.start_date) || other.id - one.id,
  )
  if (matches('-1', data.type)) sorted.reverse()
  return pageOf(sorted, data, (bill) => billRow(world, bill))
}

const ownBill = (call: Call) => findOrRefuse(ownRecords(call, call.world.bills), call.id, '账单')

/** The bill with its late fee up to today, or a refusal if its status doesn't allow this action. */
function billFor(call: Call, action: string, ...statuses: string[]) {
  const bill = ownBill(call)
  return statuses.includes(billStatus(bill)) ? storeLateFee(bill) : refuse(`账单状态已变化，不能${action}`)
}

const issue = (flag: 'receipt_status' | 'invoice_status', action: string) => (call: Call) => {
  const bill = billFor(call, action, '3')
  if (bill[flag] === '2') refuse(`该账单已${action}`)
  bill[flag] = '2'
  return done(`${action}成功`)
}

export const bill: Handlers<'bill'> = {
  billList: (call) => billList(call, ownRecords(call, call.world.bills)),

  billInfo(call) {
    const bill = ownBill(call)
    return { ...billRow(call.world, bill), ...billCharges(call.world, bill) }
  },

  addBill(call) {
    const contract = findOrRefuse(ownRecords(call, call.world.contracts), call.data.contract_id, '合同')
    if (!['2', '3'].includes(contract.status)) refuse('未生效或已作废的合同不能添加账单')
    createBill(call.world, contract, '3', call.data)
    return done('添加成功')
  },

  editBill(call) {
    const bill = billFor(call, '编辑', '0', '1', '2', '5')
    const edited = withChanges(call.world, bill, call.data)
    if (bill.received_amount && totals(edited).pending < 0) refuse('账单总额不能小于已收金额')
    Object.assign(bill, edited)
    return done('编辑成功')
  },

  delBill(call) {
    const bill = billFor(call, '删除', '3', '4')
    remove(call.world.bills, (one) => one === bill)
    return done('删除成功')
  },

  checkCorrect(call) {
    billFor(call, '审核', '0').status = '1'
    return done('审核成功')
  },

  billUrge(call) {
    const bill = billFor(call, '催收', '1', '5')
    if (bill.is_urge === '1') refuse('该账单已催收')
    bill.is_urge = '1'
    return done('催收成功')
  },

  billPostpone(call) {
    const bill = billFor(call, '延期', '1', '5')
    const days = Number(call.data.day)
    if (!(Number.isInteger(days) && days >= 1 && days <= 28)) refuse('请选择延期天数')
    bill.cutoff_date = addDays(bill.cutoff_date, days)
    return done('延期成功')
  },

  billReturn(call) {
    const bill = billFor(call, '退回', '2')
    const pay_return_remark = String(call.data.return_remark ?? '') || refuse('请输入退回原因')
    Object.assign(bill, { status: '1', pay_type: '', pay_method: '', pay_return_remark })
    return done('退回成功')
  },

  billInvalid(call) {
    const bill = billFor(call, '作废', '0', '1', '5')
    const invalid_remark = required(call.data.invalid_remark, '请输入作废原因')
    Object.assign(bill, { status: '4', invalid_remark })
    return done('作废成功')
  },

  confirmReceipt: issue('receipt_status', '开收据'),
  confirmInvoice: issue('invoice_status', '开发票'),

  /** Confirms what the resident has declared, and adds `amount`, which may then be 0. A refund is confirmed only in full. */
  confirmReceive(call) {
    const { world, data, user } = call
    const bill = billFor(call, '收款', '1', '2', '5')
    const amount = parseFloat(data.amount)
    const pending = Number(billRow(world, bill).pending_pay_amount)
    const least = bill.status === '2' ? 0 : Math.min(pending, 0.01)
    if (!(amount >= least)) refuse('请输入收款金额')
    if (amount > pending) refuse('收款金额不能大于待支付金额')
    if (!['1', '2', '3', '4'].includes(String(data.pay_method))) refuse('请选择收款方式')
    collect(bill, round(declaredAmount(bill) + amount), String(data.pay_method), user.username || user.mobile)
    return done('收款成功')
  },

  billGetBillPayInfo(call) {
    const bill = billFor(call, '支付', '1', '5')
    const settings = ownProperty(call, bill.property_id).collection
    if (String(call.data.pay_type) !== '1')
      return {
        wechat_pay_code: settings?.wechat_pay_code ?? '',
        alipay_pay_code: settings?.alipay_pay_code ?? '',
      }
    if (settings?.is_online !== '1') refuse('该物业暂不支持线上支付')
    return { qrcode_url: `${FILES_PATH}qr-bill-${bill.id}.svg` }
  },
}
