import type { ShownState } from '@/ui/tone'
import { isNothing, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** A gateway passes the service's commands on to the locks near it. */
export interface LockGatewayRecord {
  gatewayId: Id
  gatewayName?: Maybe<string>
  gatewayMac?: Maybe<string>
  isOnline?: Maybe<Code>
  lockNum?: Figure
}

export const gatewayState = ({ isOnline }: LockGatewayRecord): ShownState =>
  isSame(isOnline, 1) ? { text: '在线', tone: 'success' } : { text: '离线', tone: 'danger' }

/** The signal strength between a lock and a gateway; undefined if unknown. */
export function signalOf(rssi: Maybe<Code>) {
  const strength = isNothing(rssi) ? NaN : Number(rssi)
  if (strength > -75) return { level: 'strong', text: '信号强', tone: 'success' } as const
  if (strength >= -85) return { level: 'medium', text: '信号一般', tone: 'warning' } as const
  if (strength < -85) return { level: 'weak', text: '信号弱', tone: 'danger' } as const
}

/** Values of `lockadgateflg`: list the gateways of a lock, or the locks of a gateway. */
export const LinksOf = { lock: 1, gateway: 2 } as const
