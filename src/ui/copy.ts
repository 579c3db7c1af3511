import { copyText } from '@/device/clipboard'
import { toast } from '@/framework'

/** Copies a text and tells how that went. */
export const copyWithToast = (text: string) =>
  copyText(text).then(
    () => toast('已复制'),
    (error: Error) => toast(error.message, { duration: 3000 }),
  )
