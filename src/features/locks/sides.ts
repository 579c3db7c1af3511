import { $api } from '@/services/api'

/** Landlords and residents manage locks on the same pages, but with different routes and endpoints. */
export const lockSides = {
  owner: { api: $api.doorLock, pages: 'pages/doorlockbox' },
  tenant: { api: $api.tenantlink, pages: 'pages/tenantbox/doorlockbox' },
} as const

export type LockSide = keyof typeof lockSides
export type LockPages = (typeof lockSides)[LockSide]['pages']
