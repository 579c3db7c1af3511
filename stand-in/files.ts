import { randomUUID } from 'node:crypto'
import { refuse, type Upload } from './call'

/** Files are served below this path, without a login. */
export const FILES_PATH = '/api/files/'

const extensions: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'image/gif': 'gif',
}

const uploads = new Map<string, Upload>()

/** Stores an uploaded picture and returns its path. */
export function storeFile(file: Upload | undefined) {
  const extension = file && extensions[file.type]
  if (!extension) refuse('请上传图片')
  const name = `${randomUUID()}.${extension}`
  uploads.set(name, file)
  return FILES_PATH + name
}

export const readUpload = (name: string) => uploads.get(name)
