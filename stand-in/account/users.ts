import { review } from '../review'
import { enterpriseVerdict } from './enterprises'
import type { Identity, User } from './records'

/** The app looks for this verdict three seconds after the code. */
export const IDENTITY_REVIEW = 2000

/** 0 not submitted, 1 in review, 2 verified, 3 refused. */
export const verdict = (identity: Identity | undefined) =>
  identity?.submitted === undefined ? 0 : review(identity.idcard_number, identity.submitted, IDENTITY_REVIEW)

export const isVerified = (user: User) => verdict(user.identity) === 2

export const userInfo = (user: User) => ({
  id: user.id,
  username: user.username,
  mobile: user.mobile,
  avatar: user.avatar,
  personal_auth: verdict(user.identity),
  organize_auth: enterpriseVerdict(user.enterprises.at(-1)),
  is_set_password: user.password !== '',
  is_set_pay_password: user.pay_password !== '',
  is_set_onoff_password: user.onoff_password !== '',
  is_bind_gzh: user.is_bind_gzh,
})
