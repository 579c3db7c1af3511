import { reviewStatus } from '../review'
import { enterpriseStatus } from './enterprises'
import type { Identity, User } from './records'

/** In milliseconds. Shorter than the three seconds after which the app asks for the result. */
export const IDENTITY_REVIEW_DURATION = 2000

/** 0 not submitted, 1 in review, 2 verified, 3 refused. */
export const identityStatus = (identity: Identity | undefined) =>
  identity?.submittedAt === undefined
    ? 0
    : reviewStatus(identity.idcard_number, identity.submittedAt, IDENTITY_REVIEW_DURATION)

export const isVerified = (user: User) => identityStatus(user.identity) === 2

export const userInfo = (user: User) => ({
  id: user.id,
  username: user.username,
  mobile: user.mobile,
  avatar: user.avatar,
  personal_auth: identityStatus(user.identity),
  organize_auth: enterpriseStatus(user.enterprises.at(-1)),
  is_set_password: user.password !== '',
  is_set_pay_password: user.pay_password !== '',
  is_set_onoff_password: user.onoff_password !== '',
  is_bind_gzh: user.is_bind_gzh,
})
