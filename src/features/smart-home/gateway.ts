import { storage } from '@/framework'
import { textOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** The hub through which the service reaches a resident's devices. */
export interface SmartGateway {
  id: Id
  gateway_name?: Maybe<string>
  gateway_sn?: Maybe<string>
  online?: Maybe<Code>
  last_online_time?: Maybe<string>
  update_time?: Maybe<string>
}

export const gatewayName = (gateway: SmartGateway) => textOf(gateway.gateway_name || gateway.gateway_sn)

export const gatewayFilters = { online: '', property_id: '', room_id: '', keywords: '' }
export const gatewayEvents = ['addwguaan_jt', 'editupwguaan_jt', 'delewguaan_jt'] as const

/** The gateway that the resident works with; it outlives the app, but not the login. */
export const chosenGateway = {
  get id() {
    return storage.get<Id>('hq_gatewayId')
  },
  set id(id: Id | undefined) {
    storage.set('hq_gatewayId', id)
  },
}
