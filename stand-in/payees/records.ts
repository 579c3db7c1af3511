type Texts = Record<string, string>

export interface PayeeAccount {
  id: number
  user_id: number
  /** 0 in review, 1 approved, 2 refused. */
  status: string
  refuse_content: string
  huifu_id: string
  /** When the review began, in milliseconds. */
  submittedAt: number
  /** The customer type, the remark, and the fields of the person or enterprise. */
  holder: Texts
  card: Texts
  /** By document code. */
  photos: Texts
}

declare module '../world' {
  interface World {
    payees: PayeeAccount[]
  }
}

export const records = () => ({
  payees: [],
})
