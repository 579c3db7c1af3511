import { loading, toast } from '@/framework/messages'
import { toDataUrl } from './files'
import { shareImage } from './images'

const PICTURE_TIMEOUT = 15000

let isSharing = false

/** Shares what an element shows as a picture. Answers whether it went, and tells a failure. */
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

/** Nothing if a picture in the element can't be had: the library would leave a blank in its place. */
async function draw(element: HTMLElement) {
  const hideLoading = loading.show()
  let isWhole = true
  const fetchFn = (url: string) =>
    fetchPicture(url).catch((error) => {
      isWhole = false
      throw error
    })
  try {
    const { domToBlob } = await import('modern-screenshot')
    const image = await domToBlob(element, {
      type: 'image/jpeg',
      scale: 2,
      backgroundColor: '#fff',
      // On an iPhone rounded corners would be black.
      style: { borderRadius: '0' },
      fetchFn,
    })
    return isWhole ? image : undefined
  } catch {
    return undefined
  } finally {
    hideLoading()
  }
}

/** On a phone `fetch` is the native client, which any host answers. A browser needs the host's consent. */
async function fetchPicture(url: string) {
  const limit = new AbortController()
  const timer = setTimeout(() => limit.abort(), PICTURE_TIMEOUT)
  try {
    // The copy that was cached for the screen lacks that consent.
    const answer = await fetch(url, { cache: 'no-store', signal: limit.signal })
    if (!answer.ok) throw new Error(`Status ${answer.status}`)
    return await toDataUrl(await answer.blob())
  } finally {
    clearTimeout(timer)
  }
}
