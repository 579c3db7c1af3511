import { loading, relaunch, switchTab, toast, useLater, type openPage } from '@/framework'
import type { DeviceCode } from './deviceCode'
import { meterKindOf } from '@/features/meters/meter'
import { isSame } from '@/values/option'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { session } from '@/services/session'
import { prepaidMeters } from './prepaidMeters'

const refusal = (text: string) => toast(text, { icon: 'error' })

/**
 * Follows a device's code: to the meter, to adding it, or to the resident's side, which takes it over. `go` opens the
 * page; `refuse` says why there is none.
 */
export function useDeviceCode(go: typeof openPage, refuse = refusal) {
  const later = useLater()

  return async function queryCodeInfo(code: string) {
    loading.show('解析中···')
    const reply = await $https.get<DeviceCode>($api.devceQrcode.queryCodeInfo, { code })
    if (reply.code !== 200) return refuse(reply.msg)

    const { status, is_bind, is_self, device_type, device_id = '', device_info } = reply.data
    if (isSame(status, 0)) {
      toast(reply.msg, { icon: 'error', duration: 3000 })
      return later(3000, () => switchTab('pages/index/index'))
    }
    if (!is_bind && isSame(status, 1)) {
      toast('未绑定管理端', { icon: 'error' })
      return later(2000, () => go('pages/smartyjbox/add_device', { code, device_type }))
    }
    if (is_bind && !is_self) {
      const takeOver = () => {
        session.identity = 'tenant'
        relaunch('pages/index/index', { code, type: 'qrcode' })
      }
      return later(2000, takeOver, loading.hide)
    }
    const kind = meterKindOf(device_type)
    if (!is_bind || !kind) return refuse('解析失败')
    loading.hide()
    prepaidMeters[kind].openMeter(device_id, device_info?.device_no ?? '', go)
  }
}
