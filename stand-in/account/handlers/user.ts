import { done, refuse, without, type Call, type Handlers } from '../../call'
import { isIdNumber, required } from '../../checks'
import { storeFile } from '../../files'
import { checkCode, sendCode } from '../codes'
import { identityStatus, isVerified, userInfo } from '../users'

function changePassword(kind: 'password' | 'pay_password' | 'onoff_password') {
  return (call: Call) => {
    const { password, repassword } = call.data
    required(password, '请输入密码')
    if (password !== repassword) refuse('两次输入的密码不一致')
    checkCode(call, '3', call.user.mobile)
    call.user[kind] = password
    return done('设置成功')
  }
}

export const user: Handlers<'user'> = {
  getUserInfo: ({ user }) => userInfo(user),

  modifyAvatar({ user, file }) {
    user.avatar = storeFile(file)
    return done('修改成功')
  },

  modifyLoginPassword: changePassword('password'),
  modifyPayPassword: changePassword('pay_password'),
  modifyOnOffPassword: changePassword('onoff_password'),

  getGzhurl: () => ({ url: 'https://www.example.com/follow' }),

  getPersonalAuthentication({ user }) {
    const { identity } = user
    if (!identity) return null
    const status = identityStatus(identity)
    return {
      ...without(identity, 'submittedAt'),
      status,
      refuse_content: status === 3 ? '姓名与身份证号码不一致' : '',
    }
  },

  personalAuthentication({ user, data }) {
    if (isVerified(user)) refuse('您已通过实名认证')
    const { username, idcard_number, idcard_front_photo, idcard_back_photo } = data
    required(username, '请输入姓名')
    if (!isIdNumber(idcard_number)) refuse('请输入18位身份证号')
    if (!idcard_front_photo || !idcard_back_photo) refuse('请上传身份证照片')
    user.identity = { username, idcard_number, idcard_front_photo, idcard_back_photo }
    return done('提交成功，请完成短信验证')
  },

  authCode: (call) => sendCode(call, 'identity', call.user.mobile),

  personalAuthVerifyCode(call) {
    const { identity } = call.user
    if (!identity) refuse('请先提交实名信息')
    checkCode(call, 'identity', call.user.mobile)
    identity.submittedAt = Date.now()
    return done('提交成功')
  },
}
