import { addDays, today } from '../../dates'
import { add, type World } from '../../world'
import type { Message } from '../records'

const texts: Record<Message['side'], Record<number, [title: string, content: string][]>> = {
  owner: {
    1: [
      ['版本更新提醒', '新版本优化了批量添加房间和账单筛选，欢迎体验。'],
      ['账号安全提醒', '您的账号在新设备上登录。如非本人操作，请及时修改密码。'],
    ],
    2: [
      ['合同待审核', '您有新的租赁合同等待审核，请尽快处理。'],
      ['合同即将到期', '本月有多份合同到期，请提前联系住户确认是否续租。'],
    ],
    3: [
      ['住户已付款', '住户已在线支付本期账单，请确认收款。'],
      ['账单逾期提醒', '有账单已过最晚支付日仍未支付，可在账单详情中催收。'],
      ['本月账单已生成', '本月的租金和水电账单已生成，请审核。'],
    ],
    4: [['客服消息', '您好，您反馈的问题已经处理，请查看。']],
  },
  tenant: {
    1: [['欢迎入住', '欢迎使用住户端。您可以在这里缴费、报修和开门。']],
    2: [['合同已生效', '您的租赁合同已生效，可以在“我的合同”中查看。']],
    3: [
      ['账单待支付', '您有新的账单，请在最晚支付日前完成支付。'],
      ['账单已逾期', '您有账单已逾期，请尽快支付，以免产生滞纳金。'],
    ],
    4: [['客服消息', '您好，维修师傅将在今天下午上门。']],
  },
}

/** Landlords and residents get messages of every type, all others only system messages. The newest are unread. */
export function addMessages(world: World) {
  const landlords = new Set(world.properties.map(({ owner_id }) => owner_id))
  const residents = new Set(
    world.contracts.flatMap(({ lessee_info }) => lessee_info.map(({ mobile }) => mobile)),
  )
  for (const user of world.users) {
    const hasRole = { owner: landlords.has(user.id), tenant: residents.has(user.mobile) }
    for (const side of ['owner', 'tenant'] as const) {
      for (const [type, messages] of Object.entries(texts[side])) {
        if (!hasRole[side] && type !== '1') continue
        messages.forEach(([title, content], index) => {
          const isNewest = index === messages.length - 1
          add(world, world.messages, {
            user_id: user.id,
            side,
            message_type: Number(type),
            title,
            content: `<p>${content}</p>`,
            send_time: `${addDays(today(), isNewest ? -1 : index - 12)} 10:0${index}:00`,
            // Chat messages count as read, since the app has no screen for them.
            status: isNewest && type !== '4' ? 1 : 2,
          })
        })
      }
    }
  }
}
