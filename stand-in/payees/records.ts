export interface PayeeAccount {
  id: number
  user_id: number
  customer_type: string
  name: string
  reg_name: string
  remark: string
  /** 0 in review, 1 approved, 2 refused. */
  status: string
  refuse_content: string
  huifu_id: string
}

declare module '../world' {
  interface World {
    payees: PayeeAccount[]
  }
}

export const records = () => ({
  payees: [],
})
