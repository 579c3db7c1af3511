import { toast } from '@/framework/messages'
import { storage } from '@/framework/storage'
import {
  fromBase64,
  readPhoneFile,
  removeCacheFolder,
  removePhoneFile,
  saveDownload,
  writePhoneFile,
} from './files'
import { closeOnBack, showLayer } from './layer'
import { isPhone, platform } from './platform'

const LONGEST_SIDE = 2000
const QUALITY = 0.85
const SHARED_FOLDER = 'shared'
/** Storage key, set while the camera or the album is open. */
const PICKING = 'picking'

/** Whether the user has closed the camera, the album or the share sheet. */
const isCancelled = (error: unknown) => /cancel|abort/i.test(String(error))

/** Empty if the user has cancelled, undefined after an error, which the user has been told. */
export type PickedImages = File[] | undefined

/**
 * Pictures from the album or the camera, ready for the upload. `onChosen` gets them while they are still made smaller:
 * by then the user is back on the page.
 */
export async function pickImages(
  limit: number,
  onChosen?: (pictures: Promise<PickedImages>) => void,
): Promise<PickedImages> {
  if (limit < 1) return []
  const source = isPhone ? await chooseSource() : await chooseFiles(limit)
  if (!source) return []
  const pictures =
    typeof source === 'string' ? pickOnPhone(source, limit) : Promise.all(source.map(shrinkImage))
  onChosen?.(pictures)
  return pictures
}

async function chooseSource() {
  const { default: ImageSource } = await import('./ImageSource.vue')
  return showLayer<'camera' | 'album'>(ImageSource)
}

/** The plugin answers when the pictures are ready, which is later than the camera or the album has closed. */
async function pickOnPhone(source: 'camera' | 'album', limit: number) {
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera')
  const size = { width: LONGEST_SIDE, height: LONGEST_SIDE, quality: QUALITY * 100 }
  // As Base64, since Android never deletes the file of a photo.
  const fromCamera = { source: CameraSource.Camera, resultType: CameraResultType.Base64 }
  storage.set(PICKING, true)
  try {
    if (source === 'camera') {
      const { base64String = '' } = await Camera.getPhoto({ ...size, ...fromCamera })
      return [toJpeg(fromBase64(base64String), 'photo')]
    }
    const { photos } = await Camera.pickImages({ ...size, limit })
    const files = await Promise.all(
      photos.map(async ({ webPath }) => toJpeg(await readPhoneFile(webPath), 'photo')),
    )
    // The plugin returns copies of the photos, so delete them.
    for (const { path } of photos) if (path) removePhoneFile(path)
    return files.slice(0, limit)
  } catch (error) {
    if (isCancelled(error)) return []
    const isDenied = /denied/i.test(String(error))
    toast(
      isDenied ? `请在手机设置中允许访问${source === 'camera' ? '相机' : '相册'}` : '无法获取图片，请重试',
    )
    return undefined
  } finally {
    storage.remove(PICKING)
  }
}

/**
 * After a restart, tells the user that the system closed the app while the camera or the album was open, so the form is
 * lost.
 */
export function reportLostPhoto() {
  if (storage.get(PICKING))
    toast('应用曾被系统关闭，照片和未保存的内容已丢失，请重新填写', { duration: 6000 })
  storage.remove(PICKING)
}

async function chooseFiles(limit: number) {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*', multiple: limit > 1, hidden: true })
  document.body.append(input)
  await new Promise((resolve) => {
    input.onchange = input.oncancel = resolve
    input.click()
  })
  input.remove()
  return [...(input.files ?? [])].slice(0, limit)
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
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')!
  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(image, 0, 0, width, height)
  const shrunk = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', QUALITY))
  return shrunk ? toJpeg(shrunk, file.name) : file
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
    // A tap closes the preview. With a mouse it needs a close button.
    closeable: !isPhone,
    onClose: () => stopListening(),
  })
  const stopListening = closeOnBack(() => preview?.close())
}

const toFileName = (title: string, { type }: Blob) =>
  `${title.replace(/[\\/:*?"<>|]/g, ' ')}.${type === 'image/jpeg' ? 'jpg' : 'png'}`

/**
 * Saves an image to the album; a browser downloads it. Returns whether it was saved; a failure is shown to the user.
 */
export async function saveImage(image: Blob, name: string) {
  try {
    if (platform === 'android') {
      // The timestamp avoids a file that an earlier installation owns and this one can't overwrite.
      const path = `Pictures/Domolia/${Date.now()}_${toFileName(name, image)}`
      await writePhoneFile(image, path, 'ExternalStorage')
    } else if (platform === 'ios') {
      await openShareSheet(image, name)
    } else {
      saveDownload(image, toFileName(name, image))
    }
    return true
  } catch (error) {
    if (!isCancelled(error)) toast('图片保存失败，请检查相册权限，或截屏保存')
    return false
  }
}

/** Shares an image with another app. Returns whether it was shared; a failure is shown to the user. */
export async function shareImage(image: Blob, title: string) {
  const files = [new File([image], toFileName(title, image), { type: image.type })]
  if (!isPhone && !navigator.canShare?.({ files })) return saveImage(image, title)
  try {
    await (isPhone ? openShareSheet(image, title) : navigator.share({ files, title }))
    return true
  } catch (error) {
    if (!isCancelled(error)) toast('分享失败，请截屏分享')
    return false
  }
}

/** Deletes the shared image, which may show a door code. Not right after sharing: the other app may read it later. */
export async function deleteSharedImage() {
  if (isPhone) await removeCacheFolder(SHARED_FOLDER)
}

async function openShareSheet(image: Blob, title: string) {
  const { Share } = await import('@capacitor/share')
  await deleteSharedImage()
  const file = await writePhoneFile(image, `${SHARED_FOLDER}/${toFileName(title, image)}`)
  await Share.share({ title, files: [file] })
}
