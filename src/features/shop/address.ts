import { joined, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { firstMissing } from '@/values/input'

type Region = Maybe<{ name?: Maybe<string> }>

export interface Regions {
  province?: Region
  city?: Region
  district?: Region
}

export interface ShippingAddress extends Regions {
  id: Id
  username?: Maybe<string>
  mobile?: Maybe<Code>
  province_id?: Maybe<Id>
  city_id?: Maybe<Id>
  district_id?: Maybe<Id>
  /** Street and house number. */
  address?: Maybe<string>
  /** 1: the default address; 2: another one. */
  is_default?: Maybe<Code>
}

export const addressLine = ({ province, city, district }: Regions, street: Maybe<string>) =>
  joined('-', province?.name, city?.name, district?.name, street)

/** The message of the first thing that is wrong with an address, if any. */
export const checkAddress = (form: Omit<ShippingAddress, 'id'>) =>
  firstMissing(
    [form.username, '请填写收货人姓名'],
    [form.mobile, '请填写联系电话'],
    [/^1[3-9]\d{9}$/.test(String(form.mobile)), '请输入有效的号码！'],
    [form.province_id, '请选择收货地址'],
    [form.address, '请填写详细地址'],
  )
