import { loading, toast } from '@/framework/messages'
import { downloadToPhone, makeCacheFolder, removeCacheFolder } from './files'
import { isPhone } from './platform'

const FOLDER = 'documents'
/** A file with any other ending is saved as a PDF, so that opening it never installs an app. */
const ENDING = /\.(docx?|xlsx?|pptx?|txt|jpe?g|png|gif|webp|bmp)$/
let isDownloading = false

/** Downloads a document and opens it with the phone's viewer; a browser shows it in a new tab. */
export async function openDocument(url: string) {
  if (!isPhone) return void window.open(url, '_blank', 'noopener')
  if (isDownloading) return
  const ending = ENDING.exec(new URL(url).pathname.toLowerCase())?.[1] ?? 'pdf'
  isDownloading = true
  const hideLoading = loading.show('loading', { blocks: false })
  try {
    const { FileViewer } = await import('@capacitor/file-viewer')
    await makeCacheFolder(FOLDER)
    const path = await downloadToPhone(url, `${FOLDER}/document.${ending}`)
    await FileViewer.openDocumentFromLocalPath({ path })
  } catch {
    toast('打开失败')
  } finally {
    isDownloading = false
    hideLoading()
  }
}

/** Deletes the last document at logout. Until then the viewer may still have it open. */
export async function deleteOpenedDocument() {
  if (isPhone) await removeCacheFolder(FOLDER)
}
