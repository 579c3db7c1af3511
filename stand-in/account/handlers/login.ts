import { refuse, type Call, type Handlers } from '../../call'
import { trimmed } from '../../checks'
import { add } from '../../world'
import { checkCaptcha, checkCode, newCaptcha, sendCode } from '../codes'
import type { User } from '../records'
import { userInfo } from '../users'

function logIn(user: User) {
  user.token = `demo-token-${user.id}`
  return { token: user.token, userInfo: userInfo(user) }
}

function createUser({ world }: Call, mobile: string) {
  return add(world, world.users, {
    token: '',
    mobile,
    username: '',
    avatar: '',
    password: '',
    pay_password: '',
    onoff_password: '',
    enterprises: [],
    is_bind_gzh: false,
  })
}

/** An unknown number gets a new account. */
function logInWithCode(call: Call) {
  const mobile = String(call.data.mobile).trim()
  checkCode(call, '1', mobile)
  return logIn(call.world.users.find((user) => user.mobile === mobile) ?? createUser(call, mobile))
}

export const login: Handlers<'login'> = {
  imgCode: newCaptcha,

  getSmsConfig: () => ({ send_sms_time_out: 60, verify_img_code: 1 }),

  msgCode(call) {
    const { mobile, type } = call.data
    checkCaptcha(call)
    if (type === '2' && call.world.users.some((user) => user.mobile === mobile))
      refuse('该手机号已被其他账号使用')
    sendCode(call, String(type), String(mobile).trim())
  },

  passwordLogin(call) {
    const { password } = call.data
    const account = trimmed(call.data.account)
    checkCaptcha(call)
    const user = call.world.users.find(
      ({ mobile, username }) => mobile === account || (username && username === account),
    )
    if (!user?.password || user.password !== password) refuse('账号或密码错误')
    return logIn(user)
  },

  smsLogin: logInWithCode,

  wechatAppLogin(call) {
    if (!call.data.access_token || !call.data.openid) refuse('微信授权已失效，请重新授权')
    return logInWithCode(call)
  },

  dllogout({ user }) {
    if (user) user.token = ''
  },
}
