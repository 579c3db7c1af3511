import { ask, toast } from '@/framework'
import { platform } from '@/device/platform'
import { installedVersion, isOnWifi, quitApp } from '@/device/runtime'
import { InstallFailed, installUpdate } from '@/device/update'
import { isOn, textOf, type Code, type Maybe } from '@/values/answer'
import { $api } from './api'
import { $config } from './config'
import { $https, NoResponseError } from './https'
import { openLink } from './links'

interface Update {
  force?: Maybe<Code | boolean>
  apk_download_url?: Maybe<string>
  download_url?: Maybe<string>
  /** SHA-256 of the package, where the service gives one. */
  digest?: Maybe<string>
}

/** A newer version of the app: null if there is none, undefined if the request was refused. */
export async function findUpdate({ quiet = false } = {}) {
  const sent = { app_version: installedVersion(), os: platform }
  const { code, msg, data } = await $https.post<Maybe<Update>>($api.base.checkUpdate, sent, {
    safeToRetry: true,
    quiet,
  })
  if (code !== 200) return quiet ? undefined : void toast(msg)
  return data && (textOf(data.apk_download_url) || textOf(data.download_url)) ? data : null
}

/** Asks whether to install an update; `false` if the user declines. */
export async function offerUpdate(update: Update, cancel = '暂不更新') {
  const wifi = await isOnWifi()
  const accepted = await ask(
    wifi ? '新版本发布,当前Wifi连接,请确认更新!' : '检测到您目前非Wifi连接，为节约您的流量，请手动确认更新!',
    { title: '版本更新', confirm: wifi ? '立即更新' : '流量更新', cancel, keepOnNavigate: true },
  )
  if (!accepted) return false
  const apk = textOf(update.apk_download_url)
  if (apk && platform !== 'ios') updateApp(apk, textOf(update.digest))
  else openLink(textOf(update.download_url, apk), 'apps')
  return true
}

/** Looks for an update when the app starts. A forced one can't be skipped. */
export async function checkUpdate() {
  const update = await findUpdate({ quiet: true }).catch(NoResponseError.ignore)
  if (!update) return
  if (!isOn(update.force)) return void (await offerUpdate(update))
  // iOS can't quit the app, so the question is repeated.
  while (!(await offerUpdate(update, '退出应用'))) await quitApp()
}

async function updateApp(url: string, digest?: string) {
  const onStarted = () => toast('正在后台下载更新所需资源')
  try {
    await installUpdate(url, { service: $config.ROOTPAZF, digest, onStarted })
  } catch (error) {
    toast(error instanceof InstallFailed ? '安装失败' : '更新失败', { duration: 1500 })
  }
}
