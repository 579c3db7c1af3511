import { ask, toast } from '@/framework'
import { platform } from '@/device/platform'
import { installedVersion, onWifi, quitApp } from '@/device/runtime'
import { InstallFailed, installUpdate } from '@/device/update'
import { $api } from './api'
import { $config } from './config'
import { $https } from './https'
import { openLink } from './links'

interface Update {
  force?: boolean | number
  apk_download_url?: string
  download_url?: string
  /** SHA-256 of the package, where the service gives one. */
  digest?: string
}

/** A newer version of the app, if there is one. */
export async function findUpdate() {
  const sent = { app_version: installedVersion(), os: platform }
  const { code, data } = await $https.post<Update | null>($api.base.checkUpdate, sent)
  return code === 200 && (data?.apk_download_url || data?.download_url) ? data : undefined
}

/** Offers a newer version; `false` when the user does without. */
export async function offerUpdate(
  { apk_download_url, download_url = '', digest }: Update,
  cancel = '暂不更新',
) {
  const wifi = await onWifi()
  const accepted = await ask(
    wifi ? '新版本发布,当前Wifi连接,请确认更新!' : '检测到您目前非Wifi连接，为节约您的流量，请手动确认更新!',
    { title: '版本更新', confirm: wifi ? '立即更新' : '流量更新', cancel },
  )
  if (accepted && apk_download_url) updateApp(apk_download_url, digest)
  else if (accepted) openLink(download_url)
  return accepted
}

/** Offers a newer version when the app starts. Some must be taken. */
export async function checkUpdate(): Promise<void> {
  const update = await findUpdate()
  if (!update) return
  const { force } = update
  if ((await offerUpdate(update, force ? '退出应用' : undefined)) || !force) return
  await quitApp()
  // An iPhone goes on: it leaves quitting to its user.
  return checkUpdate()
}

async function updateApp(url: string, digest?: string) {
  const onStarted = () => toast('正在后台下载更新所需资源')
  try {
    await installUpdate(url, { service: $config.ROOTPAZF, digest, onStarted })
  } catch (error) {
    toast(error instanceof InstallFailed ? '安装失败' : '更新失败', { duration: 1500 })
  }
}
