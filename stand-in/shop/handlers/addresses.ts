import { done, refuse, without, type Call, type Fields, type Handlers } from '../../call'
import { isPlace } from '../../properties/regions'
import { add, remove } from '../../world'
import { ownAddress, ownAddresses, regionsOf } from '../addresses'
import type { Address } from '../records'

const addressRow = (address: Address) => ({ ...without(address, 'user_id'), ...regionsOf(address) })
const isDefault = ({ is_default }: Address) => is_default === 1

function readAddress({ username, mobile, address, province_id, city_id, district_id, is_default }: Fields) {
  if (!username?.trim() || !address?.trim()) refuse('请填写完整的收货信息')
  if (!/^1[3-9]\d{9}$/.test(mobile)) refuse('联系电话格式不正确')
  if (!isPlace(province_id, city_id, district_id)) refuse('请选择所在地区')
  return {
    username,
    mobile,
    address,
    province_id: Number(province_id),
    city_id: Number(city_id),
    district_id: Number(district_id),
    is_default: Number(is_default),
  }
}

/** Makes sure that there is exactly one default address: `wanted`, else the current one, else the oldest. */
function keepOneDefault(call: Call, wanted?: Address) {
  const all = ownAddresses(call)
  const chosen = wanted ?? all.find(isDefault) ?? all[0]
  for (const address of all) address.is_default = address === chosen ? 1 : 2
}

export const addresses: Handlers<'shop'> = {
  UserAddressList: (call) => ({ list: ownAddresses(call).map(addressRow) }),

  AddressDetailById: (call) => addressRow(ownAddress(call)),

  defaultAddressInfo: (call) => ownAddresses(call).filter(isDefault).map(addressRow)[0] ?? [],

  addUserAddress(call) {
    const { world, user, data } = call
    const address = add(world, world.addresses, { user_id: user.id, ...readAddress(data) })
    keepOneDefault(call, isDefault(address) ? address : undefined)
    return done('添加成功')
  },

  editUserAddress(call) {
    const address = Object.assign(ownAddress(call), readAddress(call.data))
    keepOneDefault(call, isDefault(address) ? address : undefined)
    return done('编辑成功')
  },

  DefaultAddress(call) {
    keepOneDefault(call, ownAddress(call))
    return done('设置成功')
  },

  delAddress(call) {
    const address = ownAddress(call)
    remove(call.world.addresses, (one) => one === address)
    keepOneDefault(call)
    return done('删除成功')
  },
}
