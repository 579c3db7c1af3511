import { addDays, today } from '../../dates'
import { add, type World } from '../../world'

/** Feedback from the first landlord and the first resident, answered and unanswered. */
export function addFeedback(world: World) {
  for (const user_id of [1, 3]) {
    add(world, world.feedback, {
      user_id,
      feedback_type: '1',
      desc: '希望账单可以导出成表格，对账更方便。',
      picture: ['/api/files/article-1.svg', '/api/files/article-2.svg'],
      status: '2',
      reply_content: '感谢您的建议，该功能已列入下个版本的计划。',
      handling_time: `${addDays(today(), -6)} 14:05:00`,
    })
    add(world, world.feedback, {
      user_id,
      feedback_type: '4',
      desc: '门锁电量显示一直没有更新，麻烦看一下。',
      picture: [],
      status: '1',
      reply_content: '',
      handling_time: '',
    })
  }
}
