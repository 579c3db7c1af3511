import { storage } from '@/framework'
import { textOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** The hub that connects a resident's devices to the service. */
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

/** The gateway that the resident has selected. It is stored until the user logs out. */
export const chosenGateway = {
  get id() {
    return storage.get<Id>('hq_gatewayId')
  },
  set id(id: Id | undefined) {
    storage.set('hq_gatewayId', id)
  },
}
