export interface UserInfo {
  id: number
  username: string
  mobile: string
  avatar: string
  /** 0 not verified, 1 in review, 2 verified, 3 refused; as a number or as text. */
  personal_auth: number | string
  organize_auth: number | string
  is_set_password: boolean
  is_set_pay_password: boolean
  is_set_onoff_password: boolean
  is_bind_gzh: boolean
}

export interface IdentityRecord {
  identityName: 'owner' | 'tenant'
}

export interface SiteInfo {
  sitename: string
  logo: string
  app_version: string
  domain: string
  copyright: string
  wechat_qrcode: string
  wechat: string
  service_tel: string
  email: string
}

export interface SmsConfig {
  /** Seconds until another code may be asked for. */
  send_sms_time_out: number
  /** 1: a captcha comes first. */
  verify_img_code: number
}

export function isVerified(user: UserInfo | undefined) {
  return Number(user?.personal_auth) === 2
}
