import { ref } from 'vue'
import { toast, usePage } from '@/framework'
import { $api } from '@/services/api'
import { $https, NoResponseError } from '@/services/https'

/** Uploads pictures to the service. A submission on the same page waits for them, and stops if one fails. */
export function useUpload(onUploaded: (src: string) => void) {
  const page = usePage()
  const running = ref(0)

  async function send(file: File) {
    const reply = await $https
      .upload<{ src?: string } | null>($api.base.uploadFile, file, 'pictures', { field: 'pictures' })
      .catch(NoResponseError.ignore)
    const src = reply?.code === 200 && reply.data?.src
    if (src) onUploaded(src)
    else if (reply) toast((reply.code !== 200 && reply.msg) || '图片上传失败')
    return !!src
  }
  function upload(file: File) {
    running.value++
    const work = send(file).finally(() => {
      running.value--
      page.pendingUploads.delete(work)
    })
    page.pendingUploads.add(work)
  }
  return { running, upload }
}
