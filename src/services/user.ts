import type { Code, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

export interface UserInfo {
  id: Id
  username?: Maybe<string>
  mobile?: Maybe<string>
  avatar?: Maybe<string>
  /** 0 not verified, 1 in review, 2 verified, 3 refused. */
  personal_auth?: Maybe<Code>
  organize_auth?: Maybe<Code>
  is_set_password?: Maybe<Code | boolean>
  is_set_pay_password?: Maybe<Code | boolean>
  is_set_onoff_password?: Maybe<Code | boolean>
  is_bind_gzh?: Maybe<Code | boolean>
}

export interface IdentityRecord {
  identityName: 'owner' | 'tenant'
}

export interface SiteInfo {
  sitename?: Maybe<string>
  logo?: Maybe<string>
  app_version?: Maybe<string>
  domain?: Maybe<string>
  copyright?: Maybe<string>
  wechat_qrcode?: Maybe<string>
  wechat?: Maybe<string>
  service_tel?: Maybe<string>
  email?: Maybe<string>
}

export interface SmsConfig {
  /** Seconds until another code may be asked for. */
  send_sms_time_out?: Maybe<Code>
  /** 1: a captcha comes first. */
  verify_img_code?: Maybe<Code>
}

export function isVerified(user: Maybe<UserInfo>) {
  return Number(user?.personal_auth) === 2
}
