import { $api } from '@/services/api'

/** Landlords and residents manage locks on the same pages, but with different routes, endpoints and events. */
export const lockSides = {
  owner: {
    api: $api.doorLock,
    pages: 'pages/doorlockbox',
    events: {
      lock: 'lockcaozuo_j',
      passcodes: 'lockgetpassd_j',
      cards: 'lockgetick_j',
      passageMode: 'lockchakai_j',
      settings: 'locksetshz_j',
      frozen: 'lockdongjie_j',
      gateways: 'addgateway_j',
    },
  },
  tenant: {
    api: $api.tenantlink,
    pages: 'pages/tenantbox/doorlockbox',
    events: {
      lock: 'zkelockcaozuo_j',
      passcodes: 'zkelockgetpassd_j',
      cards: 'zkelockgetick_j',
      passageMode: 'zkelockchakai_j',
      settings: 'zkelocksetshz_j',
      frozen: 'zkelockdongjie_j',
      gateways: 'zkeaddgateway_j',
    },
  },
} as const

export type LockSide = keyof typeof lockSides

/** Emitted when a landlord has made a lock public, or no longer public. */
export const PUBLIC_CHANGED = 'lockshezhPublic_j'
