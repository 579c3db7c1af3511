import { isPhone } from './platform'

/** Throws if the text could not be copied. */
export async function copyText(text: string) {
  if (isPhone) {
    const { Clipboard } = await import('@capacitor/clipboard')
    return Clipboard.write({ string: text })
  }
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    copyBySelection(text)
  }
}

function copyBySelection(text: string) {
  const field = document.body.appendChild(document.createElement('textarea'))
  field.style.cssText = 'position: fixed; opacity: 0'
  field.value = text
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  if (!isCopied) throw new Error('复制失败')
}
