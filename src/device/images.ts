import { toast } from '@/framework/messages'
import { readPhoneFile, saveDownload, writePhoneFile } from './files'
import { closeOnBack, showLayer } from './layer'
import { isPhone, platform } from './platform'

const LONGEST_SIDE = 2000
const QUALITY = 0.85

/** Pictures from the album or the camera, ready for the upload. None when the user gives up. */
export async function pickImages(limit: number): Promise<File[]> {
  if (limit < 1) return []
  return isPhone ? pickOnPhone(limit) : pickInBrowser(limit)
}

async function pickOnPhone(limit: number) {
  const [{ Camera, CameraResultType, CameraSource }, { default: ImageSource }] = await Promise.all([
    import('@capacitor/camera'),
    import('./ImageSource.vue'),
  ])
  const source = await showLayer<'camera' | 'album'>(ImageSource)
  const size = { width: LONGEST_SIDE, height: LONGEST_SIDE, quality: QUALITY * 100 }
  const fromCamera = { source: CameraSource.Camera, resultType: CameraResultType.Uri }
  try {
    let photos: { webPath?: string }[] = []
    if (source === 'camera') photos = [await Camera.getPhoto({ ...size, ...fromCamera })]
    if (source === 'album') ({ photos } = await Camera.pickImages({ ...size, limit }))
    return await Promise.all(
      photos.slice(0, limit).map(async ({ webPath = '' }) => toJpeg(await readPhoneFile(webPath), 'photo')),
    )
  } catch (error) {
    // A camera or album that was closed ends here, too.
    if (/denied/i.test(String(error))) toast('请在系统设置中允许访问相机和照片')
    return []
  }
}

async function pickInBrowser(limit: number) {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*', multiple: limit > 1, hidden: true })
  document.body.append(input)
  await new Promise((resolve) => {
    input.onchange = input.oncancel = resolve
    input.click()
  })
  input.remove()
  return Promise.all([...(input.files ?? [])].slice(0, limit).map(shrinkImage))
}

/** The size at which an image fits into a square of `side`. Small ones keep theirs. */
export function fitInto(side: number, { width, height }: { width: number; height: number }) {
  const scale = Math.min(1, side / Math.max(width, height))
  return { width: Math.round(width * scale), height: Math.round(height * scale) }
}

const toJpeg = (image: Blob, name: string) =>
  new File([image], `${name.replace(/\.\w+$/, '')}.jpg`, { type: 'image/jpeg' })

async function shrinkImage(file: File) {
  const image = await createImageBitmap(file).catch(() => undefined)
  if (!image) return file
  const { width, height } = fitInto(LONGEST_SIDE, image)
  if (width === image.width && height === image.height) return file
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d')!
  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(image, 0, 0, width, height)
  return toJpeg(await canvas.convertToBlob({ type: 'image/jpeg', quality: QUALITY }), file.name)
}

/** Shows images over the whole screen, beginning with `start`. */
export async function previewImages(images: string[], start?: string) {
  const [{ showImagePreview }] = await Promise.all([
    import('vant/es/image-preview'),
    import('vant/es/image-preview/style').then(() => import('./images.css')),
  ])
  const preview = showImagePreview({
    images: [...images],
    startPosition: Math.max(0, images.indexOf(start ?? '')),
    closeOnPopstate: false,
    // A tap closes it; a mouse needs something to click on.
    closeable: !isPhone,
    onClose: () => ignoreBack(),
  })
  const ignoreBack = closeOnBack(() => preview?.close())
}

const toFileName = (title: string, { type }: Blob) =>
  `${title.replace(/[\\/:*?"<>|]/g, ' ')}.${type === 'image/jpeg' ? 'jpg' : 'png'}`

/** Puts an image into the album; a browser downloads it. Fails when the user doesn't allow it. */
export async function saveImage(image: Blob, name: string) {
  if (platform === 'android') {
    // An earlier installation may own files of the same name.
    const path = `Pictures/Domolia/${Date.now()}_${toFileName(name, image)}`
    await writePhoneFile(image, path, 'ExternalStorage')
  } else if (platform === 'ios') {
    await openShareSheet(image, name)
  } else {
    saveDownload(image, toFileName(name, image))
  }
}

/** Hands an image to another app that the user chooses. */
export async function shareImage(image: Blob, title: string) {
  const file = new File([image], toFileName(title, image), { type: image.type })
  if (isPhone) await openShareSheet(image, title).catch(() => {})
  else if (navigator.canShare?.({ files: [file] }))
    await navigator.share({ files: [file], title }).catch(() => {})
  else await saveImage(image, title)
}

async function openShareSheet(image: Blob, title: string) {
  const { Share } = await import('@capacitor/share')
  await Share.share({ title, files: [await writePhoneFile(image, toFileName(title, image))] })
}
