import { countOf, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

type Count = { unread_num?: Figure }

/** The unread messages of each kind. */
export interface MessageCounts {
  bill_message_info?: Maybe<Count>
  contract_message_info?: Maybe<Count>
  private_chat_info?: Maybe<Count>
  system_message_info?: Maybe<Count>
}

export const hasUnread = (counts: Maybe<MessageCounts>) =>
  Object.values(counts ?? {}).some((count: Maybe<Count>) => countOf(count?.unread_num) > 0)

export interface MessageRecord {
  id: Id
  title?: Maybe<string>
  /** HTML. */
  content?: Maybe<string>
  send_time?: Maybe<string>
  /** 1 unread, 2 read. */
  status?: Maybe<Code>
  message_type?: Maybe<Code>
}

export const messageKinds: Record<string, string> = { '1': '系统消息', '2': '合同消息', '3': '账单消息' }

/** The text without the HTML tags. `DOMParser` runs no scripts and loads nothing. */
export const plainText = (html: Maybe<string>) =>
  new DOMParser().parseFromString(textOf(html), 'text/html').body.textContent.trim()
