import { review } from '../review'
import type { Enterprise, User } from './records'

/** 0 none, 1 in review, 2 verified, 3 refused; the credit code decides. */
export const enterpriseVerdict = (enterprise: Enterprise | undefined) =>
  enterprise ? review(enterprise.org_id_number, enterprise.submitted) : 0

export const verifiedEnterprises = (user: User) =>
  user.enterprises.filter((enterprise) => enterpriseVerdict(enterprise) === 2)
