import { ownProperty } from '../../access'
import { done, refuse, type Handlers } from '../../call'
import type { CollectionSettings } from '../../properties/records'
import { payeesOf } from '../payees'

const noCollection: CollectionSettings = {
  is_online: '',
  online_pay_method: '',
  huifu_user_id: '',
  citic_user_id: '',
  wechat_account: '',
  wechat_pay_code: '',
  alipay_account: '',
  alipay_pay_code: '',
  bank_username: '',
  bank_name: '',
  bank_account: '',
}

export const collection: Handlers<'property'> = {
  wygetPaymentMethod: (call) => ownProperty(call).collection ?? noCollection,

  wysetPaymentMethod(call) {
    const { data, world } = call
    const property = ownProperty(call)
    if (String(data.is_online) === '1' && data.online_pay_method === 'huifu') {
      const payee = payeesOf(world, property.owner_id).find(
        ({ id }) => String(id) === String(data.huifu_user_id),
      )
      if (payee?.status !== '1') refuse('请选择审核通过的收款账户')
    }
    const fields = Object.keys(noCollection).map((field) => [field, data[field] ?? ''])
    property.collection = Object.fromEntries(fields) as CollectionSettings
    return done('设置成功')
  },
}
