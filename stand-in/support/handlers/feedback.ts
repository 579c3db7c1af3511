import { done, pageOf, refuse, toArray, without, type Handlers } from '../../call'
import { add } from '../../world'
import { feedbackTypes } from '../catalogue'

export const feedback: Handlers<'feedback'> = {
  getFeedbackType: () => feedbackTypes,

  commit({ world, user, data }) {
    const { feedback_type = '', desc = '' } = data
    if (desc.trim().length < 6) refuse('反馈内容不少于6个字')
    add(world, world.feedback, {
      user_id: user.id,
      feedback_type,
      desc,
      picture: toArray<string>(data.picture),
      status: '1',
      reply_content: '',
      handling_time: '',
    })
    return done('提交成功')
  },

  feedbackList({ world, user, data }) {
    const ownFeedback = world.feedback.filter(({ user_id }) => user_id === user.id).reverse()
    const { count, list } = pageOf(ownFeedback, data)
    const typeName = (type: string) => feedbackTypes.find(({ value }) => value === type)?.name ?? ''
    return {
      count,
      list: list.map((row) => ({
        ...without(row, 'user_id', 'feedback_type'),
        feedback_type_msg: typeName(row.feedback_type),
      })),
    }
  },
}
