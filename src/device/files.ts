/** Longest pause in a download, in milliseconds. */
const READ_TIMEOUT = 60_000

/** The download failed, or the file is not the expected one. */
export class DownloadFailed extends Error {}

/** Saves a file the way a browser does. */
export function saveDownload(file: Blob, name: string) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60000)
}

export function toDataUrl(file: Blob) {
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = reject
    reader.readAsDataURL(file)
  })
}

export const fromBase64 = (text: string) =>
  new Blob([Uint8Array.from(atob(text), (char) => char.charCodeAt(0))])

/** Writes a file on the phone, where it can be handed to other apps, and returns its URI. */
export async function writePhoneFile(
  file: Blob,
  path: string,
  directory: 'Cache' | 'ExternalStorage' = 'Cache',
) {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const data = (await toDataUrl(file)).split(',')[1] ?? ''
  const { uri } = await Filesystem.writeFile({ path, data, directory: Directory[directory], recursive: true })
  return uri
}

export async function makeCacheFolder(path: string) {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  // Throws if the folder exists already.
  await Filesystem.mkdir({ path, directory: Directory.Cache }).catch(() => {})
}

/** Deletes a folder of the phone's cache, if it is there. */
export async function removeCacheFolder(path: string) {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  await Filesystem.rmdir({ path, directory: Directory.Cache, recursive: true }).catch(() => {})
}

/** Reads a file of the phone by its relative URL: the absolute one would be requested from the network. */
export async function readPhoneFile(webPath: string) {
  const answer = await fetch(webPath.replace(location.origin, ''))
  return answer.blob()
}

export async function removePhoneFile(path: string) {
  const { Filesystem } = await import('@capacitor/filesystem')
  await Filesystem.deleteFile({ path }).catch(() => {})
}

/** Downloads a file to the phone's cache and returns its URI. `onStarted` runs with the first bytes. */
export async function downloadToPhone(url: string, path: string, onStarted?: () => void) {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const target = { path, directory: Directory.Cache }
  const listener = await Filesystem.addListener('progress', (progress) => {
    if (progress.url !== url) return
    onStarted?.()
    onStarted = undefined
  })
  try {
    // Deprecated, but its replacement (a separate plugin) asks for access to all files on older Androids.
    await Filesystem.downloadFile({
      url,
      ...target,
      progress: true,
      connectTimeout: READ_TIMEOUT,
      readTimeout: READ_TIMEOUT,
    })
  } catch (cause) {
    throw new DownloadFailed(undefined, { cause })
  } finally {
    listener.remove()
  }
  return (await Filesystem.getUri(target)).uri
}
