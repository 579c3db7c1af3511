/*
 * Keeps one settings object per property for billing and energy prices, and answers with the
 * defaults until a landlord has saved one.
 */
import { ownProperty } from '../../access'
import { done, refuse, type Handlers } from '../../call'
import { defaultPrices } from '../../charges/prices'
import { money } from '../../money'

const defaults = {
  bill_generate_day: 1,
  bill_payment_day: 7,
  bill_review_method: 1,
  electricity_mode: 1,
  electricity_price: money(defaultPrices.electric),
  water_price: money(defaultPrices.water),
  overdue_fine: '0.05',
}

export const energy: Handlers<'property'> = {
  getPropertyEnergyInfo: (call) => call.world.billingDefaults.get(ownProperty(call).id) ?? defaults,

  editPropertyEnergyInfo(call) {
    const { id } = ownProperty(call)
    // Matches names that contain `price` or end in `service_fee`, with or without a suffix such as
    // `_1`. The negated comparison also refuses text like `abc`, which becomes NaN.
    const amounts = Object.entries(call.data).filter(([field]) => /price|service_fee(_.)?$/.test(field))
    if (amounts.some(([, amount]) => !(Number(amount) >= 0))) refuse('请输入正确的单价')
    call.world.billingDefaults.set(id, call.data)
    return done('保存成功')
  },
}
