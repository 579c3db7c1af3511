export interface DoorLock {
  id: number
  property_id: number
  room_id: number | null
  /** The building for which the lock is public. */
  region_id: number | null
  lock_name: string
  electric_quantity: number | ''
  device_id: string
  /** 0 if no gateway is near the lock. */
  gatewayId: number
  /** 1 if the resident has added the lock. */
  is_private: 0 | 1
  lockInfo: LockInfo
  isFrozen: boolean
  /** The difference between the lock's clock and the real time, in milliseconds. */
  clockOffset: number
  passageMode?: PassageMode
}

export interface LockInfo {
  featureValue?: string
  lockSound?: number
  tamperAlert?: number
  privacyLock?: number
  resetButton?: number
  openDirection?: number
}

export interface PassageMode {
  passageMode: number
  startDate: number
  endDate: number
  isAllDay: number
  weekDays: number[]
}

export interface Passcode {
  id: number
  lock_id: number
  keyboardPwd: string
  keyboardPwdName: string
  keyboardPwdType: number
  startDate: number
  endDate: number
  sendDate: number
  isCustom: 0 | 1
}

export interface IcCard {
  id: number
  lock_id: number
  cardNumber: string
  cardName: string
  startDate: number
  endDate: number
  createDate: number
  senderUsername: string
}

export interface LockOperation {
  lock_id: number
  record_type: number
  username: string
  success: '0' | '1'
  lock_date: string
  keyboard_pwd: string
}

export interface Gateway {
  id: number
  property_id: number
  gatewayName: string
  gatewayMac: string
  isOnline: string
  /** The resident who owns the gateway. Missing for the landlord's gateways. */
  user_id?: number
}

declare module '../world' {
  interface World {
    locks: DoorLock[]
    gateways: Gateway[]
    passcodes: Passcode[]
    icCards: IcCard[]
    /** The latest first. */
    lockOperations: LockOperation[]
  }
}

export const records = () => ({
  locks: [],
  gateways: [],
  passcodes: [],
  icCards: [],
  lockOperations: [],
})
