import { meterKindOf } from '@/features/meters/meter'
import { relaunch, switchTab, toast, usePageTimeout, type openPage } from '@/framework'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import { textOf, type Maybe } from '@/values/answer'
import { isSame } from '@/values/option'
import type { DeviceCodeInfo } from './deviceCode'
import { prepaidMeters } from './prepaidMeters'

const showError = (text: string) => toast(text, { icon: 'error' })
/** Any text in a flag means true, except for these three. */
const isTruthy = (flag: unknown) => !['', '0', 'false'].includes(textOf(flag))

/**
 * Opens the page for a scanned device code: the user's meter, the form to add it, or, for another landlord's meter, the
 * resident's home tab. `go` opens the page; `onError` shows an error. The returned promise resolves when the loading
 * indicator can be hidden.
 */
export function useDeviceCode(go: typeof openPage, onError = showError) {
  const setPageTimeout = usePageTimeout()

  return async function followDeviceCode(code: string) {
    const reply = await $https.tryGet<Maybe<DeviceCodeInfo>>($api.devceQrcode.queryCodeInfo, { code })
    if (reply.code !== 200) return onError(reply.msg || '解析失败')

    const { status, is_bind, is_self, device_type, device_id, device_info } = reply.data ?? {}
    if (isSame(status, 0)) {
      toast(reply.msg, { icon: 'error', duration: 3000 })
      return setPageTimeout(3000, () => switchTab('pages/index/index'))
    }
    if (!isTruthy(is_bind)) {
      if (!isSame(status, 1)) return onError('解析失败')
      toast('未绑定管理端', { icon: 'error' })
      return setPageTimeout(2000, () =>
        go('pages/smartyjbox/add_device', { code, device_type: textOf(device_type) }),
      )
    }
    if (!isTruthy(is_self)) {
      setPageTimeout(2000, () => {
        session.identity = 'tenant'
        relaunch('pages/index/index', { code, type: 'qrcode' })
      })
      return new Promise<void>((resolve) => setTimeout(resolve, 2000))
    }
    const kind = meterKindOf(device_type)
    if (!kind) return onError('解析失败')
    setPageTimeout(0, () =>
      prepaidMeters[kind].openMeter(textOf(device_id), textOf(device_info?.device_no), go),
    )
  }
}
