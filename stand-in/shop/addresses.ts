import { findOrRefuse, type Call } from '../call'
import { regionName } from '../properties/regions'
import type { Address } from './records'

export const ownAddresses = ({ world, user }: Call) =>
  world.addresses.filter(({ user_id }) => user_id === user.id)

export const ownAddress = (call: Call, id: unknown = call.id) =>
  findOrRefuse(ownAddresses(call), id, '收货地址')

const region = (id: number) => ({ id, name: regionName(id) })

export const regionsOf = ({ province_id, city_id, district_id }: Address) => ({
  province: region(province_id),
  city: region(city_id),
  district: region(district_id),
})
