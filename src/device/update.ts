import { DownloadFailed, downloadToPhone, readPhoneFile, saveDownload } from './files'
import { platform } from './platform'

/** The package's host is not allowed. */
class AddressRefused extends Error {}
/** The phone's installer could not open the package. */
export class InstallFailed extends Error {}

interface Update {
  /** The address of the service; packages come from its host or from one in `VITE_UPDATE_HOSTS`. */
  service: string
  /** The SHA-256 digest of the package, in hexadecimal digits. */
  digest?: string
  /** Runs when the package begins to arrive. */
  onStarted?: () => void
}

/**
 * Downloads an Android package and hands it to the phone's installer. Fails with `AddressRefused`, `DownloadFailed`
 * or `InstallFailed`.
 */
export async function installUpdate(url: string, { service, digest, onStarted }: Update) {
  const otherHosts: string = import.meta.env.VITE_UPDATE_HOSTS ?? ''
  const hosts = [new URL(service).hostname, ...otherHosts.split(/[\s,]+/)]
  if (!isUpdateUrl(url, hosts)) throw new AddressRefused()

  if (platform === 'web') {
    const answer = await fetch(url).catch(() => undefined)
    if (!answer?.ok) throw new DownloadFailed()
    onStarted?.()
    const file = await answer.blob()
    if (digest && !(await hasDigest(file, digest))) throw new DownloadFailed()
    return saveDownload(file, 'update.apk')
  }

  const [{ Capacitor }, { FileOpener }] = await Promise.all([
    import('@capacitor/core'),
    import('@capacitor-community/file-opener'),
  ])
  const filePath = await downloadToPhone(url, 'update.apk', onStarted)
  const file = () => readPhoneFile(Capacitor.convertFileSrc(filePath))
  if (digest && !(await hasDigest(await file(), digest))) throw new DownloadFailed()
  const contentType = 'application/vnd.android.package-archive'
  await FileOpener.open({ filePath, contentType }).catch((cause) => {
    throw new InstallFailed(undefined, { cause })
  })
}

export function isUpdateUrl(url: string, hosts: string[]) {
  try {
    const { protocol, hostname } = new URL(url)
    return protocol === 'https:' && hosts.includes(hostname)
  } catch {
    return false
  }
}

export async function hasDigest(file: Blob, digest: string) {
  const bytes = new Uint8Array(await crypto.subtle.digest('SHA-256', await file.arrayBuffer()))
  const text = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  return text === digest.trim().toLowerCase()
}
