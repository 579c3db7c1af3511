import { $api } from '@/services/api'

/** Landlords and residents create visitor codes with different routes and endpoints. */
export const visitorCodeSides = {
  owner: { api: $api.entrancemj, pages: 'pages/guardbox/qrcode_he' },
  tenant: { api: $api.tenantlink, pages: 'pages/tenantbox/guardbox/qrcode_he' },
} as const

export type VisitorCodeSide = keyof typeof visitorCodeSides
export type VisitorCodePages = (typeof visitorCodeSides)[VisitorCodeSide]['pages']
