import { shareImage } from './images'

let isSharing = false

/** Shares what an element shows as a picture. A share that fails or is given up ends without a word. */
export async function shareElement(element: HTMLElement, title: string) {
  if (isSharing) return
  isSharing = true
  try {
    const { domToBlob } = await import('modern-screenshot')
    await shareImage(
      await domToBlob(element, { type: 'image/jpeg', scale: 2, backgroundColor: '#fff' }),
      title,
    )
  } catch (error) {
    console.warn('Not shared', error)
  } finally {
    isSharing = false
  }
}
