import { randomInt } from 'node:crypto'
import { refuse, type Call } from '../call'
import { isMobile } from '../checks'
import { captchaPicture } from './pictures/captcha'

const randomDigits = (length: number) => String(randomInt(10 ** length)).padStart(length, '0')

/** These are always accepted, for tests and for trying the app. */
const testCaptcha = '1234'
const testCode = '123456'

export function newCaptcha({ world }: Call) {
  world.captcha = randomDigits(4)
  return captchaPicture(world.captcha)
}

/** A captcha can be answered once. */
export function checkCaptcha({ world, data }: Call) {
  const expected = world.captcha
  world.captcha = ''
  if (data.verify_code !== testCaptcha && (!expected || data.verify_code !== expected))
    refuse('图形验证码错误')
}

const purposes: Record<string, string> = { 1: '登录', 2: '修改手机号', 3: '修改密码', identity: '实名认证' }

/** Prints an SMS code to the console instead of sending it. */
export function sendCode({ world }: Call, purpose: string, mobile: string) {
  if (!isMobile(mobile)) refuse('请输入正确的手机号')
  const code = randomDigits(6)
  world.codes.set(`${purpose} ${mobile}`, code)
  console.info(`SMS to ${mobile}: ${purposes[purpose]}验证码 ${code}`)
}

export function checkCode({ world, data }: Call, purpose: string, mobile: string) {
  const key = `${purpose} ${mobile}`
  const code = String(data.sms_code)
  if (code !== testCode && code !== world.codes.get(key)) refuse('短信验证码错误')
  world.codes.delete(key)
}
