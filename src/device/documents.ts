import { loading, toast } from '@/framework/messages'
import { downloadToPhone } from './files'
import { isPhone } from './platform'

let isDownloading = false

/** Downloads a document and opens it with the phone's viewer; a browser shows it in a new tab. */
export async function openDocument(url: string) {
  if (!isPhone) return void window.open(url, '_blank', 'noopener')
  if (isDownloading) return
  const ending = /\.(\w{2,5})$/.exec(new URL(url).pathname)?.[1] ?? 'pdf'
  isDownloading = true
  const release = loading.hold('loading', { blocks: false })
  try {
    const { FileViewer } = await import('@capacitor/file-viewer')
    await FileViewer.openDocumentFromLocalPath({ path: await downloadToPhone(url, `document.${ending}`) })
  } catch {
    toast('打开失败')
  } finally {
    isDownloading = false
    release()
  }
}
