import type { Identity, User } from './records'

/** How long the review of a real-name submission takes, in milliseconds. */
export const REVIEW = 2000

/**
 * 0 not submitted, 1 in review, 2 verified, 3 refused. After the review the last digit of the card's number
 * decides: 1 stays in review, 3 is refused, all others pass.
 */
export function verdict(identity: Identity | undefined) {
  if (identity?.submitted === undefined) return 0
  if (identity.idcard_number.endsWith('1') || Date.now() - identity.submitted < REVIEW) return 1
  return identity.idcard_number.endsWith('3') ? 3 : 2
}

export const isVerified = (user: User) => verdict(user.identity) === 2

export const userInfo = (user: User) => ({
  id: user.id,
  username: user.username,
  mobile: user.mobile,
  avatar: user.avatar,
  personal_auth: verdict(user.identity),
  organize_auth: user.organize_auth,
  is_set_password: user.password !== '',
  is_set_pay_password: user.pay_password !== '',
  is_set_onoff_password: user.onoff_password !== '',
  is_bind_gzh: user.is_bind_gzh,
})
