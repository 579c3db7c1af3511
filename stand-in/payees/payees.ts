import { ReviewStatus, reviewStatus } from '../review'
import type { World } from '../world'

/** A user's payee accounts, after the reviews that are due. The last digit of the bank card decides (../review.ts). */
export function payeesOf(world: World, userId: number) {
  const accounts = world.payees.filter(({ user_id }) => user_id === userId)
  for (const account of accounts.filter(({ status }) => status === '0')) {
    const result = reviewStatus(account.card.card_no!, account.submittedAt)
    if (result === ReviewStatus.passed) {
      account.status = '1'
      account.huifu_id ||= `66660001${String(account.id).padStart(8, '0')}`
    } else if (result === ReviewStatus.refused) {
      account.status = '2'
      account.refuse_content = '银行卡号与卡户名不一致'
    }
  }
  return accounts
}
