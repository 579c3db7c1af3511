import { downloadToPhone } from './files'
import { openAddress } from './links'
import { isPhone } from './platform'

/** Opens a document with the phone's viewer, or in a new tab. Fails with `DownloadFailed` or for want of a viewer. */
export async function openDocument(url: string) {
  if (!isPhone) return openAddress(url)
  const { FileOpener } = await import('@capacitor-community/file-opener')
  const ending = /\.(\w{2,5})(?:[?#]|$)/.exec(url)?.[1] ?? 'pdf'
  await FileOpener.open({ filePath: await downloadToPhone(url, `document.${ending}`) })
}
