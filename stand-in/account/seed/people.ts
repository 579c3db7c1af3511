import type { SeededRandom } from '../../random'
import type { World } from '../../world'
import { accounts, password } from '../accounts'
import type { Identity } from '../records'

const familyNames = [...'王李张刘陈杨黄赵周吴徐孙马朱胡郭何高林罗郑梁谢宋唐许邓冯韩曹彭曾肖田董潘袁蔡蒋余']
const givenNames =
  '梓涵 屹川 语晨 书恒 欣悦 昀泽 诗琪 浩宁 思妍 博涛 乐怡 宇航 雅静 永根 凤珍 顺根 菊芳 大江 巧英 福根 佳敏 煜辰 清妍 承宇 予晴 晨曦 睿阳 秋芬 辰逸 婉清 依宁 丽芸 雅楠 安然 慧茹 水英'.split(
    ' ',
  )

export const personName = (random: SeededRandom) => random.pick(familyNames) + random.pick(givenNames)

const avatars = [2, 1, 4, 3, 0, 7, 5, 10, 6, 13]

/** The last digit decides the result of the review (../../review.ts). */
const verifiedIdNumber = '330100199001010002'
/** For the accounts that aren't verified. Those without a number have submitted nothing. */
const unverifiedIdNumbers: Record<string, string | undefined> = {
  '13800000003': undefined,
  '13800000005': undefined,
  '13800000006': '330100199001010001',
  '13800000007': '330100199001010003',
}

const identity = (username: string, idcard_number: string): Identity => ({
  username,
  idcard_number,
  idcard_front_photo: '/api/files/idcard-front.svg',
  idcard_back_photo: '/api/files/idcard-back.svg',
  submittedAt: 0,
})

export function addPeople(world: World) {
  accounts.forEach(({ mobile, name }, index) => {
    const idNumber = mobile in unverifiedIdNumbers ? unverifiedIdNumbers[mobile] : verifiedIdNumber
    world.users.push({
      id: index + 1,
      token: `demo-token-${index + 1}`,
      mobile,
      username: name,
      avatar: avatars[index] ? `/api/files/avatar-${avatars[index]}.svg` : '',
      password,
      pay_password: index === 0 ? password : '',
      onoff_password: index === 0 ? password : '',
      enterprises: [],
      is_bind_gzh: index === 0,
      identity: idNumber ? identity(name, idNumber) : undefined,
    })
  })
}
