import type { Id } from '@/values/id'

/** What a scanned text says: a device's code, or its number and kind. */
export interface DecodedText {
  code?: string
  device_no?: string
  type?: string
}

/** What is known of a device's code. */
export interface DeviceCode {
  /** "0": not valid. */
  status: string | number
  /** Some landlord has the device. */
  is_bind: boolean
  /** That landlord is the user. */
  is_self: boolean
  /** "1" electric meter, "2" water meter. */
  device_type: string | number
  device_id?: Id
  device_info?: { device_no?: string } | null
}

/** The code in a scanned text, if it is a device's. */
export const codeIn = (text = ''): string | undefined => text.split('code=')[1]
