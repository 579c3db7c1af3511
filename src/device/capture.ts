import { loading, toast } from '@/framework/messages'
import { toDataUrl } from './files'
import { shareImage } from './images'

const PICTURE_TIMEOUT = 15000

let isSharing = false

/** Shares a picture of an element. Returns whether it was shared; a failure is shown to the user. */
export async function shareElement(element: HTMLElement, title: string) {
  if (isSharing) return false
  isSharing = true
  try {
    const image = await draw(element)
    if (!image) toast('图片生成失败，请截屏分享')
    return !!image && (await shareImage(image, title))
  } finally {
    isSharing = false
  }
}

/** Returns undefined if an image inside the element can't be fetched: the library would draw a blank instead. */
async function draw(element: HTMLElement) {
  const hideLoading = loading.show()
  let hasAllImages = true
  const fetchFn = (url: string) =>
    fetchPicture(url).catch((error) => {
      hasAllImages = false
      throw error
    })
  try {
    const { domToBlob } = await import('modern-screenshot')
    const image = await domToBlob(element, {
      type: 'image/jpeg',
      scale: 2,
      backgroundColor: '#fff',
      // Without this, rounded corners are black on an iPhone.
      style: { borderRadius: '0' },
      fetchFn,
    })
    return hasAllImages ? image : undefined
  } catch {
    return undefined
  } finally {
    hideLoading()
  }
}

/** On a phone `fetch` is native and reaches any host. In a browser the host must allow it (CORS). */
async function fetchPicture(url: string) {
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), PICTURE_TIMEOUT)
  try {
    // The copy in the browser's cache was loaded without CORS headers.
    const answer = await fetch(url, { cache: 'no-store', signal: controller.signal })
    if (!answer.ok) throw new Error(`Status ${answer.status}`)
    return await toDataUrl(await answer.blob())
  } finally {
    clearTimeout(timer)
  }
}
