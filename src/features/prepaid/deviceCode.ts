import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** What a scanned text says: a device's code, or its number and kind. */
export interface DecodedText {
  code?: Maybe<Code>
  device_no?: Maybe<Code>
  type?: Maybe<Code>
}

/** What is known of a device's code. */
export interface DeviceCode {
  /** "0": not valid. */
  status?: Maybe<Code>
  /** Some landlord has the device. */
  is_bind?: Maybe<boolean | Code>
  /** That landlord is the user. */
  is_self?: Maybe<boolean | Code>
  /** "1" electric meter, "2" water meter. */
  device_type?: Maybe<Code>
  device_id?: Maybe<Id>
  device_info?: Maybe<{ device_no?: Maybe<Code> }>
}

/** The code in a scanned text, if it is a device's. */
export const codeIn = (text = ''): string | undefined => text.split('code=')[1]
