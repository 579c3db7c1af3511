import { $api } from '@/services/api'

/** A landlord and a resident issue codes for a gate on pages of their own; a resident is offered less. */
export const visitorCodeSides = {
  owner: { api: $api.entrancemj, pages: 'pages/guardbox/qrcode_he', event: 'addguardqrcode_j' },
  tenant: { api: $api.tenantlink, pages: 'pages/tenantbox/guardbox/qrcode_he', event: 'addguqrcodetena_j' },
} as const

export type VisitorCodeSide = keyof typeof visitorCodeSides
