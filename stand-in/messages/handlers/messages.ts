import { done, findOrRefuse, matches, pageOf, toArray, without, type Call, type Handlers } from '../../call'
import { remove } from '../../world'
import type { Message } from '../records'

const messageRow = (message: Message) => without(message, 'user_id', 'side')

/** The handlers are the same for landlords and residents. */
function messageHandlers(side: Message['side']) {
  const ownMessages = ({ world, user }: Call) =>
    world.messages.filter((one) => one.user_id === user.id && one.side === side)
  const unread = (messages: Message[], type: number) => ({
    unread_num: messages.filter(({ message_type, status }) => message_type === type && status === 1).length,
  })
  return {
    messageCount(call: Call) {
      const messages = ownMessages(call)
      return {
        system_message_info: unread(messages, 1),
        contract_message_info: unread(messages, 2),
        bill_message_info: unread(messages, 3),
        private_chat_info: unread(messages, 4),
      }
    },

    messageList(call: Call) {
      const messages = ownMessages(call).filter(({ message_type }) =>
        matches(call.data.message_type, message_type),
      )
      return pageOf(messages.reverse().map(messageRow), call.data)
    },

    /** Opening a message marks it as read. */
    messageDetail(call: Call) {
      const message = findOrRefuse(ownMessages(call), call.id, '消息')
      message.status = 2
      return messageRow(message)
    },

    markRead(call: Call) {
      for (const message of ownMessages(call)) if (matches(call.id, message.message_type)) message.status = 2
      return done('操作成功')
    },

    delMessage(call: Call) {
      const ids = toArray(call.data.message_id).map(String)
      const selected = ownMessages(call).filter(({ id }) => ids.includes(String(id)))
      remove(call.world.messages, (message) => selected.includes(message))
      return done('删除成功')
    },
  }
}

export const landlordMessages: Handlers<'business'> = {
  ...messageHandlers('owner'),
}

export const residentMessages: Handlers<'tenantlink'> = {
  ...messageHandlers('tenant'),
}
