import { textOf, type Code, type Maybe } from '@/values/answer'

/** The latest enterprise that the user has sent in for verification. */
export interface OrganizeAuthRecord {
  org_name?: Maybe<string>
  org_id_number?: Maybe<string>
  org_legal_username?: Maybe<string>
  org_legal_id_number?: Maybe<string>
  org_legal_mobile?: Maybe<string>
  /** 0 being submitted, 1 in review, 2 verified, 3 refused. */
  status?: Maybe<Code>
  refuse_content?: Maybe<string>
  edit_time?: Maybe<string>
}

/** Half an hour after its last change a record may be replaced, however it stands. */
export function mayResubmit({ edit_time }: OrganizeAuthRecord, now = Date.now()) {
  const parts = /^(\d{4})\D(\d\d?)\D(\d\d?)\D(\d\d?):(\d\d)(?::(\d\d))?/.exec(textOf(edit_time))
  if (!parts) return false
  const [year, month, day, hours, minutes, seconds] = parts.slice(1).map((part) => Number(part ?? 0))
  const changed = new Date(year!, month! - 1, day, hours, minutes, seconds)
  return Math.floor((now - changed.getTime()) / 1000) > 1800
}
