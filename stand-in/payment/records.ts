/** Money on its way through the payment page (payments.ts). */
export interface Payment {
  id: string
  title: string
  amount: string
  /** 1 not paid yet, 2 paid, 3 failed. */
  status: 1 | 2 | 3
  /** Takes the money for what was paid. */
  settle: () => void
}

export interface ServiceBill {
  id: number
  user_id: number
  order_sn: string
  property_name: string
  remark: string
  amount: string
  /** 0 unpaid, 1 paid, -1 void. */
  status: string
}

declare module '../world' {
  interface World {
    payments: Payment[]
    serviceBills: ServiceBill[]
  }
}

export const records = () => ({
  payments: [],
  serviceBills: [],
})
