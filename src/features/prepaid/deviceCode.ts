import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** The content of a scanned text: a device's code, or its number and type. */
export interface DecodedText {
  code?: Maybe<Code>
  device_no?: Maybe<Code>
  type?: Maybe<Code>
}

/** What the service knows about a device code. */
export interface DeviceCodeInfo {
  /** "0": not valid. */
  status?: Maybe<Code>
  /** Whether a landlord has added the device. */
  is_bind?: Maybe<boolean | Code>
  /** Whether that landlord is the user. */
  is_self?: Maybe<boolean | Code>
  /** "1" electric meter, "2" water meter. */
  device_type?: Maybe<Code>
  device_id?: Maybe<Id>
  device_info?: Maybe<{ device_no?: Maybe<Code> }>
}

/** The device code in a scanned text, if any. */
export const codeIn = (text = ''): string | undefined => text.split('code=')[1]
