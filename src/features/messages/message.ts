import type { Id } from '@/values/id'

type Count = { unread_num: number }

/** The unread messages of each kind. */
export interface MessageCounts {
  bill_message_info: Count
  contract_message_info: Count
  private_chat_info: Count
  system_message_info: Count
}

export const hasUnread = (counts: MessageCounts | null | undefined) =>
  Object.values(counts ?? {}).some(({ unread_num }: Count) => unread_num > 0)

export interface MessageRecord {
  id: number
  title: string
  /** HTML. */
  content: string
  send_time: string
  /** 1 unread, 2 read. */
  status: number
  message_type: Id
}

export const messageKinds: Record<string, string> = { '1': '系统消息', '2': '合同消息', '3': '账单消息' }

/** The words of a text with markup. The parser runs nothing and loads nothing. */
export const plainText = (html: string) =>
  new DOMParser().parseFromString(html, 'text/html').body.textContent.trim()
