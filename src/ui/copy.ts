import { copyText } from '@/device/clipboard'
import { toast } from '@/framework'

/** Copies a text and shows whether it worked. */
export const copyWithToast = (text: string) =>
  copyText(text).then(
    () => toast('已复制'),
    (error: Error) => toast(error.message, { duration: 3000 }),
  )
