import type { Handlers } from '../../call'
import { storeFile } from '../../files'

export const uploads: Handlers<'base'> = {
  uploadFile: ({ file }) => ({ src: storeFile(file) }),
}
