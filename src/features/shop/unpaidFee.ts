/** What a landlord owes the service. */
export interface UnpaidFee {
  id: number
  amount: string
  remark: string
}
