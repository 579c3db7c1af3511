import { $api } from '@/services/api'

const eventsWith = (prefix: string) => ({
  /** A lock's name or battery level. */
  lock: `${prefix}lockcaozuo_j`,
  passcodes: `${prefix}lockgetpassd_j`,
  cards: `${prefix}lockgetick_j`,
  passageMode: `${prefix}lockchakai_j`,
  settings: `${prefix}locksetshz_j`,
  frozen: `${prefix}lockdongjie_j`,
  gateways: `${prefix}addgateway_j`,
})

/** Landlords and residents work their locks on the same pages, under routes, paths and events of their own. */
export const lockSides = {
  owner: { api: $api.doorLock, pages: 'pages/doorlockbox', events: eventsWith('') },
  tenant: { api: $api.tenantlink, pages: 'pages/tenantbox/doorlockbox', events: eventsWith('zke') },
} as const

export type LockSide = keyof typeof lockSides

/** A landlord has made a lock public, or undone that. */
export const PUBLIC_CHANGED = 'lockshezhPublic_j'
