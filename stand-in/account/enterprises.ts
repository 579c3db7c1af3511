import { reviewStatus } from '../review'
import type { Enterprise, User } from './records'

/** 0 none, 1 in review, 2 verified, 3 refused. The last digit of the credit code decides. */
export const enterpriseStatus = (enterprise: Enterprise | undefined) =>
  enterprise ? reviewStatus(enterprise.org_id_number, enterprise.submittedAt) : 0

export const verifiedEnterprises = (user: User) =>
  user.enterprises.filter((enterprise) => enterpriseStatus(enterprise) === 2)
