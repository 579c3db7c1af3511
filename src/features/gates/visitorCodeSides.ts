import { $api } from '@/services/api'

/** Landlords and residents create visitor codes with different routes, endpoints and events. */
export const visitorCodeSides = {
  owner: { api: $api.entrancemj, pages: 'pages/guardbox/qrcode_he', event: 'addguardqrcode_j' },
  tenant: { api: $api.tenantlink, pages: 'pages/tenantbox/guardbox/qrcode_he', event: 'addguqrcodetena_j' },
} as const

export type VisitorCodeSide = keyof typeof visitorCodeSides
