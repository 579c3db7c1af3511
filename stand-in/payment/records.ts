/** A payment that is made on the payment page (payments.ts). */
export interface Payment {
  id: string
  title: string
  amount: string
  /** 1 not paid yet, 2 paid, 3 failed. */
  status: 1 | 2 | 3
  /** Applies the payment, for example to a bill. */
  onPaid: () => void
}

declare module '../world' {
  interface World {
    payments: Payment[]
  }
}

export const records = () => ({
  payments: [],
})
