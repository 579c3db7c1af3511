import { loading, toast } from '@/framework/messages'
import { downloadToPhone, makeCacheFolder, removeCacheFolder } from './files'
import { isPhone } from './platform'

const FOLDER = 'documents'
/** All else is taken for a PDF: the viewer would install a package. */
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

/** The viewer needs the last document's file for as long as it is open; after a logout nobody does. */
export async function forgetDocument() {
  if (isPhone) await removeCacheFolder(FOLDER)
}
