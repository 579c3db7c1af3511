export interface User {
  id: number
  /** Empty after a logout. */
  token: string
  mobile: string
  username: string
  avatar: string
  password: string
  pay_password: string
  onoff_password: string
  /** The latest submission is the last one. */
  enterprises: Enterprise[]
  is_bind_gzh: boolean
  identity?: Identity
}

/** A submission for real-name verification. Its status is computed in users.ts. */
export interface Identity {
  username: string
  idcard_number: string
  idcard_front_photo: string
  idcard_back_photo: string
  /** When the SMS check passed and the review began, in milliseconds. */
  submittedAt?: number
}

/** An enterprise submitted for verification. Its status is computed in enterprises.ts. */
export interface Enterprise {
  id: number
  org_name: string
  org_id_number: string
  org_legal_username: string
  org_legal_id_number: string
  org_legal_mobile: string
  edit_time: string
  /** When the review began, in milliseconds. */
  submittedAt: number
}

/** The properties and actions that a landlord allows another user. */
export interface Grant {
  id: number
  owner_id: number
  user_id: number
  rules: { property_id: number; rule_id: number[] }[]
}

declare module '../call' {
  interface Call {
    /** The user who is logged in. Missing only on endpoints that need no login (see routes.ts). */
    user: User
  }
}

declare module '../world' {
  interface World {
    captcha: string
    /** SMS codes by type and number. */
    codes: Map<string, string>
    users: User[]
    grants: Grant[]
  }
}

export const records = () => ({
  captcha: '',
  codes: new Map<string, string>(),
  users: [],
  grants: [],
})
