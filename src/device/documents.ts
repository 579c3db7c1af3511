import { loading, toast } from '@/framework/messages'
import { downloadToPhone } from './files'
import { isPhone } from './platform'

/** Downloads a document and opens it with the phone's viewer; a browser shows it in a new tab. */
export async function openDocument(url: string) {
  if (!isPhone) return void window.open(url, '_blank', 'noopener')
  const ending = /\.(\w{2,5})(?:[?#]|$)/.exec(url)?.[1] ?? 'pdf'
  loading.show()
  try {
    const { FileOpener } = await import('@capacitor-community/file-opener')
    await FileOpener.open({ filePath: await downloadToPhone(url, `document.${ending}`) })
  } catch {
    toast('打开失败')
  } finally {
    loading.hide()
  }
}
