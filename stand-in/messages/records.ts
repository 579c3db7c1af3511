export interface Message {
  id: number
  user_id: number
  side: 'owner' | 'tenant'
  /** 1 system, 2 contract, 3 bill, 4 chat with customer service. */
  message_type: number
  title: string
  content: string
  send_time: string
  /** 1 unread, 2 read. */
  status: number
}

declare module '../world' {
  interface World {
    messages: Message[]
  }
}

export const records = () => ({
  messages: [],
})
