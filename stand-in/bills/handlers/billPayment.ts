import { tenancies } from '../../access'
import { findOrRefuse, refuse, type Call, type Handlers } from '../../call'
import { contractRoomName } from '../../leases/contracts'
import { startPayment } from '../../payment/payments'
import { billStatus, collect, storeLateFee, totals } from '../bills'
import type { Bill } from '../records'
import { ownBills } from './residentBills'

const isOpen = (bill: Bill) => ['1', '5'].includes(billStatus(bill))

/** The `pay_method` that a bill stores for each method of an online payment. */
const storedMethods: Record<string, string> = { wechat: '1', alipay: '2' }

function propertyOf({ property_id }: { property_id: number }, { world }: Call) {
  return world.properties.find(({ id }) => id === property_id)
}

export const billPayment: Handlers<'tenantlink'> = {
  ownerInfo(call) {
    const lease = tenancies(call).find(({ room_id }) => String(room_id) === call.id) ?? refuse('房间不存在')
    const { username, mobile } = findOrRefuse(call.world.users, propertyOf(lease, call)?.owner_id)
    return { username, mobile }
  },

  yzgetPaymentMethod(call) {
    const lease = tenancies(call).find(({ property_id }) => String(property_id) === call.id)
    return propertyOf(lease ?? refuse('物业不存在'), call)?.collection ?? null
  },

  tenBillPay(call) {
    const { pay_type, pay_method } = call.data
    const bill = findOrRefuse(ownBills(call), call.id, '账单')
    if (!isOpen(bill)) refuse('该账单无需支付')
    const settings = propertyOf(bill, call)?.collection
    if (Number(pay_type) === 2) {
      if (!['1', '2', '3', '4'].includes(String(pay_method))) refuse('请选择支付方式')
      const declared_amount = totals(storeLateFee(bill)).pending
      Object.assign(bill, { status: '2', pay_type: '2', pay_method: String(pay_method), declared_amount })
      return { pay_status: 2, msg: '提交成功，请等待业主确认' }
    }

    const amount = Number(call.data.pay_amount)
    const method = storedMethods[pay_method] ?? refuse('请选择支付方式')
    if (settings?.is_online !== '1') refuse('该物业暂不支持线上支付')
    if (!(amount >= 0.01)) refuse('请输入支付金额')
    if (amount > totals(bill).pending) refuse('支付金额不能大于待缴金额')
    const contracts = call.world.contracts.filter(({ id }) => id === bill.contract_id)
    const title = `${contracts.map((contract) => contractRoomName(call.world, contract))} 账单`
    const onPaid = () => isOpen(bill) && collect(bill, amount, method, '')
    return startPayment(call.world, title, amount, onPaid, settings.online_pay_method)
  },
}
