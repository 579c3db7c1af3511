export interface DoorLock {
  id: number
  property_id: number
  room_id: number | null
  /** The building for which the lock is public. */
  region_id: number | null
  lock_name: string
  electric_quantity: number | ''
  device_id: string
  gatewayId: number
}

export interface Gateway {
  id: number
  property_id: number
  gatewayName: string
  gatewayMac: string
  isOnline: string
}

declare module '../world' {
  interface World {
    locks: DoorLock[]
    gateways: Gateway[]
  }
}

export const records = () => ({
  locks: [],
  gateways: [],
})
