import { textOf, type Code, type Maybe } from '@/values/answer'
import { timestampOf } from '@/values/date'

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

/** A submission can be replaced half an hour after its last change, whatever its status. */
export function mayResubmit({ edit_time }: OrganizeAuthRecord, now = Date.now()) {
  const changed = /^\d{4}\D\d\d?\D\d\d?\D\d\d?:\d\d(:\d\d)?/.exec(textOf(edit_time))?.[0]
  return !!changed && Math.floor((now - timestampOf(changed)) / 1000) > 1800
}
