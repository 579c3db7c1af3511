import { tenancies } from '../../access'
import { checkCode } from '../../account/codes'
import { done, refuse, type Handlers } from '../../call'
import { trimmed } from '../../checks'

export const mobileChange: Handlers<'user'> = {
  /** The user's leases get the new number, too, since it is what links them to the user. */
  modifyMobile(call) {
    const { world, user } = call
    const mobile = trimmed(call.data.mobile)
    if (world.users.some((one) => one.mobile === mobile)) refuse('该手机号已被其他账号使用')
    checkCode(call, '2', mobile)
    const lessees = tenancies(call).flatMap(({ lessee_info }) => lessee_info)
    for (const lessee of lessees) if (lessee.mobile === user.mobile) lessee.mobile = mobile
    user.mobile = mobile
    return done('修改成功')
  },
}
