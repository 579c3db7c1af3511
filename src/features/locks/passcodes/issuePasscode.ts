import { useSubmit } from '@/data/submit'
import { openPage, usePage } from '@/framework'
import { $https } from '@/services/https'
import { textOf, type Code, type Maybe } from '@/values/answer'
import { BY_GATEWAY } from '../lock'
import { lockSides, type LockPages, type LockSide } from '../sides'
import { AppOnlyKind, type ShareRecord } from './passcode'

interface PasscodeRequest {
  password_name: string
  start_date: number | ''
  end_date: number | ''
}

interface Issued {
  keyboardPwd?: Maybe<Code>
}

/** Creates a passcode for the page's lock and opens its share card. `clear` resets the form. */
export function useIssuePasscode(side: LockSide, { isPublic = false } = {}) {
  const { api } = lockSides[side]
  const { doorLockId, lock_name = '' } = usePage<
    `${LockPages}/pasmanag_he/addpaswd` | 'pages/tenantbox/doorlockbox/public_lock'
  >().query
  const { busy, submit } = useSubmit()
  const events = ['passcodeChanged'] as const

  function share({ password_name, start_date }: PasscodeRequest, password: string, password_type: Code) {
    const shareflg: ShareRecord = { password, start_date, password_type, lock_name, password_name }
    openPage('pages/tenantbox/doorlockbox/lock_share', { shareflg })
  }

  /** The service generates the digits. */
  const generate = (request: PasscodeRequest & { password_type: Code }, clear: () => void) =>
    submit({
      mask: '获取中···',
      async send() {
        const reply = await $https.post<Maybe<Issued>>(api.getRandPwd(doorLockId), request)
        const isEmpty = reply.code === 200 && !textOf(reply.data?.keyboardPwd)
        return isEmpty ? { ...reply, code: 0, msg: '未获取到密码，请重试' } : reply
      },
      success: '获取成功',
      events,
      // At once: a public lock's passcode is stored nowhere, so whoever left the page before would lose it.
      delay: 0,
      onFinished(issued) {
        clear()
        share(request, textOf(issued?.keyboardPwd), isPublic ? AppOnlyKind.publicLock : request.password_type)
      },
    })

  /** The user has chosen the digits. */
  const create = (request: PasscodeRequest & { password: string }, clear: () => void) =>
    submit({
      mask: '设置中···',
      // The field has no `maxlength`, which would cut a pasted code to another one.
      check: () => (request.password.length > 9 ? '请输入6-9位数字' : undefined),
      send: () => $https.post(api.passwordCreate(doorLockId), { ...request, add_type: BY_GATEWAY }),
      success: '设置成功',
      events,
      delay: 1500,
      onFinished() {
        clear()
        share(request, request.password, AppOnlyKind.custom)
      },
    })

  return { busy, generate, create }
}
