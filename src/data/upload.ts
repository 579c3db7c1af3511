import { ref } from 'vue'
import { pickImages, type PickedImages } from '@/device/images'
import { toast, usePage } from '@/framework'
import { $api } from '@/services/api'
import { $https, NoResponseError } from '@/services/https'

/**
 * Uploads pictures that the user picks. As soon as they are chosen, a submission on the same page waits for them, and
 * stops if one fails.
 */
export function useUpload(onUploaded: (src: string) => void) {
  const page = usePage()
  /** The user has chosen pictures that are not ready yet. Their number is unknown. */
  const isPreparing = ref(false)
  /** The number of pictures that are being uploaded. */
  const running = ref(0)

  /** Settles when the picture that was chosen last has been added. */
  let previous: Promise<unknown> = Promise.resolve()

  async function send(file: File) {
    const reply = await $https
      .upload<{ src?: string } | null>($api.base.uploadFile, file, 'pictures', { field: 'pictures' })
      .catch(NoResponseError.ignore)
    const src = reply?.code === 200 && reply.data?.src
    if (!src && reply) toast((reply.code !== 200 && reply.msg) || '图片上传失败')
    return src
  }
  /** Adds the uploaded picture after those that were chosen before it. */
  async function add(file: File, earlier: typeof previous) {
    const [src] = await Promise.all([send(file), earlier])
    running.value--
    if (src) onUploaded(src)
    return !!src
  }
  async function sendAll(pictures: Promise<PickedImages>) {
    isPreparing.value = true
    const files = await pictures.finally(() => (isPreparing.value = false))
    if (!files) return false
    running.value += files.length
    const sent = await Promise.all(files.map((file) => (previous = add(file, previous))))
    return !sent.includes(false)
  }
  const upload = (limit: number) =>
    pickImages(limit, (pictures) => {
      const work = sendAll(pictures).finally(() => page.pendingInputs.delete(work))
      page.pendingInputs.add(work)
    })
  return { isPreparing, running, upload }
}
