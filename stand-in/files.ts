import { randomUUID } from 'node:crypto'
import { refuse, type Upload } from './call'

/** Where pictures are found; no login is needed to see them. */
export const FILES = '/api/files/'

const types: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'image/gif': 'gif',
}

const uploads = new Map<string, Upload>()

/** Keeps an uploaded picture and gives its address. */
export function storeFile(file: Upload | undefined) {
  const ending = file && types[file.type]
  if (!ending) refuse('请上传图片')
  const name = `${randomUUID()}.${ending}`
  uploads.set(name, file)
  return FILES + name
}

export const readUpload = (name: string) => uploads.get(name)
