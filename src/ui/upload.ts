import { ref } from 'vue'
import { usePage } from '@/framework'
import { $api } from '@/services/api'
import { $https } from '@/services/https'

/** Stores pictures on the service. A submission on the same page waits for those under way. */
export function useUpload(keep: (src: string) => void) {
  const page = usePage()
  const running = ref(0)

  async function send(file: File) {
    const reply = await $https.upload<{ src: string }>($api.base.uploadFile, file, 'pictures', {
      field: 'pictures',
    })
    if (reply.code === 200) keep(reply.data.src)
  }
  function upload(file: File) {
    running.value++
    const work = send(file).finally(() => {
      running.value--
      page.pending.delete(work)
    })
    page.pending.add(work)
  }
  return { running, upload }
}
